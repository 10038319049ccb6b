using System.Collections;
using Area = Brinefang.AreaTransitionManager.Area;
using DayPeriod = Brinefang.NightDayEffect.Environment.DayPeriod;
using DayState = Brinefang.NightDayEffect.Environment.DayState;

namespace Brinefang;

/// <summary>
/// Gives the current area its time of day. It begins with the hour of the device's clock; each period lasts its time and then
/// turns into the next one.
/// </summary>
public partial class NightDayEffect : Component
{
    const float ChanceOfNoText = 0.4f, ChanceOfFirstText = 0.3f;
    const float DarknessSeconds = 0.5f;

    public Environment[] m_environments = [];

    /// <summary>Its first period is the look of darkness.</summary>
    public Environment? m_darknessEnvironment;
    public FogController m_fogController = null!;

    /// <summary>The pieces of the water's surface; the object "Water" when none is named.</summary>
    public MeshRenderer[] m_waterEffect = [];

    /// <summary>Seconds from one period to the next.</summary>
    public float m_transitionDuration = 5;

    private protected int m_currentPeriodIndex, m_nextPeriodIndex;
    private protected DayPeriod m_currentDayPeriod, m_nextDayPeriod;
    private protected float m_timer;
    private protected bool m_isEnabled, m_inTransition;
    private protected readonly SkyAndWater looks = new();
    Environment m_currentEnvironment = new();
    bool m_isDarkness;
    DayPeriod m_from, m_to;

    /// <summary>Shared by all blends: whoever starts one sets it.</summary>
    float m_transitionCurrenTime;
    float m_maxTime;
    Action? m_callback;

    /// <summary>The change to the next period, while it runs.</summary>
    Routine? periodicTransition;

    /// <summary>Absent in places without a day.</summary>
    [PerSession] public static partial NightDayEffect? Instance { get; private set; }

    /// <summary>After every change of the time of day and of the area.</summary>
    public event DelegatePhaseDayChanged? OnPhaseDayChanged;

    public DayState DayPhase() => m_currentDayPeriod.m_dayState;
    public bool IsNight() => DayPhase() == DayState.Night;

    protected override void OnCreate()
    {
        Instance = this;
        ChooseEnvironment(Area.MainMap);
        looks.Fog = m_fogController.GetAreaFogInfos(Area.MainMap);
        ChoosePeriodsByClock();
    }

    protected override void OnStart()
    {
        if (m_waterEffect.Length == 0 && Scenes.Find("Water") is { } surface) m_waterEffect = [.. surface.GetAll<MeshRenderer>()];
        looks.Surface = m_waterEffect;
        SetupMaterials();
        AreaTransitionManager.AreaChanged += HandleCurrentAreaChanged;
    }

    protected override void OnDestroy() => AreaTransitionManager.AreaChanged -= HandleCurrentAreaChanged;

    protected override void OnLateUpdate()
    {
        if (StandsStill()) return;
        m_timer += Clock.Delta;
        if (m_timer >= m_currentDayPeriod.m_duration) BeginNextPeriod();
    }

    // Which period it is: by the clock when an area is entered, one after the other from then on

    static bool StandsStillIn(Area area) => area is Area.VolcanoIsland or Area.Titanic;

    bool StandsStill() => IsHeld || m_isDarkness || m_inTransition || StandsStillIn(m_currentEnvironment.m_area);

    private protected bool IsHeld =>
        App.paused || !m_isEnabled || (GameLogic.ms_player && GameLogic.ms_player.IsWolf && GameLogic.ms_player.GoldRush.IsGoldRush);

    /// <summary>Areas without a day keep the looks of the last one.</summary>
    private protected void ChooseEnvironment(Area area)
    {
        var found = Array.Find(m_environments, one => one.m_area == area);
        m_isEnabled = found is not null;
        if (found is null) return;
        m_currentEnvironment = found;
        if (found.m_backgroundMaterial is { } material) looks.Sky = material;
        else FindSkyMaterial();
    }

    /// <summary>Where the environment doesn't say which one it is.</summary>
    public void FindSkyMaterial()
    {
        if (SkyAndWater.FindSky(m_currentEnvironment.m_skyPlaneName) is { } sky) m_currentEnvironment.m_backgroundMaterial = looks.Sky = sky;
    }

