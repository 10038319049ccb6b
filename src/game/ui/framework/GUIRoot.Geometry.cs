namespace Brinefang;

/// <summary>Places on the screen: safe margins, the window's shape, and what lies under a point.</summary>
public partial class GUIRoot
{
    public Vector3 GetMenuLayerScale() => m_menusLayer.Transform.LocalScale;

    public EAspect GetAspect()
    {
        var rounded = MathF.Round(m_uiCamera.Aspect, 2);
        Log.Info($"Camera apect: {m_uiCamera.Aspect} Rounded Float aspect: {rounded:0.00}");
        return rounded switch
        {
            <= 1.33f => EAspect.Aspect_4_3,
            <= 1.6f => EAspect.Aspect_16_10,
            <= 1.78f => EAspect.Aspect_16_9,
            _ => EAspect.Aspect_19_9,
        };
    }

    /// <summary>Pixels from the lower left.</summary>
    public bool RayCastUI(float x, float y) => UiInput.HitTest(new Vector2(x, y)) != null;

    /// <summary>Whether its place lies on the screen, or at most `margin` pixels outside of it; its size counts for nothing.</summary>
    public bool ContainsRectTransform(UiRect rect, float margin)
    {
        var point = m_uiCamera.WorldToScreen(rect.Transform.Position);
        return !RectOutForLeft(rect, margin) && !RectOutForRight(rect, margin) && point.Y > -margin && point.Y < Device.ScreenSize.Y + margin;
    }

    public bool RectOutForLeft(UiRect rect, float margin) => m_uiCamera.WorldToScreen(rect.Transform.Position).X < -margin;
    public bool RectOutForRight(UiRect rect, float margin) => m_uiCamera.WorldToScreen(rect.Transform.Position).X > Device.ScreenSize.X + margin;

    public static void SetLeft(UiRect rect, float value) => rect.OffsetMin = rect.OffsetMin with { X = value };
    public static void SetRight(UiRect rect, float value) => rect.OffsetMax = rect.OffsetMax with { X = -value };
    public static void SetTop(UiRect rect, float value) => rect.OffsetMax = rect.OffsetMax with { Y = -value };
    public static void SetBottom(UiRect rect, float value) => rect.OffsetMin = rect.OffsetMin with { Y = value };

    /// <summary>Left, right, top, bottom. Both sides get the larger margin, so that the middle stays the middle.</summary>
    public void SetCutOutMargins(SceneObject layer, IReadOnlyList<short> margins)
    {
        var side = Math.Max(margins[0], margins[1]);
        if (side <= 0 || layer.Get<UiRect>() is not { } rect) return;
        SetLeft(rect, side);
        SetRight(rect, side);
    }

    void ChangeMargins()
    {
        var margins = PlatformUtils.GetMarginOffsets_LeftRightTopBottom();
        foreach (var layer in (ReadOnlySpan<SceneObject>)[m_menusLayer, m_popupsLayer, m_topLayer, m_currencyLayer]) SetCutOutMargins(layer, margins);
    }
}
