namespace Brinefang;

/// <summary>The narwhal's: its horn grows with its boost, skewers prey, and flies off like a harpoon when it boosts on a full bar.</summary>
public sealed class NarwhalAbility : AbilityControl
{
    const float EnoughToFire = 0.9f * Boost.m_boostPowerMax;

    public Impaler m_tuskPrefab = null!;
    public Transform m_tuskParentTransform = null!;

    /// <summary>In play its horn is a thing of its own.</summary>
    public Mesh m_hornlessBody = null!;
    public float m_fireSpeed = 40;

    /// <summary>Of a shark that hasn't grown yet, and of a grown one.</summary>
    public float m_minLevelTuskSize = 1, m_maxLevelTuskSize = 2;

    /// <summary>Seconds between two shots.</summary>
    public float m_cooldownTime = 0.25f;

    Impaler? m_tuskInstance, m_previousTusk;
    float m_currentCooldownTime;

    static Player Shark => GameLogic.ms_player;

    public override bool AttacksPlayer { get => false; set { } }

    protected override void OnCreate() => GetInChildren<Model>()!.Mesh = m_hornlessBody;

    protected override void OnUpdate()
    {
        if (App.paused || !Shark) return;
        m_currentCooldownTime = MathF.Max(m_currentCooldownTime - Clock.Delta, 0);
        if (!m_tuskInstance || m_tuskInstance.IsLost) m_tuskInstance = GrowTusk();
        var bar = Shark.GoldRush.IsGoldRush ? 1 : Math.Clamp(Shark.Boost.boostPower / Boost.m_boostPowerMax, 0, 1);
        m_tuskInstance.Size = MathF.Min(bar, 1 - m_currentCooldownTime / m_cooldownTime) *
            Maths.Lerp(m_minLevelTuskSize, m_maxLevelTuskSize, Shark.Growth.growthFactor);
    }

    Impaler GrowTusk()
    {
        var tusk = m_tuskPrefab.Instantiate(m_tuskParentTransform.Object);
        if (m_previousTusk) m_previousTusk.SolidCollider.Ignore(tusk.SolidCollider);
        tusk.Init(Shark.eater, Shark.cachedRigidbody);
        return tusk;
    }

    /// <summary>A boost begins. True when the horn was fired.</summary>
    public override bool SetAbility(bool turnOn)
    {
        if (!turnOn || !m_tuskInstance) return false;
        var isFree = Shark.GoldRush.IsGoldRush;
        if (!isFree && Shark.Boost.boostPower < EnoughToFire) return false;
        if (m_currentCooldownTime > 0 || !m_tuskInstance.CanFire()) return false;

        m_currentCooldownTime = m_cooldownTime;
        if (!isFree) Shark.Boost.boostPower = 0;
        m_tuskInstance.Fire(m_fireSpeed, Shark.velocity);
        (m_previousTusk, m_tuskInstance) = (m_tuskInstance, null);
        return true;
    }

    public override void Clear()
    {
        if (m_tuskInstance) m_tuskInstance.ClearImpaler();
    }
}
