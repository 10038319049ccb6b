namespace Brinefang;

/// <summary>A totem that heals the shark that touches it and keeps fire from it for a while. It glows while it is ready.</summary>
public sealed class SharkTotemEffects : Component
{
    const string Fresnel = "_EnableFresnel", Intensity = "_FresnelIntensity";

    public float m_fireProtectionTime = 4;   // seconds
    public float m_healPercentage = 0.25f;   // of the shark's maximum

    public float m_minGlowIntensity = 2, m_maxGlowIntensity = 5;
    public float m_maxGlowTime = 1;          // seconds from one glow to the next

    AnimationTrigger? trigger;
    MaterialValues look = null!;
    ParticleSystem sparks = null!;
    bool m_isActive;
    float m_currentGlowTime;

    bool IsReady => !trigger || trigger.IsActivated;

    protected override void OnStart()
    {
        trigger = Get<AnimationTrigger>();
        if (trigger) trigger.OnTriggerAction = Bless;
        look = GetInChildren<MeshRenderer>()!.Material.Values;
        sparks = GetInChildren<ParticleSystem>()!;
        Show(IsReady);
    }

    protected override void OnDestroy()
    {
        if (trigger) trigger.OnTriggerAction = null;
    }

    void Show(bool ready)
    {
        m_isActive = ready;
        look.Set(Fresnel, ready ? 1 : 0);
        if (ready) sparks.Play();
        else sparks.Stop();
    }

    protected override void OnUpdate()
    {
        if (m_isActive && IsReady) Glow();
        else if (m_isActive)
        {
            Show(false);
            m_currentGlowTime = 0;
            Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_sharktotem_twist);
        }
        else if (IsReady) Show(true);
    }

    /// <summary>Up in the first half of the time; the second half begins in the middle and falls.</summary>
    void Glow()
    {
        m_currentGlowTime += Clock.Delta;
        if (m_currentGlowTime > m_maxGlowTime) m_currentGlowTime = 0;
        var share = m_currentGlowTime / m_maxGlowTime;
        look.Set(Intensity, share < 0.5f
            ? Maths.Lerp(m_minGlowIntensity, m_maxGlowIntensity, share * 2)
            : Maths.Lerp(m_maxGlowIntensity, m_minGlowIntensity, share));
    }

    void Bless()
    {
        var shark = GameLogic.ms_player;
        if (!shark) return;
        shark.healthPower += shark.healthPowerMax * m_healPercentage;
        shark.Ailments.FireImmunityTime = m_fireProtectionTime;
        shark.Shield.EnableShield(true);
        shark.Ailments.FireImmunityFromTotem = true;
    }
}
