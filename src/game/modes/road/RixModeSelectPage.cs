namespace Brinefang;

/// <summary>The three tabs of the season menu: cleaning up, the challenges of the invaders, and their road of rewards.</summary>
public sealed class RixModeSelectPage : Component
{
    public enum Page { CleanUp, Challenges, Road }

    const string Hint = "InvaderModeHint";

    public ModeTab m_left = null!, m_center = null!, m_right = null!;

    /// <summary>A star at the road of rewards, until the player has taken all that it gives at once.</summary>
    public SceneObject m_new = null!;

    /// <summary>The next visit begins where the last one ended.</summary>
    static readonly PerSession<Page> index = new(static () => Page.Challenges);

    public event Action<Page>? Chosen;

    public Page Shown => index.Value;
    public ModeTab ShownTab => Shown switch { Page.CleanUp => m_left, Page.Road => m_right, _ => m_center };

    /// <summary>Without it, the other two move together.</summary>
    public void Begin(bool hasCleanUp)
    {
        if (!Preferences.Has(Hint)) Preferences.Set(Hint, 1);
        m_left.Object.SetActive(hasCleanUp);
        Show(hasCleanUp || Shown != Page.CleanUp ? Shown : Page.Challenges);
    }

    public void OnBtnLeftClick() => Choose(Page.CleanUp);
    public void OnBtnCenterClick() => Choose(Page.Challenges);
    public void OnBtnRightClick() => Choose(Page.Road);

    void Choose(Page page)
    {
        if (!King.ShouldIgnoreButtonClick()) Show(page);
    }

    public void Show(Page page)
    {
        index.Value = page;
        m_left.IsChosen = page == Page.CleanUp;
        m_center.IsChosen = page == Page.Challenges;
        m_right.IsChosen = page == Page.Road;
        Chosen?.Invoke(page);
        m_new.SetActive(Preferences.GetInt(Hint, 0) > 0);
    }

    public static void ForgetHint() => Preferences.Set(Hint, 0);
}

/// <summary>One of them, with the time that it has left and a mark while something can be taken.</summary>
public sealed class ModeTab : Component
{
    public Image m_frame = null!;
    public Sprite m_chosen = null!, m_other = null!;
    public RichLabel m_time = null!;
    public CountBadge m_waiting = null!;

    public bool IsChosen { set => m_frame.Sprite = value ? m_chosen : m_other; }

    public void Tell(string time, int waiting)
    {
        m_time.Text = time;
        m_waiting.Show(waiting);
    }
}
