/*
 * Fills a meter from the score, starts the rush when it is full and ends it by time or death.
 * Prepare comes first, as it loads the record and sorts the powers; Tick then either measures the
 * meter and calls Begin, or hands over to GoOn, which calls End. Begin and End both go through
 * SwitchPower, which lets one power act, and Show, which changes the HUD. The meter is no counter
 * of its own: it is the distance of the score from m_goldRushBasePoints.
 */
namespace Brinefang;

/// <summary>What a shark does by itself in its gold rush.</summary>
public interface IRushPower : IComponent
{
    /// <summary>The lowest one of a shark acts alone; the ability in its slot for gold rushes is number 5.</summary>
    int RushOrder { get; }

    /// <summary>False leaves the rush to the next one.</summary>
    bool StartRush();
    /// <summary>
    /// True stops the search just as in StartRush, so a power that left the rush to the next one
    /// must answer false here too, or the one that did start isn't reached.
    /// </summary>
    bool EndRush();
}

/// <summary>The frenzy that enough points bring.</summary>
public sealed class GoldRush : SharkPart
{
    /// <summary>
    /// A power of order 5 is still asked before the slot; higher ones are reached only while the
    /// slot is empty.
    /// </summary>
    const int OrderOfSlot = 5;

    /// <summary>Can't be hurt but in its gold rush.</summary>
    public bool m_isInvencibleGhost;

    readonly List<IRushPower> powers = [];
    Emitter? m_goldRushEmitter;
    int m_goldRushPointsBarrier = 10000, m_goldRushPointsMultiplier = 2;
    /// <summary>
    /// The score at which the meter reads 0, and the progress put aside between locking and
    /// unlocking.
    /// </summary>
    int m_goldRushBasePoints, m_goldRushLockedRelativePoints;
    float m_goldRushMeterValue, m_goldRushStartMeter;
    /// <summary>
    /// Set when the holds are released during a rush; GoOn then starts the power again.
    /// </summary>
    bool isPowerCut;

    public event Action? Began, Ended;

    public bool IsGoldRush { get; set; }
    public float GoldRushTimer { get; private set; }
    public float GoldRushDuration { get; set; } = 15;
    public int GoldRushNumberThisSession { get; private set; }
    public float SpeedMultiplier { get; private set; } = 1.25f;
    public int PointsMultiplier => m_goldRushPointsMultiplier;

    /// <summary>Out of reach: in its gold rush, or, for the ghost, out of it.</summary>
    public bool IsGoldRushAndInvencible => IsGoldRush != m_isInvencibleGhost;

    internal void Prepare(SharkStats.Stats record)
    {
        m_goldRushEmitter = Shark.Attach(ParticleManager.ID.goldStars);
        if (m_goldRushEmitter) m_goldRushEmitter.Transform.Forward = -Transform.Right;
        m_goldRushPointsBarrier = record.goldRushPointsBarrier;
        // Overwrites the duration, so what Gear adds to it has to come later.
        GoldRushDuration = record.goldRushDuration;
        m_goldRushPointsMultiplier = record.goldRushPointsMultiplier;
        SpeedMultiplier = record.goldRushSpeedMultiplier;
        Object.GetAllInChildren(powers, inactiveToo: true);
        // SwitchPower relies on this order to stop early. The sort isn't stable: powers with equal
        // orders may come in either sequence.
        powers.Sort(static (a, b) => a.RushOrder - b.RushOrder);
        Shark.Holds.AllReleased += () => isPowerCut = IsGoldRush;
    }

    /// <summary>Points scored until the unlocking don't fill the gold-rush meter.</summary>
    public void LockGoldRushPoints() => m_goldRushLockedRelativePoints = GameLogic.playerScore - m_goldRushBasePoints;
    /// <summary>
    /// With a base of 1000, locking at 4000 stores 3000; unlocking at 9000 moves the base to 6000,
    /// and the progress is 3000 again.
    /// </summary>
    public void UnlockGoldRushPoints() => m_goldRushBasePoints = GameLogic.playerScore - m_goldRushLockedRelativePoints;

    internal void Tick()
    {
        // An open portal halts the timer of the rush as well as the meter.
        if (PortalController.IsOpen) return;
        if (IsGoldRush) GoOn();
        else
        {
            // The cast comes before the division, which would otherwise drop the fraction.
            m_goldRushMeterValue = (float)(GameLogic.playerScore - m_goldRushBasePoints) / m_goldRushPointsBarrier;
            if (m_goldRushMeterValue >= 1 && !Shark.isDead) Begin();   // its powers would cover the clip of the death
        }
        if (UIHudManager.Instance) UIHudManager.Instance.SetGoldRushFill(m_goldRushMeterValue);
    }

