/*
 * Runs growth, level-ups and the gold rush. UpdateGoldRush is the centre: outside a rush it
 * derives the meter from the score above m_goldRushBasePoints and calls StartGoldRush once it is
 * full; during one, Rush counts the time until EndGoldRush. Locking points and ending a rush both
 * work by moving those base points. StartRushPower and EndRushPower are a pair, and their branches
 * must keep the same order so that the power switched off is the one switched on.
 */
using System.Collections;

namespace Brinefang;

// Growing up, and the gold rush that enough points bring.
public partial class Player
{
    /// <summary>A novelty shark changes its size and strength while it grows; its health stays what it was.</summary>
    void UpdateInstantGrowthChange()
    {
        // For other sharks the flag is left as it is, since nothing here consumes it.
        if (!m_growthChanged || !SharkStats.IsNoveltyShark(SharkType)) return;
        m_growthChanged = false;
        var stats = App.ms_sharkStats;
        // The stats must be refreshed from growthFactor first, as the size, strength and scale
        // below are taken from them. TellSize comes last, when the new scale is in place.
        stats.Current.RefreshCurrentNoveltySharkStatsFromGrowth(growthFactor);
        TakeSizeAndStrength(stats);
        Transform.LocalScale = new(stats.Current.sharkScale);
        if (m_weresharkController) m_weresharkController.UpdateStates();
        Growth.TellSize();
    }

    /// <summary>The HUD has counted one more level.</summary>
    public void OnLevelUp(int level)
    {
        if (m_LevelUpParticles)
        {
            m_LevelUpParticles.Transform.LocalRotation = Maths.FromEuler(270, 0, 0);
            m_LevelUpParticles.Play();
        }
        // A level fills health and boost completely, however low they were.
        healthPower = healthPowerMax;
        boostPower = m_boostPowerMax;
        if (SharkStats.IsBasicShark(SharkType)) VelkAnalytics.ReportSharkLevelUp(level);
        PlayFrom(JingleSource, SoundPlayer.SoundEffect.sfx_level_up);
        MissionEventManager.FireReachSharkLevelEvent(level);
        Growth.TellLevel(level);
    }

    /// <summary>Points scored until the unlocking don't fill the gold-rush meter.</summary>
    public void LockGoldRushPoints() => m_goldRushLockedRelativePoints = GameLogic.playerScore - m_goldRushBasePoints;
    /// <summary>
    /// Moves the base up by what was scored in between. With a base of 400, locking at 1000 stores
    /// 600; unlocking at 1500 sets the base to 900, so 600 points count as before.
    /// </summary>
    public void UnlockGoldRushPoints() => m_goldRushBasePoints = GameLogic.playerScore - m_goldRushLockedRelativePoints;

    void UpdateGoldRush()
    {
        // An open portal freezes everything here: the meter, the rush timer and the HUD.
        if (IsPortalOpen) return;
        if (IsGoldRush) Rush();
        else
        {
            // The cast prevents a whole-number division, which would stay 0 until the barrier is
            // reached. With a base of 400 and a barrier of 2000, a score of 1400 gives 0.5.
            m_goldRushMeterValue = (float)(GameLogic.playerScore - m_goldRushBasePoints) / m_goldRushPointsBarrier;
            if (m_goldRushMeterValue >= 1) StartGoldRush();
        }
        if (UIHudManager.Instance) UIHudManager.Instance.SetGoldRushFill(m_goldRushMeterValue);
    }

    void StartGoldRush()
    {
        // Set before StartRushPower, because StartXenoToxicFlame gives up when it finds no rush.
        IsGoldRush = true;
        GoldRushTimer = 0;
        GoldRushNumberThisSession++;
        m_goldRushMeterValue = 1;
        VelkAnalytics.m_nbGoldRushDone++;
        StartRushPower();
        ShowRush(true);
        MissionEventManager.FirePlayerGoldRush();
        GoldRush.Tell(on: true);
    }

    void Rush()
    {
        PlayRushMusic();
        // Cleared on each update, so poison caught during the rush doesn't last.
        m_poisonTime = 0;
        GoldRushTimer += Clock.Delta;
        m_goldRushMeterValue = 1;
        // Death ends the rush early, on the next update that gets here.
        if (GoldRushTimer > GoldRushDuration || isDead) EndGoldRush();
        else Show($"X{App.ms_killManager.TheBonusMultiplierManager.CurrentPointsMultiplier * m_goldRushPointsMultiplier}",
            Tone.multiplier, ScreenMessage.EPresetStyle.Multiplier);
    }

