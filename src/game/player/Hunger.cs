/*
 * Takes health in each Tick: a drain per second is multiplied by what makes it worse or milder,
 * the damage of cold and poison is added, and the shark is warned or dies. TakeCatalogueValues
 * comes before that, and before Gear multiplies healthDrainPerSecond, which it overwrites. The
 * easy start has a clock of its own, which moves only through CountEasyStart.
 */
namespace Brinefang;

/// <summary>What living costs, and the warnings of it. Everything that takes health a little at a time comes together here.</summary>
public sealed class Hunger : SharkPart
{
    public float m_healthDrainBeachedModifier = 2.5f;
    public float m_easyStartDuration = 30;
    public float m_easyStartHealthDrainMultiplier = 0.5f;
    public SoundPlayer.SoundEffect m_starvingSound = SoundPlayer.SoundEffect.sfx_starving;
    public SoundPlayer.SoundEffect m_criticalSound = SoundPlayer.SoundEffect.sfx_critical;

    PressureHealthDrainer? m_pressure;
    float m_healthDrainPerSecondGhoulRush = 13;
    float m_easyStartTimer;

    /// <summary>The drain of another body that the shark has for a while, in the place of its own.</summary>
    public Func<float>? OtherBody { get; set; }

    public float healthDrainPerSecond { get; set; } = 3;

    public bool IsHealthCritic { get; private set; }
    public bool IsEasyStart => m_easyStartTimer < m_easyStartDuration;
    public bool BeachAndDeepWaterImmunity => GameLogic.m_accessoryEffects.m_deepAndBeachImmunity;

    internal void TakeCatalogueValues(CurrentShark values)
    {
        m_pressure = Get<PressureHealthDrainer>();
        healthDrainPerSecond = values.sharkHealthDrainRate;
        m_healthDrainPerSecondGhoulRush = values.sharkHealthDrainRateGhoulRush;
    }

    /// <summary>
    /// Strictly below: 25 percent of a maximum of 200 is true under 50, not at 50.
    /// </summary>
    public bool IsHealthBelow(float percent) => Shark.healthPower < percent / 100 * Shark.healthPowerMax;

    internal void Tick()
    {
        // Skips cold and poison too, and IsHealthCritic keeps its last value meanwhile.
        if (Shark.IsGodMode || Shark.Wounds.isInvincible) return;
        var stats = App.ms_sharkStats;
        IsHealthCritic = IsHealthBelow(stats.healthThresholdCritical);
        // Excludes the critical state, so that only one of the two factors below applies.
        var isStarving = !IsHealthCritic && IsHealthBelow(stats.healthThresholdStarving);

        var drain = Drain(stats) * Shark.Factors.Hunger.Value;
        if (IsHealthCritic) drain *= stats.m_healthDrainFactorOnCritical;
        else if (isStarving) drain *= stats.m_healthDrainFactorOnStarving;
        // Immunity skips the call of Pressure and with it the warning of depth, which also gives
        // way to the warnings of hunger.
        if (!BeachAndDeepWaterImmunity) drain *= Pressure(mayWarn: !IsHealthCritic && !isStarving) * DryingOut;
        if (IsEasyStart) drain *= m_easyStartHealthDrainMultiplier;
        // Ahead of the loss, so that the attacker is forgotten by the time Die may be called
        // below.
        if (!Shark.isDead) Shark.Wounds.ForgetAttacker();

        // Cold and poison are subtracted as they come, without the factors above, so they hurt
        // even when a gold rush makes the drain 0.
        Shark.healthPower = MathF.Max(Shark.healthPower - drain * Clock.Delta - Shark.Ailments.FreezingDamage() - Shark.Ailments.PoisonDamage(), 0);
        if (Shark.isDead) return;   // what its companions eat may still feed it
        if (Shark.healthPower > 0) WarnOfHunger(stats, isStarving);
        else Shark.Death.Die();
    }

    /// <summary>The first seconds are easier.</summary>
    internal void CountEasyStart()
    {
        if (IsEasyStart) m_easyStartTimer += Clock.Delta;
    }

    /// <summary>Health lost in a second; it rises with the time of the run. In a gold rush only the ghost is hungry.</summary>
    float Drain(SharkStats stats)
    {
        // At 0.002 per second, 300 seconds make the drain 1.6 times as large.
        var growing = GameLogic.GameTime * stats.Current.sharkHealthDrainAmpPerSecond + 1;
        if (Shark.GoldRush.IsGoldRush) return Shark.GoldRush.m_isInvencibleGhost ? m_healthDrainPerSecondGhoulRush * growing : 0;
        // The multiplication binds tighter than ??, so the growth applies to the shark's own drain
        // and not to that of the other body.
        return OtherBody?.Invoke() ?? healthDrainPerSecond * growing;
    }

    float DryingOut => Shark.Shore.isBeached && !Shark.Jets.isJetPackFlying ? m_healthDrainBeachedModifier : 1;

    float Pressure(bool mayWarn)
    {
        // 1 is the neutral factor for a shark that has no such drainer or has it switched off.
        if (!m_pressure || !m_pressure.Enabled) return 1;
        var factor = m_pressure.GetHealthDrainMultiplier();
        if (!m_pressure.ShouldFlashWarning || !mayWarn || Shark.isDead) return factor;
        Signals.Show(Localization.Get(m_pressure.WarningText), Signals.Tone.water, ScreenMessage.EPresetStyle.InfoBlink);
        Shark.Skin.TintFaintly(new(0, 0, 0.5f));
        return factor;
    }

    void WarnOfHunger(SharkStats stats, bool isStarving)
    {
        if (!IsHealthCritic && !isStarving)
        {
            // Stops the sound of danger as soon as health is back above both thresholds.
            Signals.Silence(Shark.audioSourceDanger);
            return;
        }
        // Football changes the critical text alone; the sound stays the same.
        var (text, sound) = IsHealthCritic
            ? (Gear.PlaysFootball ? "IG_TEXTPULSE_SK_FOOTBALL_OUT_1" : stats.healthCriticalString, m_criticalSound)
            : (stats.healthStarvingString, m_starvingSound);
        Signals.PlayFrom(Shark.audioSourceDanger, sound);
        Signals.Show(Localization.Get(text), Signals.Tone.danger, ScreenMessage.EPresetStyle.InfoBlink);
    }
}
