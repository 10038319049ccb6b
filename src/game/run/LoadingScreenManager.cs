/*
 * Runs the loading screen from two sides. OnCreate picks the tips that may appear, shows the first
 * one and fills in the records; OnUpdate then changes tip and loading text on two separate timers.
 * Whoever loads the run reports through SetLoadingInfo and OnLoadingComplete. PlayerIsReady is set
 * by completion or by the button, and nothing here takes it back.
 */
namespace Brinefang;

/// <summary>Covers the loading of a run with tips, records and a bar. The game stands still meanwhile, so all runs on real time.</summary>
public partial class LoadingScreenManager : Component
{
    const int Dots = 3;   // the loading text ends in so many, and they come one by one

    public RichLabel m_highScoreValue = null!;
    public RichLabel m_survivalValue = null!;
    public RichLabel m_loadingLabel = null!;
    public Slider m_loadingBar = null!;

    /// <summary>What is being loaded, for developers.</summary>
    public RichLabel? m_debugLabel;

    /// <summary>For screens that wait for the player at the end.</summary>
    public SceneObject? m_nextButton;

    public SceneObject[] m_tips = [];
    public SceneObject[] m_ggjTips = [], m_rescueTips = [];
    public SceneObject[] m_TidewellTips = [];
    public SceneObject? m_BPTip;
    public float m_tipCycleTime = 3;
    public float m_loadingTextChange = 0.1f;

    /// <summary>
    /// Filled once in OnCreate, so a tip's disabler is asked only then.
    /// </summary>
    readonly List<SceneObject> m_finalTips = [];
    readonly string[] m_loadingText = new string[Dots + 1];
    SceneObject? shownTip;
    float m_currentTipCycle, m_loadingTextTime;
    int m_loadingIndex;

    /// <summary>Absent unless a run is loading.</summary>
    [PerSession] public static partial LoadingScreenManager Instance { get; private set; }

    /// <summary>The run may start.</summary>
    public bool PlayerIsReady { get; private set; }

    public void SetLoadingInfo(string info, float fillAmount)
    {
        if (m_debugLabel) m_debugLabel.Text = info;
        m_loadingBar.Value = fillAmount;
    }

    public void OnLoadingComplete()
    {
        m_loadingBar.Value = 1;
        PlayerIsReady = true;
    }

    public void OnButtoNextPressed() => PlayerIsReady = true;

    protected override void OnCreate()
    {
        Instance = this;
        ChooseTips();
        GetNextTip(firstTip: true);
        var records = King._Instance._GameStats;
        m_highScoreValue.Text = Texts.Number(records.GetStat(GameStats.StatsType.highestScore));
        m_survivalValue.Text = VelkUtilities.FormatSeconds(records.GetStat(GameStats.StatsType.bestSurvivalTime));
        if (m_debugLabel) m_debugLabel.Object.SetActive(Debug.isDebugBuild);
        if (m_nextButton) m_nextButton.SetActive(false);
        MakeLoadingText();
    }

    protected override void OnUpdate()
    {
        // The tips come first, because the return below skips the rest of most frames.
        if (HasPassed(ref m_currentTipCycle, m_tipCycleTime)) GetNextTip(firstTip: false);
        if (!HasPassed(ref m_loadingTextTime, m_loadingTextChange)) return;
        m_loadingIndex = (m_loadingIndex + 1) % m_loadingText.Length;
        m_loadingLabel.Text = m_loadingText[m_loadingIndex];
    }

    /// <summary>
    /// Starts again from zero and drops the excess: with a limit of 0.1 and frames of 0.04 it fires
    /// at 0.12, and the next wait is again three frames.
    /// </summary>
    static bool HasPassed(ref float time, float limit)
    {
        time += Clock.RealDelta;
        if (time < limit) return false;
        time = 0;
        return true;
    }

    void ChooseTips()
    {
        foreach (var tip in m_tips)
        {
            // All are hidden first, so that Show has only one tip to switch off later.
            tip.SetActive(false);
            if (tip.Get<TipDisabler>() is not { } disabler || !disabler.ShouldDisableTip()) m_finalTips.Add(tip);
        }
    }

    void GetNextTip(bool firstTip)
    {
        // A run kind's own tips win each time, even an empty list, which shows nothing new; only
        // null leads on to the others.
        if (RunKind.Now.TipsOf(this) is { } tips) ShowRandom(tips);
        else if (firstTip && m_BPTip && BattlePassManager.Instance.IsActive()) Show(m_BPTip);
        else ShowRandom(m_finalTips);
    }

    /// <summary>Another one than before, where there is a choice.</summary>
    void ShowRandom(IReadOnlyList<SceneObject> tips)
    {
        if (tips.Count == 0) return;
        // Draws again until the tip differs; with a single tip that would never end, hence the
        // check of the count.
        var next = tips[Rng.Range(0, tips.Count)];
        while (tips.Count > 1 && next == shownTip) next = tips[Rng.Range(0, tips.Count)];
        Show(next);
    }

    void Show(SceneObject tip)
    {
        // Hiding must come first: a lone tip follows itself, and the other order would leave it
        // hidden.
        if (shownTip) shownTip.SetActive(false);
        shownTip = tip;
        tip.SetActive(true);
    }

    void MakeLoadingText()
    {
        var whole = Localization.Get("LOADING_LOADING");
        // For "Loading..." with its 10 characters the lengths are 7, 8, 9 and 10. Max keeps a text
        // shorter than three characters from giving a negative length.
        for (var i = 0; i < m_loadingText.Length; i++) m_loadingText[i] = whole[..Math.Max(whole.Length - Dots + i, 0)];
        m_loadingLabel.Text = m_loadingText[0];
    }
}
