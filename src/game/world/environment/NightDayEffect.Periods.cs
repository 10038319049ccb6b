
/*
 * Steps the current area through the periods of its day. Entering an area picks the period from
 * the clock's hour; from then on BeginNextPeriod blends into the next one, and its callback
 * FinishPeriod moves the index on and tells the listeners. Both ways go through TakePeriods, which
 * keeps the two indices and the two copied periods in step.
 */
using Area = Brinefang.AreaTransitionManager.Area;
using DayPeriod = Brinefang.NightDayEffect.Environment.DayPeriod;
using DayState = Brinefang.NightDayEffect.Environment.DayState;

namespace Brinefang;
// Which period it is: by the clock when an area is entered, one after the other from then on.
public partial class NightDayEffect
{
    const float ChanceOfNoText = 0.4f, ChanceOfFirstText = 0.3f;

    static bool StandsStillIn(Area area) => area is Area.VolcanoIsland or Area.Titanic;

    bool StandsStill() => IsHeld || m_isDarkness || m_inTransition || StandsStillIn(m_currentEnvironment.m_area);

    private protected bool IsHeld => App.paused || !m_isEnabled || (GameLogic.ms_player && GameLogic.ms_player.IsWolf && GameLogic.ms_player.GoldRush.IsGoldRush);

    /// <summary>Areas without a day keep the looks of the last one.</summary>
    private protected void ChooseEnvironment(Area area)
    {
        var found = Array.Find(m_environments, one => one.m_area == area);
        // Without a match only this flag changes: IsHeld turns true, and the last environment
        // stays so that Periods still has something to give.
        m_isEnabled = found is not null;
        if (found is null) return;
        m_currentEnvironment = found;
        if (found.m_backgroundMaterial is { } material) m_backgroundMaterial = material;
        else FindSkyMaterial();
    }

    void ChoosePeriodsByClock()
    {
        // Hours 20 to 5 give 3, 6 and 7 give 0, 8 to 17 give 1, 18 and 19 give 2. A day of one
        // period has only index 0.
        m_currentPeriodIndex = Periods.Length == 1 ? 0 : Clock.Now.Hour switch
        {
            < 6 or >= 20 => 3,
            < 8 => 0,
            < 18 => 1,
            _ => 2,
        };
        TakePeriods();
    }

    private protected DayPeriod[] Periods => m_currentEnvironment.m_dayPeriods;

    private protected void TakePeriods()
    {
        m_currentPeriodIndex %= Periods.Length;   // the areas' days differ in length
        // The last period wraps to the first: of four, 3 is followed by 0. A single period follows
        // itself. An empty day would already have thrown at the modulo.
        m_nextPeriodIndex = (m_currentPeriodIndex + 1) % Periods.Length;
        (m_currentDayPeriod, m_nextDayPeriod) = (Periods[m_currentPeriodIndex], Periods[m_nextPeriodIndex]);
    }

    void BeginNextPeriod()
    {
        m_timer = 0;
        m_inTransition = true;
        // Turn counts on from this value, so without the reset the blend would begin partway or at
        // its end.
        m_transitionCurrenTime = 0;
        periodicTransition = Run(Turn(m_currentDayPeriod, m_nextDayPeriod, m_transitionDuration, FinishPeriod));
    }

    private protected void FinishPeriod()
    {
        m_currentPeriodIndex = m_nextPeriodIndex;
        // Must come before DayPhase and IsNight, which read m_currentDayPeriod.
        TakePeriods();
        if (DayPhase() == DayState.Sunrise) Play(SoundPlayer.SoundEffect.sfx_nightday_birds);
        else if (!IsNight()) { }
        else if (GameLogic.ms_player && GameLogic.ms_player.SharkType == SharkType.wereshark) AnnounceWolf(Util.Rand01());
        else Play(SoundPlayer.SoundEffect.sfx_nightday_owl);
        m_inTransition = false;
        OnPhaseDayChanged?.Invoke(DayPhase());
    }

    void Play(SoundPlayer.SoundEffect sound)
    {
        Signals.PlayFrom(m_audioSource, sound);
    }

    static void AnnounceWolf(float chance)
    {
        if (chance <= ChanceOfNoText) return;
        // Of what is left above 0.4, the part below about 0.7 takes the first text: 0.5 gives the
        // first, 0.9 the second.
        var text = chance < ChanceOfNoText + ChanceOfFirstText ? "IG_TEXTPULSE_WERESHARK_SHIFT_SHARKCLIPSE" : "IG_TEXTPULSE_WERESHARK_SHIFT_HOWLOWEEN";
        Signals.Show(Localization.Get(text), Signals.Tone.multiplier, ScreenMessage.EPresetStyle.BigInfo);
    }

    void HandleCurrentAreaChanged(object? sender, Subject<Area>.SubjectChangedEventArgs change)
    {
        var area = change.NewValue;
        Enter(area);
        OnPhaseDayChanged?.Invoke(area switch
        {
            Area.Titanic => DayState.Night,
            Area.VolcanoIsland => DayState.Morning,
            _ => DayPhase(),
        });
    }

    private protected virtual void Enter(Area area)
    {
        if (m_isDarkness) ShowAtOnce(DarkPeriod, m_currentDayPeriod);
        // Ending a blend paints its last colours, so it comes while the old sky and fog are still
        // set. ChooseEnvironment then precedes the choice by clock, because Periods reads
        // m_currentEnvironment.
        if (StandsStillIn(area)) EndPeriodicTransition();
        ChooseEnvironment(area);
        ChoosePeriodsByClock();
        TakeFogOf(area);
        SetupMaterials();
    }

    private protected void TakeFogOf(Area area) => m_fogInfo = m_fogController.GetAreaFogInfos(area == Area.CrabCave ? Area.MainMap : area);
}
