namespace Brinefang;

/// <summary>What the current area means for camera and water.</summary>
public partial class GameLogic
{
    public const float InvalidGroundHeight = float.NegativeInfinity;
    public const float WaterAmplitude = 8;

    /// <summary>Where the camera may go.</summary>
    public Bounds m_mainAreaCameraClampBounds;
    public Bounds m_arcticCameraClampBounds;
    public Bounds m_titanicCameraClampBounds;

    /// <summary>Seconds of a whole tide in the clean-up event, and its shape.</summary>
    public float m_frequency = 180;
    public Curve m_waterCurve = 0.5f;

    float m_timeAux;
    bool m_isInSunkenWave;
    float m_oldWaterHeight;

    /// <summary>Where the camera may go in the current area; null where nothing holds it.</summary>
    [NotAuthored] public Bounds? CurrentClampBounds;
    [NotAuthored] public bool CurrentClampBoundsClampsFloor;

    static AreaTransitionManager Areas => AreaTransitionManager.Instance!;

    void HandleCurrentAreaChanged(object? sender, Subject<AreaTransitionManager.Area>.SubjectChangedEventArgs change) =>
        SetCurrentAreaClampBounds(change.NewValue);

    void SetCurrentAreaClampBounds(AreaTransitionManager.Area area)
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

    /// <summary>The height of the ground below a point, or <see cref="InvalidGroundHeight"/>.</summary>
    public static float GetGroundHeight(Vector3 from, float maxDistance) =>
        Physics.Ray(from, -Vector3.UnitY, out var hit, maxDistance, layerBitDefault, triggers: false) ? hit.Point.Y : InvalidGroundHeight;

    /// <summary>A cave with water at a height of its own.</summary>
    public void OnEnterSunkenCave(float depth)
    {
        m_oldWaterHeight = WaterHeight;
        m_isInSunkenWave = true;
        WaterHeight = depth;
    }

    public void OnExitWaterHeight()
    {
        WaterHeight = m_oldWaterHeight;
        m_isInSunkenWave = false;
    }

    void MoveWater()
    {
        if (m_isInSunkenWave) return;
        m_timeAux += Clock.Delta;
        var share = m_waterCurve.At(Math.Clamp(m_timeAux / m_frequency, 0, 1));
        var height = float.Lerp(-WaterAmplitude, WaterAmplitude, share);
        run.Value.WaterUp = height > WaterHeight;
        WaterHeight = height;
        if (m_timeAux >= m_frequency) m_timeAux = 0;
    }
}
