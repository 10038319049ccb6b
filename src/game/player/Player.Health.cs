/*
 * Lowers health over time, warns when it runs short and calls Die at zero. UpdateHealth multiplies
 * the base rate from Hunger by factors for low health, pressure, drying out and the easy start,
 * where 1 changes nothing. Freezing and poison damage are subtracted apart from those factors.
 */
namespace Brinefang;

// Hunger, and the warnings of it.
public partial class Player
{
    public bool IsEasyStart => m_easyStartTimer < m_easyStartDuration;

    void UpdateEasyStart()
    {
        if (IsEasyStart) m_easyStartTimer += Clock.Delta;
    }

    void UpdateHealth()
    {
        // This also stops the warnings and the countdown that decides whether an attacker gets the
        // credit.
        if (IsGodMode || isInvincible) return;
        var stats = App.ms_sharkStats;
        IsHealthCritic = IsHealthBelow(stats.healthThresholdCritical);
        // Excludes the critical state, so only one of the two drain factors applies.
        var isStarving = !IsHealthCritic && IsHealthBelow(stats.healthThresholdStarving);

        var drain = Hunger(stats) * Factors.Hunger.Value;
        if (IsHealthCritic) drain *= stats.m_healthDrainFactorOnCritical;
        else if (isStarving) drain *= stats.m_healthDrainFactorOnStarving;
        if (!BeachAndDeepWaterImmunity) drain *= Pressure(mayWarn: !IsHealthCritic && !isStarving) * DryingOut;
        if (IsEasyStart) drain *= m_easyStartHealthDrainMultiplier;
        if (!isDead) m_slowKillAwardToleranceTimer = MathF.Max(m_slowKillAwardToleranceTimer - Clock.Delta, 0);

        // Only the drain is a rate per second; the two damages are taken as amounts for this step.
        // Clamping at 0 lets the next line test for death.
        healthPower = MathF.Max(healthPower - drain * Clock.Delta - FreezingDamage() - PoisonDamage(), 0);
        if (healthPower > 0) WarnOfHunger(stats, isStarving);
        else if (!isDead) Die();
    }

    /// <summary>
    /// With 20 percent and a maximum of 150 the limit is 30, and exactly 30 is not below it.
    /// </summary>
    bool IsHealthBelow(float percent) => healthPower < percent / 100 * healthPowerMax;

    /// <summary>Health lost in a second; it rises with the time of the run. In a gold rush only the ghost is hungry.</summary>
    float Hunger(SharkStats stats)
    {
        // With an amplifier of 0.01 the drain has grown fourfold after 300 seconds.
        var growing = GameLogic.GameTime * stats.Current.sharkHealthDrainAmpPerSecond + 1;
        if (IsGoldRush) return m_isInvencibleGhost ? m_healthDrainPerSecondGhoulRush * growing : 0;
        // The wereshark's own drain replaces the base rate and doesn't grow with time.
        return m_weresharkController ? m_weresharkController.HealthDrain : m_healthDrainPerSecond * growing;
    }

    float DryingOut => isBeached && !isJetPackFlying ? m_healthDrainBeachedModifier : 1;

    float Pressure(bool mayWarn)
    {
        if (!m_pressure || !m_pressure.Enabled) return 1;
        var factor = m_pressure.GetHealthDrainMultiplier();
        // The factor applies even when the warning is held back, as it is when a hunger warning
        // has to be shown.
        if (!m_pressure.ShouldFlashWarning || !mayWarn || isDead) return factor;
        Show(Localization.Get(m_pressure.WarningText), Tone.water, ScreenMessage.EPresetStyle.InfoBlink);
        // Tints only when no other tint is fading, so that a damage tint isn't overwritten.
        if (m_damageTintBlend == 0) Tint(new(0, 0, 0.5f), 1);
        return factor;
    }

    void WarnOfHunger(SharkStats stats, bool isStarving)
    {
        if (!IsHealthCritic && !isStarving)
        {
            Silence(audioSourceDanger);
            return;
        }
        var (text, sound) = IsHealthCritic
            ? (PlaysFootball ? "IG_TEXTPULSE_SK_FOOTBALL_OUT_1" : stats.healthCriticalString,
                IsRobo ? SoundPlayer.SoundEffect.sfx_RoboCritical : SoundPlayer.SoundEffect.sfx_critical)
            : (stats.healthStarvingString, IsRobo ? SoundPlayer.SoundEffect.sfx_RoboStarving : SoundPlayer.SoundEffect.sfx_starving);
        PlayFrom(audioSourceDanger, sound);
        Show(Localization.Get(text), Tone.danger, ScreenMessage.EPresetStyle.InfoBlink);
    }

    static bool PlaysFootball => App.ms_InventoryManager.IsEquipped("Baby Ball");
}
