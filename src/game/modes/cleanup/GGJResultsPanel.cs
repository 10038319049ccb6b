namespace Brinefang;

/// <summary>After a clean-up run: how much of all garbage is gone, with that of the run counted last.</summary>
public sealed class GGJResultsPanel : Component
{
    const float SecondsToSlide = 1, SecondsPerPiece = 0.1f, LongestCount = 2;

    public RichLabel m_amount = null!;
    public Slider m_fillRect = null!;

    /// <summary>Height at which it comes to rest, and from how far below it slides in.</summary>
    public float m_restsAt = 130, m_slide = 400;

    static GGJManager Event => GGJManager.Instance;

    static float SecondsToCount => Math.Min(Event.GarbageCollectedCurrentRun * SecondsPerPiece, LongestCount);
    public float Seconds => SecondsToSlide + SecondsToCount;

    /// <summary>It slides in first, then the bar counts.</summary>
    public void Show(float way)
    {
        Object.SetActive(way > 0);
        var seconds = way * Seconds;
        var place = Get<UiRect>()!;
        place.AnchoredPosition = place.AnchoredPosition with { Y = m_restsAt - m_slide * (1 - Math.Min(seconds / SecondsToSlide, 1)) };
        var share = way == 1 || SecondsToCount == 0 ? 1 : Math.Max(seconds - SecondsToSlide, 0) / SecondsToCount;
        var (all, counted) = (Event.Rewards.GarbageForAll, (int)(Event.GarbageCollectedCurrentRun * share));
        m_fillRect.Value = Math.Min((float)(Event.TotalGarbageCollected - Event.GarbageCollectedCurrentRun + counted) / Math.Max(all, 1), 1);
        m_amount.Text = Event.Rewards.ProgressText;
    }
}
