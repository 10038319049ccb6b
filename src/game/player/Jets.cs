namespace Brinefang;

/// <summary>Flight on a jet pack, or on the jets that some sharks have by nature.</summary>
public sealed class Jets : SharkPart
{
    public float m_boostingJetPackSpeedModifier = 3;
    public float m_boostingJetPackUnderWaterSpeedModifier = 2.3f;
    public float m_boostingJetPackConsumptionModifier = 1;
    public float m_jetPackFallDamageSpeed = 20;
    public float m_jetPackFallDamage = 20;

    JetPack? m_jetPack;
    float m_jetPackReleaseCountDown, m_jetPackBoostMomentum;

    public bool hasJetPack => m_jetPack;
    public bool isJetPackBoosting => m_jetPack && m_jetPack.m_jetsEnabled;
    public bool canJetPackBoost => m_jetPack && m_jetPack.CanEnableJets();
    public bool jetpackInAdvancedMode => m_jetPack && m_jetPack.AdvancedFlightMode;

    /// <summary>The push of the jets outlasts them a little.</summary>
    public bool isJetPackFlying => m_jetPackBoostMomentum > 0;

    /// <summary>No pack is worn: the shark flies by itself.</summary>
    public bool IsPartOfShark => m_jetPack && m_jetPack.IsHeroSkin;

    /// <summary>Steered above the water, advanced jets keep the energy from coming back.</summary>
    public bool IsFlyingByItself => jetpackInAdvancedMode && !IsPartOfShark && Shark.position.Y >= GameLogic.WaterHeight
        && InputManager.Instance.GetMoveDirection() != Vector2.Zero;

    /// <summary>Factor on the price of a boost.</summary>
    public float Consumption => isJetPackBoosting ? m_boostingJetPackConsumptionModifier : 1;

    public Transform? BubblePoint => m_jetPack ? Util.FindSubObjectTransform(m_jetPack, "BubblePoint") : null;

    internal void PutOn()
    {
        if (!GameLogic.m_accessoryEffects.m_fly)
        {
            m_jetPack = GetInChildren<JetPack>();
            return;
        }
        var pack = new SceneObject("FakeJetPack", Object);
        for (var source = 0; source < 2; source++) pack.Add<SoundSource>();
        m_jetPack = pack.Add<JetPack>();
        m_jetPack.AdvancedFlightMode = m_jetPack.IsHeroSkin = true;
        m_jetPack.UseJets = false;
        m_boostingJetPackConsumptionModifier = 0.5f;
    }

    /// <summary>For a while; a pack of its own it keeps instead.</summary>
    public void Borrow(JetPack pack)
    {
        if (m_jetPack) return;
        m_jetPack = pack;
        pack.Object.SetActive(true);
    }

    public void GiveBack(JetPack pack)
    {
        if (m_jetPack != pack) return;
        StopJets();
        m_jetPack = null;
        pack.Object.SetActive(false);
    }

    internal void StopJets()
    {
        if (isJetPackBoosting) m_jetPack!.EnableJets(false, true);
    }

    internal void Silence()
    {
        if (m_jetPack) m_jetPack.ForceStopSounds();
    }

    /// <summary>Full while the jets are on and for most of a while after them; it fades over the last fifth.</summary>
    internal void UpdateJetPackMomentum()
    {
        var seconds = jetpackInAdvancedMode ? 0.5f : 2;
        if (!canJetPackBoost) m_jetPackReleaseCountDown = 0;
        else if (isJetPackBoosting) m_jetPackReleaseCountDown = seconds;
        else m_jetPackReleaseCountDown = MathF.Max(m_jetPackReleaseCountDown - Clock.Delta, 0);
        m_jetPackBoostMomentum = MathF.Min(m_jetPackReleaseCountDown / seconds / 0.2f, 1);
    }

    /// <summary>Plain jets lift half as well as the shark swims, and their push sideways outlasts them.</summary>
    internal Vector3 Flown(Vector3 desired, float speed)
    {
        if (!hasJetPack || jetpackInAdvancedMode) return desired;
        if (isJetPackBoosting) desired.Y *= 0.5f * speed;
        else if (isJetPackFlying) desired.X *= m_jetPackBoostMomentum * (m_boostingJetPackSpeedModifier - 1) + 1;
        return desired;
    }

    /// <summary>The nose points a little upwards in flight, and trembles while the jets are on.</summary>
    internal void FaceAsFlown(Vector3 desired)
    {
        Shark.MovementControl.overrideDesiredMoveDir = isJetPackFlying && !jetpackInAdvancedMode;
        if (!Shark.MovementControl.overrideDesiredMoveDir) return;
        var direction = desired + new Vector3(0, 0.5f * MathF.Abs(desired.X), 0);
        if (isJetPackBoosting) direction += Util.RandInsideUnitCircle() * (0.2f * desired.Length());
        Shark.MovementControl.desiredMoveDir = direction;
    }

    internal void CheckHighFallDamage(Contact contact)
    {
        if (contact.OtherObject.Layer == GameLogic.layerIndexDefault && isJetPackFlying && Shark.Bumps.preCollisionVelocity.Y < -m_jetPackFallDamageSpeed)
            Shark.Wounds.OnAttackDamage(m_jetPackFallDamage, null, Player.DamageBlood.none, true);
    }
}
