namespace Brinefang;

/// <summary>Where sharks swim in regional menus, alone or face to face. All are shown in one length, so one place suits them all.</summary>
public static class RixSharkPosition
{
    const float Aside = 4;   // units of the lagoon

    /// <summary>Menus may move the camera that looks at their shark.</summary>
    public static void resetSharkCameraPosition()
    {
        if (SharksCarouselManager.Instance is { } sharks) sharks.m_sharksCamTransform.LocalPosition = Vector3.Zero;
    }

    public static Vector3 center(SharkType type) => Vector3.Zero;

    /// <summary>It looks to the right.</summary>
    public static Vector3 left(SharkType type) => center(type) - new Vector3(Aside, 0, 0);
    public static Vector3 right(SharkType type) => center(type) + new Vector3(Aside, 0, 0);
}
