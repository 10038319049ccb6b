namespace Brinefang;

/// <summary>Menus may move the camera that looks at their shark.</summary>
public static class RixSharkPosition
{
    public static void resetSharkCameraPosition()
    {
        if (SharksCarouselManager.Instance is { } sharks) sharks.m_sharksCamTransform.LocalPosition = Vector3.Zero;
    }
}

/// <summary>The way into the shark home.</summary>
[Pending("there is no home")]
public static class RixHomeButton
{
    public static void UpdateNotification() { }
}
