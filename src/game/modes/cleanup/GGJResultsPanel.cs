namespace Brinefang;

/// <summary>After a clean-up run: how many good actions are done, with those of the run counted one by one.</summary>
public sealed class GGJResultsPanel : Component
{
    const float SecondsToSlide = 1, SecondsPerAction = 0.1f;

    public RichLabel m_amount = null!;
    public Slider m_fillRect = null!;

    /// <summary>Height at which it comes to rest, and from how far below it slides in.</summary>
    public float m_restsAt = 130, m_slide = 400;

    static GGJManager Event => GGJManager.Instance;

    public float Seconds => SecondsToSlide + Event.GoodActionsDoneCurrentRun * SecondsPerAction;

    /// <summary>It slides in first, then the bar counts.</summary>
    public void Show(float way)
    {
        Object.SetActive(way > 0);
        var seconds = way * Seconds;
        var place = Get<UiRect>()!;
        place.AnchoredPosition = place.AnchoredPosition with { Y = m_restsAt - m_slide * (1 - Math.Min(seconds / SecondsToSlide, 1)) };
        var counted = way == 1 ? Event.GoodActionsDoneCurrentRun : (int)(Math.Max(seconds - SecondsToSlide, 0) / SecondsPerAction);
        m_fillRect.Value = (float)(Event.GoodActionsDone - Event.GoodActionsDoneCurrentRun + counted) / Event.GoodActionsToDo;
        m_amount.Text = $"{Event.GoodActionsDone}/{Event.GoodActionsToDo}";
    }
}
