/*
 * Shows either the progress of the current chapter or a mission text, by switching between two
 * boxes. From its creation it listens for two messages: one redraws the bar from the manager's
 * numbers, the other puts a mission in its place until the next redraw. Once the chapter index
 * reaches the number of chapters, a redraw destroys the bar's object.
 */
using static Brinefang.GameTriggersManager;

namespace Brinefang;

/// <summary>The bar of the game event. While something is to be found or led home, that stands there instead.</summary>
public sealed partial class HUD_GGJ2023_FillBar : Component, IGameTriggerListener
{
    public SceneObject m_barBox = null!, m_missionBox = null!;
    public Slider m_fill = null!;
    public RichLabel m_amount = null!, m_missionText = null!;
    public Image m_icon = null!, m_missionImage = null!;
    public TweenAnimation m_recycleTween = null!, m_missionPulse = null!;

    /// <summary>Who is to be found in each chapter.</summary>
    public Sprite[] m_targetSprites = [];
    public Sprite m_homeIcon = null!;

    static GameEventManager Event => GameEventManager.Instance;

    /// <summary>Absent outside runs of the event, and once all is done.</summary>
    [PerSession] public static partial HUD_GGJ2023_FillBar Instance { get; private set; }

    protected override void OnCreate()
    {
        Instance = this;
        AddListener(EVENT_UPDATE_GAME_EVENT_UI, this);
        AddListener(EVENT_SHOWMISSION_TEXT, this);
        ShowProgressBar();
    }

    protected override void OnDestroy()
    {
        RemoveListener(EVENT_UPDATE_GAME_EVENT_UI, this);
        RemoveListener(EVENT_SHOWMISSION_TEXT, this);
    }

    /// <summary>
    /// An index beyond the sprites gives null instead of an exception.
    /// </summary>
    public Sprite? GetCurrentSprite() => m_targetSprites.ElementAtOrDefault(Event.mSegmentIndex);

    public void OnBroadcastMessage(string eventName, object? data)
    {
        // Mission data must be a list that starts with two strings, the key of the text and the
        // key of the name to put in it, as GameActionShowMission sends them. Other data is
        // ignored.
        if (eventName == EVENT_UPDATE_GAME_EVENT_UI) ShowProgressBar();
        else if (data is IReadOnlyList<object?> and [string text, string who, ..]) ShowMission(Localization.Format(text, Localization.Get(who)));
    }

    void ShowProgressBar()
    {
        if (Event.mSegmentIndex >= Event.Rules.EventPointsSegmentsGoal)
        {
            Destroy(Object);
            return;
        }
        m_barBox.SetActive(true);
        m_missionBox.SetActive(false);
        m_fill.Value = Event.GetBarProgress();
        var (points, goal) = (Event.TotalEventPointsCollected, Event.Rules.EventPointsPerSegment);
        // With 4 chapters of 250 points, 600 collected and chapter index 2, this shows 600/1000
        // for the whole goal, or 600 - 2 * 250 = 100, so 100/250, for the chapter.
        m_amount.Text = Event.Rules.UseSegmentedFillBar ? $"{Texts.Number(points)}/{Texts.Number(Event.Rules.TotalEventPointsToCollect)}"
            : $"{Texts.Number(points - Event.mSegmentIndex * goal)}/{Texts.Number(goal)}";
        m_icon.Sprite = GetCurrentSprite();
    }

    public void ShowMission(string text)
    {
        m_barBox.SetActive(false);
        m_missionBox.SetActive(true);
        m_missionImage.Sprite = GetCurrentSprite();
        m_missionText.Text = text;
        m_missionPulse.Play();
    }

    public void StartBlinkRecycle()
    {
        // Prizes in quick succession let the running blink finish instead of starting it over.
        if (!m_recycleTween.Playing) m_recycleTween.Play();
    }
}
