/*
 * Leads deathState from alive through animating and waiting to gameOver, or back to alive. Die
 * starts it and credits a cause; HandOver, called when the clip is over or m_deathSeconds have run
 * out, offers the rescue; Tick counts the wait. Clips.Tick drives the middle part: it asks
 * OutlastsClip first and watches the clip only if that returns false. ComeBackToLife undoes the
 * state and starts a spell of blinking, which Tick also runs.
 */
using System.Collections;

namespace Brinefang;

/// <summary>Dying, who gets the credit for it, and coming back.</summary>
public sealed class Death : SharkPart
{
    const float FlashRate = 10;        // a second

    /// <summary>For a death that is longer than its clip; 0 lasts as long as the clip.</summary>
    public float m_deathSeconds;

    /// <summary>
    /// Lets one life be credited only once, even if Die runs again; ComeBackToLife opens it for the
    /// next death.
    /// </summary>
    bool m_isDeathAwarded;
    float m_boxDeathTimer, m_deathWaitTimer, m_deathFlashingTimer, m_deathFlashPhase;

    /// <summary>Blinking after a revival.</summary>
    public bool IsFlashing => m_deathFlashingTimer > 0;

    /// <summary>In an area with a time limit it is taken back to the sea, healthy, instead.</summary>
    internal void Die()
    {
        Shark.ConstantForce.Enabled = false;
        // Going back leaves before anything of the death is set: no state, no credit, no clip.
        if (AreaTransitionManager.Instance is { } areas && areas.TryGoBack())
        {
            Signals.Silence(Shark.audioSourceDanger);
            return;
        }
        Shark.Powers.EndWithLife();
        // This and PlayDie below belong in the same call: Clips hands over at once when it finds
        // the state animating without a die clip.
        Shark.deathState = Player.DeathState.animating;
        // Counts only if m_deathSeconds is above 0, because OutlastsClip leaves early otherwise.
        m_boxDeathTimer = m_deathSeconds;
        Shark.Holds.ReleaseAll();
        if (!m_isDeathAwarded) CreditDeath();
        Shark.Clips.ActivateSnakeMovement(false);
        Shark.animControl.PlayDie(Shark.Shore.isBeached);
        Shark.MovementControl.SetInitialDeathRot();

        var strings = App.ms_sharkStats.healthDeadStrings;
        // Football comes first, then a random line from the shark's own strings, if it has any.
        var text = Gear.PlaysFootball ? "IG_TEXTPULSE_SK_FOOTBALL_OUT_2" : strings.Length > 0 ? VelkUtilities.Rand(strings) : "";
        Signals.PlayFrom(Shark.audioSourceDanger, SoundPlayer.SoundEffect.sfx_death);
        if (UIHudManager.ScreenMessage is var messages && messages) messages.m_presetInfoBlink.StopPreset();   // the warning stands in its place
        Signals.Show(Localization.Get(text), Signals.Tone.danger, ScreenMessage.EPresetStyle.InfoBlink);
    }

    /// <summary>The clip of its death has no say in when it ends.</summary>
    internal bool OutlastsClip()
    {
        if (m_deathSeconds <= 0 || Shark.deathState != Player.DeathState.animating) return false;
        if (Util.SubClamp(ref m_boxDeathTimer, Clock.Delta, 0)) HandOver();
        // True on the frame of the handover as well, so Clips doesn't follow the clip in that same
        // Tick. With 3 seconds set, a clip that ends after 1 is ignored for 2 more.
        return true;
    }

    /// <summary>The death has been seen: the run offers to save the shark.</summary>
    internal void HandOver()
    {
        // Leaving animating is what keeps Clips and OutlastsClip from handing over a second time.
        Shark.deathState = Player.DeathState.waiting;
        m_deathWaitTimer = 0;
        // Tick measures the wait against the same number of seconds, so the offer and the state
        // run on one length.
        App.ms_gameLogic.End.OnSharkDeath(GameProgress.BizLogic.mSaveMe_SecondsToWait);
    }

    /// <summary>Ends the run after a while, with no offer to save the shark.</summary>
    public IEnumerator MutilplayerDeathWait(float time)
    {
        // Nothing happens on the call itself: the code runs only as the enumerator is stepped, and
        // the end of the run follows the wait.
        yield return Wait.Seconds(time);
        App.ms_gameLogic.End.OnPlayerDeath();
    }

