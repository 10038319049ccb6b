/*
 * Wraps the objects of m_pages as selectable items for the inherited selector; on each change of
 * selection the page before is hidden and the new one shown.
 */
namespace Brinefang;

/// <summary>Shows one of several pages: swipe, or step with the buttons.</summary>
public sealed class PageSelector : UISelectorTemplate<PageSelector.Page>
{
    public sealed class Page(SceneObject content) : IUISelectorItem
    {
        public SceneObject Content => content;
        public bool CanBeSelected() => true;
    }

    public SceneObject[] m_pages = [];

    protected override void OnStart()
    {
        enableEvents = true;
        // Attached before Init, so that a selection made in there is shown, too.
        OnSelectionChanged += static (before, now) =>
        {
            before?.Content.SetActive(false);
            now.Content.SetActive(true);
        };
        Init(Array.ConvertAll(m_pages, static page => new Page(page)));
    }

    public void OnButton_Next() => SelectNextItem();
}
