/*
 * Shows the event's progress during a run and signals when the tide turns. OnStart places one goal
 * mark for each entry of Event.Goals, or hides the bar if the target is already met. After that
 * UpdateGarbage redraws the fill, ticks and text from the numbers in GGJManager, while OnUpdate
 * follows the tide on its own clock.
 */
namespace Brinefang;

/// <summary>The bar of the ocean clean-up event: garbage so far, the rewards on the way, and the turn of the tide.</summary>
public sealed partial class HUD_GGJ_FillBar : Component
{
    const float SecondsOfTide = 4, SecondsOfBlink = 1;

    public Slider m_fill = null!;
    public RichLabel m_amount = null!;
    /// <summary>
    /// Also the place from which HUD_GGJ_Seeds lets its seeds fly.
    /// </summary>
    public TweenAnimation m_recycle = null!;
    public SceneObject m_tideUp = null!, m_tideDown = null!, m_goalPrefab = null!;

    HUD_GGJGoal[] m_goals = [];
    bool m_waterUp = true;
    /// <summary>
    /// Starts as if a blink had just ended, so both signs rest until the tide differs from
    /// m_waterUp.
    /// </summary>
    float m_tideTime = SecondsOfTide;

    static GGJManager Event => GGJManager.Instance;

    /// <summary>Absent outside a clean-up run.</summary>
    [PerSession] public static partial HUD_GGJ_FillBar Instance { get; private set; }

    protected override void OnCreate() => Instance = this;

    protected override void OnStart()
    {
        if (Event.TotalGarbageCollected >= Event.TotalGarbageToCollect)
        {
            Object.SetActive(false);
            return;
        }
        m_goals = [.. Event.Goals.Select(MakeGoal)];
        Show(isNew: false);
    }

    HUD_GGJGoal MakeGoal(int needed)
    {
        var goal = m_goalPrefab.Instantiate(m_fill.Object).Get<HUD_GGJGoal>()!;
        var share = (float)needed / Event.TotalGarbageToCollect;
        // Measured from the middle of the bar: on a width of 400, a goal at a quarter of the
        // target sits at 400 * (0.25 - 0.5) = -100.
        goal.Get<UiRect>()!.AnchoredPosition = new Vector2(m_fill.Rect.Width * (share - 0.5f), 0);
        return goal;
    }

    public void UpdateGarbage() => Show(isNew: true);

    void Show(bool isNew)
    {
        m_fill.Value = Event.GetBarProgress();
        var opened = Event.GoalsReached;
        // Goes over all opened goals each time; SetGivenGGJ skips those already ticked, so only
        // new ones pulse.
        for (var i = 0; i < opened; i++) m_goals[i].SetGivenGGJ(isNew);
        var next = opened < m_goals.Length ? Event.Goals[opened] : Event.TotalGarbageToCollect;
        m_amount.Text = $"{Texts.Number(Event.TotalGarbageCollected)}/{Texts.Number(next)}";
    }

    public void StartBlinkRecycle()
    {
        if (!m_recycle.Playing) m_recycle.Play();
    }

    /// <summary>When the tide turns, its sign blinks.</summary>
    protected override void OnUpdate()
    {
        var rises = App.ms_gameLogic.Tide.WaterUp;
        if (rises != m_waterUp) (m_waterUp, m_tideTime) = (rises, 0);
        else if (m_tideTime >= SecondsOfTide) return;
        var isLit = m_tideTime % SecondsOfBlink < SecondsOfBlink / 2;
        m_tideTime += Clock.Delta;
        // The last step must end dark, because later frames return early and would leave the sign
        // lit.
        if (m_tideTime >= SecondsOfTide) isLit = false;
        m_tideUp.SetActive(isLit && rises);
        m_tideDown.SetActive(isLit && !rises);
    }
}
