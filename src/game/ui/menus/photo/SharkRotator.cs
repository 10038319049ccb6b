namespace Brinefang;

/// <summary>Turns the shark of the menu by a finger or the mouse, and brings it nearer by two fingers or the wheel.</summary>
public sealed class SharkRotator : Component, IDrag, IScroll
{
    const float Turn = 0.25f;          // degrees for each pixel
    const float NotchZoom = 1.1f;

    Vector3 m_rotation;

    static SharksCarouselManager Carousel => SharksCarouselManager.Instance!;

    protected override void OnCreate() => Rotate(Vector3.Zero);

    protected override void OnDestroy()
    {
        if (SharksCarouselManager.Instance is not { } sharks) return;
        sharks.GetMenuShark(sharks.ActiveShark).Posed = null;
        sharks.Zoom = 1;
    }

    public void OnDrag(PointerEvent e)
    {
        if (Input.Touches.Count < 2) Rotate(m_rotation + new Vector3(0, -e.Delta.X, e.Delta.Y) * Turn);
    }

    void Rotate(Vector3 to) => Carousel.GetMenuShark(Carousel.ActiveShark).Posed = m_rotation = to;

    public void OnScroll(PointerEvent e) => Carousel.Zoom *= MathF.Pow(NotchZoom, e.Scroll.Y);

    protected override void OnUpdate()
    {
        if (Input.Touches is not [var one, var other]) return;
        var (before, now) = (Vector2.Distance(one.Position - one.Delta, other.Position - other.Delta), Vector2.Distance(one.Position, other.Position));
        if (before > 0) Carousel.Zoom *= now / before;
    }
}