    void Begin()
    {
        // Set before the powers and the listeners are called, so that they find the rush already
        // on.
        IsGoldRush = true;
        GoldRushTimer = 0;
        GoldRushNumberThisSession++;
        m_goldRushMeterValue = 1;
        VelkAnalytics.Run.m_nbGoldRushDone++;
        SwitchPower(true);
        Show(true);
        MissionEventManager.FirePlayerGoldRush();
        Began?.Invoke();
    }

    void GoOn()
    {
        PlayMusic();
        Shark.Ailments.StopPoisoning(invincible: false);
        GoldRushTimer += Clock.Delta;
        // Before the check of the end, because End leaves the fill of the next meter in this
        // field.
        m_goldRushMeterValue = 1;
        if (GoldRushTimer > GoldRushDuration || Shark.isDead)
        {
            End();
            return;
        }
        // SwitchPower clears isPowerCut, so this happens once for each cut.
        if (isPowerCut && Shark.SharkCanMove && !Shark.Holds.Carried.IsOn) SwitchPower(true);   // it has arrived in another area
        Signals.Show($"X{App.ms_killManager.TheBonusMultiplierManager.CurrentPointsMultiplier * m_goldRushPointsMultiplier}",
            Signals.Tone.multiplier, ScreenMessage.EPresetStyle.Multiplier);
    }

    /// <summary>The run is over before it is.</summary>
    internal void Stop()
    {
        if (IsGoldRush) End();
    }

    /// <summary>The next meter starts a little fuller than the last one.</summary>
    void End()
    {
        IsGoldRush = false;
        SwitchPower(false);
        GoldRushTimer = 0;
        var stats = App.ms_sharkStats;
        // With a step of 0.1 and a cap of 0.25, successive rushes leave 0.1, 0.2 and then 0.25.
        m_goldRushMeterValue = m_goldRushStartMeter = MathF.Min(m_goldRushStartMeter + stats.m_goldRushStartMeterAdd, stats.m_goldRushStartMeterCap);
        // Puts the base below the present score: at 50000 points, a start of 0.1 and a barrier of
        // 10000 give 49000, and the next Tick reads 0.1. Points from the rush itself are thereby
        // left out.
        m_goldRushBasePoints = GameLogic.playerScore - (int)(m_goldRushStartMeter * m_goldRushPointsBarrier);
        Signals.Silence(Signals.JingleSource);
        Show(false);
        Ended?.Invoke();
    }

    void SwitchPower(bool on)
    {
        isPowerCut = false;
        var slot = Shark.Powers.m_goldRushAbility;
        foreach (var power in powers)
        {
            if (slot && power.RushOrder > OrderOfSlot) break;
            // The first power to answer true keeps the later ones and the slot from being asked.
            if (on ? power.StartRush() : power.EndRush()) return;
        }
        if (!slot) return;
        if (on) slot.OnActivateAbility();
        else slot.SetAbility(false);
    }

    void Show(bool on)
    {
        if (m_goldRushEmitter) m_goldRushEmitter.SetPaused(!on);
        if (UIHudManager.Instance) UIHudManager.Instance.SetPointsLabelBigFlashing(on);
        var messages = UIHudManager.ScreenMessage;
        if (!messages) return;
        if (!on) messages.HideBigGoldRush();
        else if (m_isInvencibleGhost) messages.ShowBigGoldRush(Localization.Get("IG_TEXTPULSE_GHOULRUSH"), messages.m_ghoulRushMaterial);
        else messages.ShowBigGoldRush(Localization.Get(Shark.IsWolf ? "IG_TEXTPULSE_MOONRUSH" : "IG_TEXTPULSE_GOLDRUSH"), messages.m_multiplierMaterial);
    }

    void PlayMusic()
    {
        // Chosen anew in each call from GoOn, so the track follows a change of area during the
        // rush.
        var isArctic = AreaTransitionManager.Instance is { currentArea: AreaTransitionManager.Area.Arctic };
        if (m_isInvencibleGhost) Signals.PlayFrom(Signals.JingleSource, SoundPlayer.SoundEffect.sfx_ghoulRushMusic, time: 6);
        else Signals.PlayFrom(Signals.JingleSource, isArctic ? SoundPlayer.SoundEffect.sfx_GoldRushMusicArctic : SoundPlayer.SoundEffect.sfx_GoldRushMusic);
    }
}