    void CreditDeath()
    {
        m_isDeathAwarded = true;
        // The order decides: a beached shark is put down to the beach even if it was just bitten,
        // and hunger is what remains when neither applies.
        if (Shark.Shore.isBeached) CreditDeath(nameof(VelkAnalytics.KILLED_BY.Beach), GameStats.StatsType.deathByBeached);
        else if (Shark.Wounds.WasAttackedLately) AwardDeathToLastAttacker();
        else CreditDeath(nameof(VelkAnalytics.KILLED_BY.Hunger), GameStats.StatsType.deathByHunger);
        VelkAnalytics.ReportDeath(Shark.position.X, Shark.position.Y, (int)GameLogic.GameTime, false);
    }

    static void CreditDeath(string killer, GameStats.StatsType? stat)
    {
        GameLogic.m_KilledBy = killer;
        // Without a stat the killer is still named, but nothing is counted.
        if (stat is { } known) App.ms_GameStats.AddToStat(known, 1);
    }

    void AwardDeathToLastAttacker()
    {
        var killer = Shark.Wounds.LastAttacker;
        // A run that was quit keeps that as its cause; the attacker is forgotten below all the
        // same.
        if (GameLogic.m_KilledBy != nameof(VelkAnalytics.KILLED_BY.Quit))
        {
            var isKnown = killer != TypeAttributes.TypeID.unassigned;
            CreditDeath(isKnown ? killer.ToString() : nameof(VelkAnalytics.KILLED_BY.Unknown),
                isKnown ? StatOf(killer, Shark.Wounds.LastAttackerSpecies) : null);
        }
        Shark.Wounds.ForgetAttackerAtOnce();
    }

    static GameStats.StatsType? StatOf(TypeAttributes.TypeID killer, IReadOnlyList<TypeAttributes.Species> species)
    {
        // Species go before the id, with fish and shark ahead of jellyfish: a killer that is both
        // fish and jellyfish counts as fish. The id is looked at only when none of the three fits,
        // and an id not listed gives null.
        if (species.Contains(TypeAttributes.Species.fish) || species.Contains(TypeAttributes.Species.shark)) return GameStats.StatsType.deathByFish;
        if (species.Contains(TypeAttributes.Species.jellyfish)) return GameStats.StatsType.deathByJelly;
        return killer switch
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

    internal void Tick()
    {
        if (IsFlashing) Flash();
        if (Shark.deathState != Player.DeathState.waiting) return;
        m_deathWaitTimer += Clock.Delta;
        // Reached only if no revival has come in the meantime, since ComeBackToLife sets the state
        // to alive and the check above then returns.
        if (m_deathWaitTimer > GameProgress.BizLogic.mSaveMe_SecondsToWait) Shark.deathState = Player.DeathState.gameOver;
    }

    void Flash()
    {
        // Ten rounds a second, hidden in the first half of each. With frames of 0.02 seconds the
        // phase grows by 0.2: at 0.2 and 0.4 the shark is hidden, at 0.6 and 0.8 it shows.
        m_deathFlashPhase += Clock.Delta * FlashRate;
        if (m_deathFlashPhase > 1) m_deathFlashPhase = 0;
        var isOver = Util.SubClamp(ref m_deathFlashingTimer, Clock.Delta, 0);
        // The end of the time must release the hold whatever the phase: IsFlashing is false from
        // then on, Flash isn't called again, and the shark would stay hidden.
        if (isOver || m_deathFlashPhase > 0.5f) Shark.Holds.Hidden.Release(this);
        else Shark.Holds.Hidden.Take(this);
    }

    /// <summary>The player has saved the shark; `fromVideoAd` makes no difference.</summary>
    public void ComeBackToLife(bool fromVideoAd)
    {
        Shark.Holds.ReleaseAll();
        Shark.Clips.ActivateSnakeMovement(true);
        if (Shark.Gear.m_donutFloat is var ring && ring) ring.OnRevive();
        if (Shark.GetInChildren<BalloonSpawner>() is { } balloons) balloons.OnPlayerRevive();
        GameTriggersManager.BroadCast("PlayerRevive", null);
        // Back to the last good position, not to where it died.
        Transform.Position = Shark.Steering.lastGoodPosition;
        Shark.deathState = Player.DeathState.alive;
        Shark.Cinematics.cinematicState = Player.CinematicState.none;
        Shark.healthPower = Shark.healthPowerMax;
        m_isDeathAwarded = false;
        Shark.Ailments.Cure();
        // Starts the blinking. While it lasts IsFlashing is true, which also makes boosting free
        // in Boost.
        m_deathFlashingTimer = App.ms_sharkStats.m_respawnInvincibilityTime;
        Shark.animControl.PlaySwim(0);
        Shark.Powers.ComeBack();
    }
}
