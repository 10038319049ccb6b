namespace Brinefang;

/// <summary>Where the camera may go in each area.</summary>
public sealed class CameraArea
{
    public Bounds m_mainAreaCameraClampBounds;
    public Bounds m_arcticCameraClampBounds;
    public Bounds m_titanicCameraClampBounds;

    /// <summary>Those of the current area; null where nothing holds the camera.</summary>
    [NotAuthored] public Bounds? CurrentClampBounds;
    [NotAuthored] public bool CurrentClampBoundsClampsFloor;

    internal void SetCurrentAreaClampBounds(AreaTransitionManager.Area area)
    {
        CurrentClampBounds = area switch
        {
            AreaTransitionManager.Area.MainMap => m_mainAreaCameraClampBounds,
            AreaTransitionManager.Area.Arctic => m_arcticCameraClampBounds,
            AreaTransitionManager.Area.Titanic => m_titanicCameraClampBounds,
            _ => null,
        };
        if (CurrentClampBounds is not null) CurrentClampBoundsClampsFloor = area != AreaTransitionManager.Area.MainMap;
    }
}
