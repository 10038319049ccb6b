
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
    private protected bool m_isEnabled;
    Environment m_currentEnvironment = new();
    FogController.AreaFogInfo? m_fogInfo;
    Material? m_backgroundMaterial;
    SoundSource m_audioSource = null!;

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
        m_fogInfo = m_fogController.GetAreaFogInfos(Area.MainMap);
        ChoosePeriodsByClock();
        m_audioSource = Add<SoundSource>();
    }

    protected override void OnStart()
    {
        if (m_waterEffect.Length == 0 && Scenes.Find("Water") is { } surface) m_waterEffect = [.. surface.GetAll<MeshRenderer>()];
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
}
