/*
 * Shows heads in groups by star count, with an arrow at each end that disappears when there is
 * nothing further that way. ShowByStars builds the groups and Label names them, so both must count
 * stars down from HeadCatalogue.Stars. Subclasses supply only Fill, which draws one item into its
 * cell.
 */
namespace Brinefang;

/// <summary>A list of heads, with arrows at its edges.</summary>
public abstract class HeadList<TCell, TItem> : ColumnList<TCell, TItem> where TCell : Component
{
    public SceneObject m_arrowLeft = null!, m_arrowRight = null!;

    protected override bool IsCentred => true;

    protected override void OnCreate()
    {
        m_arrowLeft.Get<Button>()!.Clicked += OnButton_PreviousCategory;
        m_arrowRight.Get<Button>()!.Clicked += OnButton_NextCategory;
        foreach (var arrow in (SceneObject[])[m_arrowLeft, m_arrowRight])
            arrow.Get<Button>()!.Clicked += static () => VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.itemsshop_arrow, null);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        m_arrowLeft.SetActive(!IsAtStart);
        m_arrowRight.SetActive(!IsAtEnd);
    }

    /// <summary>The most stars first.</summary>
    public void ShowByStars(IEnumerable<TItem> items, Func<TItem, CameraHeadConfig> headOf)
    {
        var groups = items.ToLookup(item => headOf(item).m_starNum);
        // Group 0 holds heads with HeadCatalogue.Stars stars and the last group those with none. A
        // star count nobody has still gives an empty array, which keeps group numbers in step with
        // Label.
        Show([.. Enumerable.Range(0, HeadCatalogue.Stars + 1).Select(group => groups[HeadCatalogue.Stars - group].ToArray())]);
    }

    protected override void Label(SceneObject bookmark, int group) =>
        bookmark.GetInChildren<Label>()!.Text = HeadView.Stars(HeadCatalogue.Stars - group);
}

/// <summary>A page of the album.</summary>
public sealed class HeadAlbum : HeadList<RixMI_CameraHead_HeadItem, CameraHeadNumAdLevel>
{
    protected override void Fill(RixMI_CameraHead_HeadItem cell, CameraHeadNumAdLevel item) => cell.Init(item);
}
