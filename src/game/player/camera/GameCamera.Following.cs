namespace Brinefang;

// Where the camera wants to be: ahead of the shark, and as far away as its speed, height and size ask for.
public partial class GameCamera
{
    const float m_maxZoomOffset = 20, m_zoomOffsetBlendRate = 10;
    const float MostAhead = 12;
    const float AheadFilter = 0.1f;          // weight of a new value
    const float FastShare = 0.9f;            // of the shark's own speed: from here on the camera backs off
    const float SurfaceDepth = -2;           // above it speed has no say
    const float HyperspaceScale = 1.25f;
    const float NarrowScreen = 1.33f, WideScreen = 1.77f;

    /// <summary>Seconds of travel that the camera looks ahead.</summary>
    public float m_trackAheadTime = 0.5f;

    /// <summary>More distance while the shark sucks in its prey.</summary>
    public float m_vortexExtraZOffset = 5;

    /// <summary>The height at which it has backed off from a leap by all of the shark's `m_highAltitudeZoomOut`.</summary>
    public float m_airJawsHeightThreshold = 40;

    Vector3 m_trackAhead;
    float m_lastZoomOffset;

    /// <summary>What a narrow screen lacks in width it gets by distance; the window may change its shape at any time.</summary>
    float ScreenDistance =>
        m_defaultDistance + m_maxAspectRatioDistanceModifier * (WideScreen - Math.Clamp(m_camera.Aspect, NarrowScreen, WideScreen)) / 0.44f;

    /// <summary>The speed from which on the current shark is fast.</summary>
    public static float ZoomThresholdVel
    {
        get
        {
            var shark = App.ms_sharkStats.GetStats(App.ms_sharkStats.currentShark);
            return float.Lerp(shark.speedMin, shark.speedMax, 0.6f);
        }
    }

    public float PerspectiveScaleFactor => -m_rigidBody.Transform.Position.Z / m_defaultDistance;

    void FollowAhead()
    {
        if (!m_target) return;
        m_desiredPosition = m_target.Position + TrackAhead() - Vector3.UnitZ * WantedDistance();
    }

    Vector3 TrackAhead()
    {
        if (!m_targetRigidbody) return Vector3.Zero;
        var ahead = m_targetRigidbody.Velocity * new Vector3(m_trackAheadTime, m_trackAheadTime, 1);
        if (ahead.LengthSquared() > MostAhead * MostAhead) ahead = Vector3.Normalize(ahead) * MostAhead;
        Util.FilterVector3XY(ref ahead, ref m_trackAhead, AheadFilter);
        return m_trackAhead;
    }

    float WantedDistance()
    {
        if (AreaTransitionManager.InHyperspace) return ScreenDistance * HyperspaceScale;
        var distance = ScreenDistance + SpeedZoom() + HeightZoom();
        if (Shark.Gear.isVortexSuctionActive) distance += m_vortexExtraZOffset;
        return distance * Shark.CameraZoom;
    }

    float SpeedZoom()
    {
        var usual = App.ms_sharkStats.Current.sharkSpeed;
        var surplus = (m_targetRigidbody ? m_targetRigidbody.Velocity.Length() : 0) - FastShare * usual;
        var goal = surplus > 0 && m_target.Position.Y < SurfaceDepth ? m_maxZoomOffset * MathF.Min(surplus / usual, 1) : 0;
        return m_lastZoomOffset = Util.MoveTowardsWithDamping(m_lastZoomOffset, goal, Clock.Delta * m_zoomOffsetBlendRate, 1, 0.125f);
    }

    float HeightZoom() => Shark.m_highAltitudeZoomOut * Maths.InverseLerp(0, m_airJawsHeightThreshold, m_target.Position.Y);
}