    void ChoosePeriodsByClock()
    {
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
        m_nextPeriodIndex = (m_currentPeriodIndex + 1) % Periods.Length;
        (m_currentDayPeriod, m_nextDayPeriod) = (Periods[m_currentPeriodIndex], Periods[m_nextPeriodIndex]);
        m_currentDayPeriod.m_look.PaintAhead();
        m_nextDayPeriod.m_look.PaintAhead();
    }

    void BeginNextPeriod()
    {
        m_timer = 0;
        m_inTransition = true;
        m_transitionCurrenTime = 0;
        periodicTransition = Run(Turn(m_currentDayPeriod, m_nextDayPeriod, m_transitionDuration, FinishPeriod));
    }

    private protected void FinishPeriod()
    {
        m_currentPeriodIndex = m_nextPeriodIndex;
        TakePeriods();
        if (DayPhase() == DayState.Sunrise) Play(SoundPlayer.SoundEffect.sfx_nightday_birds);
        else if (!IsNight()) { }
        else if (GameLogic.ms_player && GameLogic.ms_player.SharkType == SharkType.wereshark) AnnounceWolf(Util.Rand01());
        else Play(SoundPlayer.SoundEffect.sfx_nightday_owl);
        m_inTransition = false;
        OnPhaseDayChanged?.Invoke(DayPhase());
    }

    /// <summary>As loud in all of the sea: it is no animal of one place.</summary>
    static void Play(SoundPlayer.SoundEffect sound) => Signals.PlayAt(Vector3.Zero, sound);

    static void AnnounceWolf(float chance)
    {
        if (chance <= ChanceOfNoText) return;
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
        EndPeriodicTransition();   // it would paint the new area in the colours of the old one
        ChooseEnvironment(area);
        ChoosePeriodsByClock();
        TakeFogOf(area);
        SetupMaterials();
        CheckIsDarkness();   // it comes along
    }

    private protected void TakeFogOf(Area area) => looks.Fog = m_fogController.GetAreaFogInfos(area == Area.CrabCave ? Area.MainMap : area);

    // From one to the next

    DayPeriod DarkPeriod => m_darknessEnvironment!.m_dayPeriods[0];

    void SetupMaterials() => looks.Show(m_currentDayPeriod, m_nextDayPeriod, 0);

    /// <summary>Some powers bring the night with them.</summary>
    public void ChangeToDarkness(bool value)
    {
        if (EndPeriodicTransition() && m_callback is { } finish)
        {
            m_callback = null;
            finish();
        }
        m_isDarkness = value;
        m_transitionCurrenTime = 0;
        Run(value ? Turn(m_currentDayPeriod, DarkPeriod, DarknessSeconds) : Turn(DarkPeriod, m_currentDayPeriod, DarknessSeconds));
    }

    public void CheckIsDarkness()
    {
        if (m_isDarkness) ShowAtOnce(m_currentDayPeriod, DarkPeriod);
    }

    void ShowAtOnce(in DayPeriod from, in DayPeriod to)
    {
        m_transitionCurrenTime = DarknessSeconds;
        Run(Turn(from, to, DarknessSeconds));
    }

    /// <summary>False when none runs.</summary>
    bool EndPeriodicTransition()
    {
        if (periodicTransition is not { Done: false }) return false;
        Stop(periodicTransition);
        m_transitionCurrenTime = m_maxTime;
        UpdateBlend();
        m_inTransition = false;
        return true;
    }

    IEnumerator Turn(DayPeriod from, DayPeriod to, float seconds, Action? finished = null)
    {
        (m_from, m_to, m_maxTime, m_callback) = (from, to, seconds, finished);
        looks.ShowTextures(from, to, 0);
        while (m_transitionCurrenTime <= seconds)
        {
            m_transitionCurrenTime += Clock.Delta;
            UpdateBlend();
            yield return null;
        }
        finished?.Invoke();
    }

    void UpdateBlend() => looks.Show(m_from, m_to, Math.Clamp(m_transitionCurrenTime / m_maxTime, 0, 1));
}
