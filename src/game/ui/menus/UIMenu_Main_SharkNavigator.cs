namespace Brinefang;

/// <summary>The bar with a small picture of each shark: click one, or drag along it and see the whole row swim by.</summary>
public class UIMenu_Main_SharkNavigator : Component, IDragBegin, IDrag, IDragEnd
{
    const float Room = 1840, WidestPitch = 68;   // units, the second one from one slot to the next
    const float m_baseTweenDuration = 0.3f;

    public ISharkRow m_menuMain = null!;
    public SceneObject m_bluePrefab = null!, m_blueAnchor = null!;

    /// <summary>The frame around the shark in view.</summary>
    public UiRect m_selector = null!;

    readonly List<SharkNavigatorSlot> m_sharkSlots = [];
    Tween? moving;
    Task? loading;
    float dragged;   // the place in the row, with fractions

    static SharksCarouselManager Carousel => SharksCarouselManager.Instance!;

    /// <summary>Takes over what has changed in the row, too.</summary>
    public void SetShark(SharkType shark)
    {
        RepaintSharks();
        moving?.Kill();
        var index = Carousel.GetSharkIndex(shark);
        moving = Tween.To(m_selector, () => m_selector.AnchoredPosition, place => m_selector.AnchoredPosition = place, PlaceOf(index), m_baseTweenDuration)
            .OnComplete(m_sharkSlots[index].SetVisited);
    }

    void RepaintSharks()
    {
        while (m_sharkSlots.Count < Carousel.GetSharksCount()) m_sharkSlots.Add(m_bluePrefab.Instantiate(m_blueAnchor).Get<SharkNavigatorSlot>()!);
        for (var i = 0; i < m_sharkSlots.Count; i++)
        {
            var shark = Carousel.GetSharkType(i);
            m_sharkSlots[i].Object.SetActive(shark != SharkType.none);
            if (shark == SharkType.none) continue;
            m_sharkSlots[i].Setup(shark);
            m_sharkSlots[i].Get<UiRect>()!.AnchoredPosition = PlaceOf(i);
        }
        if (loading is null or { IsCompleted: true }) loading = LoadIcons();
    }

    /// <summary>One after another.</summary>
    async Task LoadIcons()
    {
        while (this && m_sharkSlots.Find(static slot => slot.NeedsIcon) is var next && next) await next.LoadIcon();
    }

    static float Pitch => Math.Min(WidestPitch, Room / Carousel.GetSharksCount());
    static float Middle => (Carousel.GetSharksCount() - 1) / 2f;
    static Vector2 PlaceOf(float index) => new((index - Middle) * Pitch, 0);

    public void OnSlot_Clicked(SharkNavigatorSlot slot)
    {
        if (m_menuMain.IsMenuTouchBlocked()) return;
        VelkAnalytics.ReportUIButtonClick(slot.m_evolveMark.ActiveSelf
            ? VelkAnalytics.EUIButton.Evolve_Carousel : VelkAnalytics.EUIButton.discount_carouselbutton);
        m_menuMain.OnTryScrollToShark(slot.m_sharkType);
    }

    public void OnDragBegin(PointerEvent e)
    {
        if (m_menuMain.SharkDragEnabled) Carousel.CameraMoveOut();
    }

    public void OnDrag(PointerEvent e)
    {
        if (!m_menuMain.SharkDragEnabled) return;
        moving?.Kill();
        dragged = Math.Clamp(e.LocalPoint(Get<UiRect>()!, e.Position).X / Pitch + Middle, 0, 2 * Middle);
        m_selector.AnchoredPosition = PlaceOf(dragged);
        Carousel.DragSharkSelector(dragged);
    }

    public void OnDragEnd(PointerEvent e)
    {
        if (!m_menuMain.SharkDragEnabled) return;
        OnDrag(e);   // the row may not have listened before
        VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.carousel_drag);
        var nearest = Carousel.GetSharkType((int)MathF.Round(dragged));
        m_menuMain.OnTryScrollToShark(nearest);
        Carousel.ScrollToShark(nearest);   // back to it, if it is the same as before
    }
}
