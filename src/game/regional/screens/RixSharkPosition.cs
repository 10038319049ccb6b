namespace Brinefang;

/// <summary>Menus may move the camera that looks at their shark.</summary>
public static class RixSharkPosition
{
    public static void resetSharkCameraPosition()
    {
        if (SharksCarouselManager.Instance is { } sharks) sharks.m_sharksCamTransform.LocalPosition = Vector3.Zero;
    }

    /// <summary>Where a shark swims alone, or face to face with another.</summary>
    [Pending("all in one place")] public static Vector3 center(SharkType type) => Vector3.Zero;
    [Pending("all in one place")] public static Vector3 left(SharkType type) => Vector3.Zero;
    [Pending("all in one place")] public static Vector3 right(SharkType type) => Vector3.Zero;
}

/// <summary>The way into the shark home.</summary>
[Pending("there is no home")]
public static class RixHomeButton
{
    public static void UpdateNotification() { }
}
