namespace Brinefang;

/// <summary>Anywhere on the menu the row of sharks can be dragged, or stepped through with the wheel.</summary>
public class SharksCarouselSwipe : Component, IDrag, IDragEnd, IScroll
{
    public float m_distanceThreshold = 0.06f;   // of the picture's width: a shorter drag leads back

    ISharkRow Menu => Get<ISharkRow>()!;
    bool SharkDragEnabled => Menu.SharkDragEnabled;

    static float Way(PointerEvent e) => (e.Position.X - e.PressPosition.X) / Device.ScreenSize.X;

    public void OnDrag(PointerEvent e)
    {
        if (SharkDragEnabled && SharksCarouselManager.Instance is { } sharks) sharks.Drag(e.Delta.X);
    }

    public void OnDragEnd(PointerEvent e)
    {
        if (!SharkDragEnabled || SharksCarouselManager.Instance is not { } sharks) return;
        var before = sharks.ActiveShark;
        if (MathF.Abs(Way(e)) > m_distanceThreshold) Step(Way(e) > 0);
        if (sharks.ActiveShark == before) sharks.ScrollToShark(before);
    }

    public void OnScroll(PointerEvent e)
    {
        if (SharkDragEnabled && e.Scroll.Y != 0) Step(e.Scroll.Y > 0);
    }

    void Step(bool toPrevious)
    {
        if (toPrevious) Menu.OnButton_LeftArrow();
        else Menu.OnButton_RightArrow();
    }
}