    /// <summary>The next meter starts a little fuller than the last one.</summary>
    void EndGoldRush()
    {
        IsGoldRush = false;
        EndRushPower();
        GoldRushTimer = 0;
        var stats = App.ms_sharkStats;
        m_goldRushMeterValue = m_goldRushStartMeter = MathF.Min(m_goldRushStartMeter + stats.m_goldRushStartMeterAdd, stats.m_goldRushStartMeterCap);
        // Turns the starting meter back into points, and so leaves out those scored in the rush.
        // With a meter of 0.5, a barrier of 1000 and a score of 5000 the base is 4500, which
        // UpdateGoldRush reads as 0.5 again.
        m_goldRushBasePoints = GameLogic.playerScore - (int)(m_goldRushStartMeter * m_goldRushPointsBarrier);
        Silence(JingleSource);
        ShowRush(false);
        GoldRush.Tell(on: false);
    }

    void ShowRush(bool on)
    {
        if (m_goldRushEmitter) Switch(m_goldRushEmitter, on);
        if (UIHudManager.Instance) UIHudManager.Instance.SetPointsLabelBigFlashing(on);
        var messages = UIHudManager.ScreenMessage;
        if (!messages) return;
        // The ghost's message is chosen before the wolf's, and hiding needs neither.
        if (!on) messages.HideBigGoldRush();
        else if (m_isInvencibleGhost) messages.ShowBigGoldRush(Localization.Get("IG_TEXTPULSE_GHOULRUSH"), messages.m_ghoulRushMaterial);
        else messages.ShowBigGoldRush(Localization.Get(IsWolf ? "IG_TEXTPULSE_MOONRUSH" : "IG_TEXTPULSE_GOLDRUSH"), messages.m_multiplierMaterial);
    }

    void PlayRushMusic()
    {
        if (m_isInvencibleGhost) PlayFrom(JingleSource, SoundPlayer.SoundEffect.sfx_ghoulRushMusic, time: 6);
        else PlayFrom(JingleSource, IsIn(AreaTransitionManager.Area.Arctic) ? SoundPlayer.SoundEffect.sfx_GoldRushMusicArctic : SoundPlayer.SoundEffect.sfx_GoldRushMusic);
    }

    /// <summary>Many sharks have a power of their own in their gold rush.</summary>
    void StartRushPower()
    {
        if (IsWolf) SlowTimeDown(true);
        else if (IsKraken && !IsUltimateAbilityPlaying())
        {
            animControl.PlaySaw();
            IsDrilling = false;
        }
        else if (m_mindControl) m_mindControl.ActivateLure(true);
        else if (m_raysOfExtintion) m_raysOfExtintion.ActivateRaysOfExtintion(true);
        else if (m_goldRushAbility) m_goldRushAbility.OnActivateAbility();
        else if (IsHammerheadEvolved && m_headShield) m_headShield.StartHeadShield();
        else if (IsSharkjiraEvolved && m_inferno) m_inferno.StartInferno();
        else if (IsXenoEvolved && m_ability) Run(StartXenoToxicFlame(m_ability));
        else if (IsGhostShark) Darken(true);
    }

    void EndRushPower()
    {
        if (IsWolf) SlowTimeDown(false);
        else if (IsKraken && !isDead) animControl.PlaySwim(0);
        else if (m_mindControl) m_mindControl.ActivateLure(false);
        else if (m_raysOfExtintion) m_raysOfExtintion.ActivateRaysOfExtintion(false);
        else if (m_goldRushAbility) m_goldRushAbility.SetAbility(false);
        else if (IsHammerheadEvolved && m_headShield) m_headShield.StopHeadShield();
        else if (IsSharkjiraEvolved && m_inferno) m_inferno.StopInferno();
        else if (IsXenoEvolved && m_ability)
        {
            m_ability.SetAbility(false);
            if (!isDead && !IsUltimateAbilityPlaying()) animControl.PlaySwim(0);   // a death clip runs to its end
        }
        else if (IsGhostShark) Darken(false);
    }

    static void SlowTimeDown(bool on)
    {
        if (on) App.ms_gameLogic.SlowMotion.StartWolfSlowMotion();
        else App.ms_gameLogic.SlowMotion.StopSlowMotion();
        if (UIHudManager.Instance) UIHudManager.Instance.ActivateMoonRushEffect(on);
    }

    /// <summary>
    /// The shark may be unable to move until after the rush is over. The check then stops the flame
    /// from starting when EndRushPower has already run and would not turn it off.
    /// </summary>
    IEnumerator StartXenoToxicFlame(AbilityControl flame)
    {
        while (!SharkCanMove) yield return null;
        if (!IsGoldRush) yield break;
        flame.SetAbility(true);
        animControl.PlaySimpleLoop(AnimControl.State.shoot, AnimControl.AnimID.custom0);
    }

    static void Darken(bool on)
    {
        if (NightDayEffect.Instance is { } day) day.ChangeToDarkness(on);
    }
}
