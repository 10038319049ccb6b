/*
 * Leads the shark from alive through animating and waiting to gameOver, or back to alive. Die
 * starts the sequence, HandOverDeath opens the wait with its offer, UpdateDeath counts that wait
 * out, and ComeBackToLife resets the state for another life. The blame goes through the
 * CreditDeath methods, once for each life. UpdateDeath also drives two blinking effects, which run
 * on timers apart from deathState.
 */
using System.Collections;

namespace Brinefang;

// Dying, who gets the credit for it, and coming back.
public partial class Player
{
    const float FlashRate = 10;        // a second
    const float BoxDeathSeconds = 3;   // the viking's death is longer than its clip

    /// <summary>
    /// True for animating, waiting and gameOver alike, so it doesn't tell whether the clip has
    /// ended.
    /// </summary>
    public bool isDead => deathState != DeathState.alive;

    /// <summary>In an area with a time limit it is taken back to the sea, healthy, instead.</summary>
    void Die()
    {
        ConstantForce.Enabled = false;
        // When the area takes the shark back, the method ends before deathState changes: no credit
        // is given and Death tells nobody.
        if (AreaTransitionManager.Instance is { } areas && areas.TryGoBack())
        {
            Silence(audioSourceDanger);
            return;
        }
        if (m_vortex) m_vortex.OnPlayerDead();
        if (m_ultimateAbility)
        {
            m_ultimateAbility.OnPlayerDead();
            m_ultimateAbility.SetAbility(false);
        }
        // Set ahead of the steps below, so whatever asks isDead from here on gets true.
        // UpdateHealth relies on it too, or it would call Die again on each update at zero health.
        deathState = DeathState.animating;
        Holds.ReleaseAll();
        if (!m_isDeathAwarded) CreditDeath();
        ActivateSnakeMovement(false);
        animControl.PlayDie(isBeached);
        MovementControl.SetInitialDeathRot();

        var strings = App.ms_sharkStats.healthDeadStrings;
        // The length is checked first because Rand has nothing to pick from in an empty list.
        var text = PlaysFootball ? "IG_TEXTPULSE_SK_FOOTBALL_OUT_2" : strings.Length > 0 ? VelkUtilities.Rand(strings) : "";
        PlayFrom(audioSourceDanger, SoundPlayer.SoundEffect.sfx_death);
        Show(Localization.Get(text), Tone.danger, ScreenMessage.EPresetStyle.InfoBlink);
        Death.Tell(isDead: true);
    }

    /// <summary>The death clip has been seen: the run offers to save the shark.</summary>
    void HandOverDeath()
    {
        deathState = DeathState.waiting;
        // Restarted for each death, so that UpdateDeath measures the whole wait, the same number
        // of seconds that is passed to OnSharkDeath.
        m_deathWaitTimer = 0;
        App.ms_gameLogic.End.OnSharkDeath(GameProgress.BizLogic.mSaveMe_SecondsToWait);
    }

    /// <summary>Ends the run after a while, with no offer to save the shark.</summary>
    public IEnumerator MutilplayerDeathWait(float time)
    {
        // This is an iterator, so calling it does nothing by itself; it has to be run as a
        // coroutine.
        yield return Wait.Seconds(time);
        App.ms_gameLogic.End.OnPlayerDeath();
    }

    /// <summary>
    /// The order decides the blame: a beached shark died of the beach even if it was just bitten.
    /// Otherwise the last attacker gets it while the tolerance timer, counted down in UpdateHealth,
    /// is above 0, and hunger gets what remains.
    /// </summary>
    void CreditDeath()
    {
        m_isDeathAwarded = true;
        if (isBeached) CreditDeath(nameof(VelkAnalytics.KILLED_BY.Beach), GameStats.StatsType.deathByBeached);
        else if (m_slowKillAwardToleranceTimer > 0) AwardDeathToLastAttacker();
        else CreditDeath(nameof(VelkAnalytics.KILLED_BY.Hunger), GameStats.StatsType.deathByHunger);
        VelkAnalytics.ReportDeath(position.X, position.Y, (int)GameLogic.GameTime, false);
    }

    /// <summary>
    /// A null stat still records the killer's name but adds to no statistic.
    /// </summary>
    static void CreditDeath(string killer, GameStats.StatsType? stat)
    {
        VelkAnalytics.m_KilledBy = killer;
        if (stat is { } known) App.ms_GameStats.AddToStat(known, 1);
    }

    /// <summary>
    /// If the killer is already recorded as Quit, that stands and nothing is counted. The attacker
    /// and its timer are cleared either way, so a later death can't be blamed on it.
    /// </summary>
    void AwardDeathToLastAttacker()
    {
        if (VelkAnalytics.m_KilledBy != nameof(VelkAnalytics.KILLED_BY.Quit))
        {
            var isKnown = m_lastAttacker != TypeAttributes.TypeID.unassigned;
            CreditDeath(isKnown ? m_lastAttacker.ToString() : nameof(VelkAnalytics.KILLED_BY.Unknown), isKnown ? StatOfLastAttacker() : null);
        }
        m_lastAttacker = TypeAttributes.TypeID.unassigned;
        m_slowKillAwardToleranceTimer = 0;
    }

