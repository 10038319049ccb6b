/*
 * Bobs a mine about its place until it is eaten, through OnBitten, or blown up, through Explode.
 * SetUp decides whether the shark can eat it, at the start and again when a portal lets go; a
 * finished transformation decides anew for ordinary mines. OnUpdate advances the bobbing and
 * OnPhysicsStep applies it to the transform. m_dead stops both, while m_exploded limits the
 * explosion to one.
 */
namespace Brinefang;

/// <summary>Bobs and spins where it was laid, and explodes at the touch of a shark that doesn't eat mines.</summary>
public class AIMine : AI
{
    /// <summary>
    /// OnAfflicted sets this too, and from then on the bobbing no longer places the mine.
    /// </summary>
    public bool m_disableBob;

    /// <summary>Up and down, in degrees a second.</summary>
    public float m_bobbingRange = 1;
    public float m_bobbingRateMin = 100, m_bobbingRateMax = 130;

    /// <summary>Degrees a second.</summary>
    public float m_rotSpeedMin = 40, m_rotSpeedMax = 80;

    /// <summary>An eaten mine leaves pieces.</summary>
    public bool m_vanishWhenEaten;

    /// <summary>For blowing up one that nobody can eat.</summary>
    public int m_inediblePointsForKilling = 125;

    /// <summary>Carries a `MineExplosion`.</summary>
    public SceneObject? m_explosionPrefab;

    Bobbing bobbing = null!;
    bool m_dead, m_exploded, m_edibleToPlayer;
    int m_pointsForBlowingUp;
    WeresharkController? m_wereshark;

    static Player player => GameLogic.ms_player;

    bool IsUltraMine => Get<TypeAttributes>() is { } kind && kind.ID == TypeAttributes.TypeID.ultraMine;

    protected override void OnCreate()
    {
        var edible = Get<Edible>();
        // Taken once at creation; PayForBlowingUp uses it later. Without an Edible the inedible
        // points count.
        m_pointsForBlowingUp = edible ? edible.m_pointsForKilling : m_inediblePointsForKilling;
    }

    protected override void OnStart()
    {
        SetUp();
        m_wereshark = player ? player.Get<WeresharkController>() : null;
        if (m_wereshark) m_wereshark.OnFinishTransformation += OnFinishTransformation;
    }

    protected override void OnDestroy()
    {
        // The shark's controller would otherwise go on calling a mine that is gone.
        if (m_wereshark) m_wereshark.OnFinishTransformation -= OnFinishTransformation;
    }

    void SetUp()
    {
        m_state = State.idle;
        // Bobs about the present position, so a mine let go by a portal stays where the portal
        // left it.
        bobbing = new(Transform.Position, m_bobbingRange, m_bobbingRateMin, m_bobbingRateMax, m_rotSpeedMin, m_rotSpeedMax);
        if (PlayerEatsIt()) BecomeEdible(true);
    }

    bool PlayerEatsIt()
    {
        var shark = App.ms_sharkStats.GetStats(App.ms_sharkStats.currentShark);
        // Being a wolf helps only with ordinary mines: a wolf whose stats allow neither kind eats
        // a plain mine but not an ultra mine.
        return IsUltraMine ? shark.m_eatUltramines : shark.m_eatMines || (player && player.IsWolf);
    }

    void BecomeEdible(bool edible)
    {
        // Flag and layer change together: the flag keeps OnContactBegin from exploding a mine that
        // the shark may eat, and the layer puts it among the fish.
        m_edibleToPlayer = edible;
        Object.Layer = edible ? GameLogic.layerIndexFish : GameLogic.layerIndexSolidEnemy;
    }

    /// <summary>Wolves eat mines; weresharks in the shape of a shark don't.</summary>
    public void OnFinishTransformation()
    {
        if (!IsUltraMine) BecomeEdible(player.IsWolf);
    }

    protected override void OnUpdate()
    {
        if (App.paused || m_dead || m_isBehemothPortalStuned) return;
        Afflictions.Tick();
        if (!IsInVortex) bobbing.Advance(Clock.Delta);
    }

    protected override void OnPhysicsStep()
    {
        if (!m_dead && !m_disableBob && !m_isBehemothPortalStuned) bobbing.Move(Transform);
    }

    protected override void OnContactBegin(Contact contact)
    {
        // Comparing roots lets a touch by any part of the shark count.
        if (!m_edibleToPlayer && player && contact.OtherObject.Root == player.Object) Explode(true, false);
    }

    /// <summary>
    /// Explodes at once, whatever the burning time, and hurts the shark but no edibles.
    /// </summary>
    public override void OnIgnite(float igniteTime, KillAccumulator? killAccumulator)
    {
        m_state = State.ignited;
        Explode(true, false);
    }

    public override bool CanBeVortexStunned() => !m_dead && !IsInVortex && base.CanBeVortexStunned();
    public override bool CanBeLured() => false;

    /// <summary>
    /// Of the afflictions only the vortex takes hold, and it has no end by time here.
    /// </summary>
    protected internal override Affliction? Bears(State effect) => effect == State.vortexStunned ? new(MovesOn: true) : null;

    protected internal override void OnAfflicted(State effect) => m_disableBob = true;

    bool IsInVortex => Afflictions.Has(State.vortexStunned);

    /// <summary>A portal holds it, or lets it go.</summary>
    public override void SetStateBehemothPortalStuned(bool value)
    {
        m_isBehemothPortalStuned = value;
        if (value) m_state = State.none;
        else SetUp();
    }

    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator)
    {
        // Stops bobbing and touch-free updates, but leaves m_exploded alone, so a bitten mine can
        // still be set off by Explode.
        m_dead = true;
        if (m_vanishWhenEaten)
        {
            var model = GetInChildren<Renderer>();
            if (model) model.Enabled = false;
            if (Get<RingDebris>() is { } pieces) pieces.Throw();
            MissionEventManager.FireKillEvent(Get<TypeAttributes>(), Edible.DeathCause.SelfDestruct);
        }
        if (Transform.Position.Y < GameLogic.WaterHeight && eater && eater.mouthPoint)
            ParticleManager.EmitBatchedParticle(ParticleManager.ID.bubbleExplosion, eater.mouthPoint.Position);
    }

    /// <summary>Only once: hurts the shark, kills edibles, or both.</summary>
    public void Explode(bool damagePlayer, bool killEdibles)
    {
        if (m_exploded) return;
        // Set before anything else happens, so a call that comes back during the blast ends at the
        // guard above.
        m_exploded = m_dead = true;
        // Paid before BlowUp, which gives the mine to the spawner to be killed, while its position
        // is still needed for the text.
        if (player && player.GoldRush.IsGoldRushAndInvencible) PayForBlowingUp();
        MineExplosion.BlowUp(Object, m_explosionPrefab, damagePlayer, killEdibles, killEdibles ? Edible.DeathCause.BlownUp : Edible.DeathCause.SelfDestruct);
    }

    void PayForBlowingUp()
    {
        player.Rewards.AwardPointsHealthBoostCoinsGemsGrowth(m_pointsForBlowingUp, 0, 0, 0, 0, 0);
        FloatingText.Resting(Texts.Number(m_pointsForBlowingUp), Transform.Position);
    }
}