    /// <summary>
    /// Species are tested before single types, and fish or shark before jellyfish, so an attacker
    /// that is both fish and jellyfish counts as fish. Null means that no statistic fits the type.
    /// </summary>
    GameStats.StatsType? StatOfLastAttacker()
    {
        if (m_lastAttackerSpecies.Contains(TypeAttributes.Species.fish) || m_lastAttackerSpecies.Contains(TypeAttributes.Species.shark))
            return GameStats.StatsType.deathByFish;
        if (m_lastAttackerSpecies.Contains(TypeAttributes.Species.jellyfish)) return GameStats.StatsType.deathByJelly;
        return m_lastAttacker switch
        {
            TypeAttributes.TypeID.toxicBarrel or TypeAttributes.TypeID.volcano or TypeAttributes.TypeID.oilJet
                or TypeAttributes.TypeID.oilCloud => GameStats.StatsType.deathByToxic,
            TypeAttributes.TypeID.diverKnife or TypeAttributes.TypeID.diverSpearGun or TypeAttributes.TypeID.spear
                or TypeAttributes.TypeID.sharkCageMan => GameStats.StatsType.deathByDiver,
            TypeAttributes.TypeID.torpedo => GameStats.StatsType.deathByTorpedo,
            TypeAttributes.TypeID.megaMine or TypeAttributes.TypeID.megaMineDebris or TypeAttributes.TypeID.mine
                or TypeAttributes.TypeID.mineDebris or TypeAttributes.TypeID.baubleMine or TypeAttributes.TypeID.baubleMineDebris
                or TypeAttributes.TypeID.ultraMine or TypeAttributes.TypeID.ultraMineDebris or TypeAttributes.TypeID.space_mine
                or TypeAttributes.TypeID.space_mine_debris => GameStats.StatsType.deathByMine,
            _ => null,
        };
    }

    void UpdateDeath()
    {
        if (!isDead) FlashFlakJacket();
        if (m_deathFlashingTimer > 0) Flash();
        if (deathState != DeathState.waiting) return;
        m_deathWaitTimer += Clock.Delta;
        if (m_deathWaitTimer > GameProgress.BizLogic.mSaveMe_SecondsToWait) deathState = DeathState.gameOver;
    }

    /// <summary>
    /// The phase grows by 10 a second, so a blink lasts about 0.1 seconds, hidden in its first
    /// half. With steps of 0.03 seconds it goes 0.3 (hidden), 0.6 and 0.9 (visible), then 1.2,
    /// which restarts at 0 (hidden).
    /// </summary>
    void Flash()
    {
        m_deathFlashPhase += Clock.Delta * FlashRate;
        if (m_deathFlashPhase > 1) m_deathFlashPhase = 0;
        var isOver = Util.SubClamp(ref m_deathFlashingTimer, Clock.Delta, 0);
        // The last step shows the shark whatever the phase; otherwise the hold taken in Death's
        // name could outlast the timer and leave it invisible.
        var isVisible = isOver || m_deathFlashPhase > 0.5f;
        if (isVisible) Holds.Hidden.Release(Death);
        else Holds.Hidden.Take(Death);
    }

    /// <summary>The player has saved the shark; `fromVideoAd` makes no difference.</summary>
    public void ComeBackToLife(bool fromVideoAd)
    {
        Holds.ReleaseAll();
        ActivateSnakeMovement(true);
        if (m_donutFloat) m_donutFloat.OnRevive();
        if (Get<BalloonSpawner>() is { } balloons) balloons.OnPlayerRevive();
        GameTriggersManager.BroadCast("PlayerRevive", null);
        Transform.Position = lastGoodPosition;
        deathState = DeathState.alive;
        cinematicState = CinematicState.none;
        healthPower = healthPowerMax;
        m_boxDeathTimer = BoxDeathSeconds;
        // Arms CreditDeath again for the next death.
        m_isDeathAwarded = false;
        m_poisonTime = poisonInvulnerabilityTimer = 0;
        Thaw();
        m_igniteStackingDamage.ClearAllAttacks();
        ShockStackingDamage.ClearAllAttacks();
        // Starts the blinking in Flash, which lasts until this time has run down.
        m_deathFlashingTimer = App.ms_sharkStats.m_respawnInvincibilityTime;
        animControl.PlaySwim(0);
        if (m_ability) m_ability.Clear();
        if (IsRobo) EmptyMissileStore();
        if (m_vortex) m_vortex.OnPlayerCameBackToLife();
        if (m_ultimateAbility) m_ultimateAbility.OnPlayerCameBackToLife();
        // Told last, so that listeners find the shark alive, in place and at full health.
        Death.Tell(isDead: false);
    }
}
