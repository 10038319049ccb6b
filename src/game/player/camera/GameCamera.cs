namespace Brinefang;

/// <summary>
/// Follows the shark, looks ahead, and backs off with speed, height and size. Each frame it works out where it wants to be,
/// each physics step carries it there on a body of its own, so that it moves softly.
/// </summary>
public sealed class GameCamera : Component
{
    public enum State
    {
        /// <summary>Follows the shark and looks where it swims.</summary>
        ahead,
        playerFixed,

        /// <summary>Shows the bosses near the shark, too.</summary>
        distributed,
        megaBreach, intro, cinematic, cinematicPaused,
    }

    const float TurnSpeed = 75;      // degrees a second
    const float MostPull = 15;       // how much faster than its distance the camera follows, a second
    const float SeenShare = 0.9f;    // of the picture: no part of the shark gets nearer to its edge
    const float RoomAhead = 0.4f;    // of the picture's half, before a shark that swims to its edge
    const float Ceiling = 112;       // nothing above this height is shown
    const float MegaBreachDistance = 25;
    const float m_maxZoomOffset = 20, m_zoomOffsetBlendRate = 10;   // units, and units a second
    const float ZoomReturnRate = 28, ReturnHaste = 2;   // after a boost it comes near again faster than it backed off
    const float MostAhead = 12;
    const float AheadFilter = 0.1f;          // weight of a new value
    const float FastShare = 0.9f;            // of the shark's own speed: from here on the camera backs off
    const float SurfaceDepth = -2;           // above it speed has no say
    const float HyperspaceScale = 1.25f;
    const float NarrowScreen = 1.33f, WideScreen = 1.77f;

    // Distances in units
    public float m_defaultDistance = 15;
    public float m_maxAspectRatioDistanceModifier = 10;   // on a 4:3 screen
    public float m_zoomLerpUnitsPerSecond = 5;

    /// <summary>Seconds of travel that the camera looks ahead.</summary>
    public float m_trackAheadTime = 0.5f;

    /// <summary>More distance while the shark sucks in its prey.</summary>
    public float m_vortexExtraZOffset = 5;

    /// <summary>The height at which it has backed off from a leap by all of the shark's `m_highAltitudeZoomOut`.</summary>
    public float m_airJawsHeightThreshold = 40;

    /// <summary>The part of the sea in which things live, as a multiple of the screen.</summary>
    public float m_keepAliveBoundsScale = 2;

    /// <summary>Vertical, in degrees.</summary>
    public float m_FOVDefault = 30, m_FOVMega = 35;

    Body m_rigidBody = null!;
    Transform m_target = null!;
    Body? m_targetRigidbody;
    IntroCinematic? intro;
    ICameraCustomControl? m_cameraController;

    Camera m_camera = null!;
    bool m_requestSnap;
    Vector3 m_trackAhead;
    float m_lastZoomOffset;
    Vector3 m_desiredPosition, m_updatedPos;
    Quaternion m_updatedRot = Quaternion.Identity;
    float m_persistentVelocityScale = 1;
    float m_cameraShake;   // seconds that are left, and units

    [NotAuthored] public State m_state;

    public CameraView View { get; private set; } = null!;
    public BossFrame Bosses { get; private set; } = null!;
    public RunSound Sound { get; private set; } = null!;

    /// <summary>It has taken its first place; not before the end of an intro.</summary>
    public bool hasInitialized { get; internal set; }
    public Vector3 DesiredPosition => m_desiredPosition;

    /// <summary>While set, the camera goes there.</summary>
    [NotAuthored] public Vector3? OverrideDesiredPosition;

    /// <summary>What carries the camera.</summary>
    public Body RigidBody => m_rigidBody;

    static Player Shark => GameLogic.ms_player;

    /// <summary>The next update jumps to where it would go, and leaves behind whoever was near.</summary>
    public void Snap()
    {
        m_requestSnap = true;
        Bosses.Clear();
    }

    /// <summary>Shakes for so many seconds and units, unless it already shakes more.</summary>
    public void ApplyCameraShake(float amount)
    {
        if (!AreaTransitionManager.InHyperspace) m_cameraShake = MathF.Max(m_cameraShake, amount);
    }

    public void StartCustomControl(ICameraCustomControl controller)
    {
        if (m_state == State.cinematic) return;
        Shark.Cinematics.PrepareEnterCinematic();
        m_cameraController = controller;
        m_state = State.cinematic;
    }

    public void EndCustomControl()
    {
        if (m_state != State.cinematic) return;
        m_cameraController = null;
        m_state = State.ahead;
        Shark.Cinematics.PrepareExitCinematic();
    }

    protected override void OnCreate()
    {
        m_camera = Get<Camera>()!;
        View = new(this, m_camera);
        Bosses = Object.GetOrAdd<BossFrame>();
        Sound = Object.GetOrAdd<RunSound>();
    }

    protected override void OnStart()
    {
        if (!Shark)   // somebody looks at the sea alone
        {
            View.Publish();
            Enabled = false;
            return;
        }
        m_rigidBody = MakeCarrier();
        m_target = Shark.Transform;
        m_targetRigidbody = Shark.GetInParents<Body>(inactiveToo: true);
        m_camera.FieldOfView = App.ms_sharkStats.IsMegaShark() ? m_FOVMega : m_FOVDefault;
        intro = Get<IntroCinematic>();
        m_state = intro && intro.Enabled ? State.intro : State.ahead;
        ForceUpdate();
        m_lastZoomOffset = m_maxZoomOffset;
        Sound.Begin();
    }

    Body MakeCarrier()
    {
        var carrier = new SceneObject("Game_Camera_Parent").Add<Body>();
        carrier.Locked = Axes.None;
        Object.SetParent(carrier.Object);
        return carrier;
    }

    protected override void OnLateUpdate()
    {
        Sound.Tick();
        if (!App.paused) ForceUpdate();
    }

    /// <summary>One frame's update, now.</summary>
    public void ForceUpdate()
    {
        UpdatePosition();
        Apply();
        Bosses.Clear();
    }

    void UpdatePosition()
    {
        if (m_state is State.ahead or State.distributed) m_state = Bosses.IsEmpty ? State.ahead : State.distributed;
        switch (m_state)
        {
            case State.ahead: FollowAhead(); break;
            case State.distributed: m_desiredPosition = Bosses.Place(m_target.Position, m_defaultDistance, Shark.CameraZoom, View); break;
            case State.playerFixed: m_desiredPosition = m_target.Position with { Z = -ScreenDistance }; break;
            case State.megaBreach: m_desiredPosition = Shark.mouthPoint!.Position - Vector3.UnitZ * MegaBreachDistance; break;
            case State.intro:
                (m_updatedPos, m_updatedRot) = (intro!.OutputPosition, intro.OutputRotation);
                m_rigidBody.Transform.Position = m_updatedPos;
                m_rigidBody.Kinematic = true;
                return;
            case State.cinematic:
                m_rigidBody.Kinematic = true;
                if (Alive(m_cameraController)) m_cameraController.OnUpdate();
                return;
            default: return;
        }
        if (!hasInitialized || m_requestSnap) Jump();
        else Approach();
    }

    void Jump()
    {
        hasInitialized = true;
        m_requestSnap = false;
        m_updatedPos = m_rigidBody.Transform.Position = WithinWorld(m_desiredPosition, m_desiredPosition);
        m_updatedRot = Quaternion.Identity;
        m_rigidBody.Kinematic = true;   // for this frame
        if (Scenes.Find("FogController") is { } fog && fog.Get<FogController>() is { } controller) controller.ForceUpdate();
    }

    void Approach()
    {
        m_rigidBody.Kinematic = false;
        var at = m_rigidBody.Transform.Position.Z;
        var haste = m_desiredPosition.Z > at ? ReturnHaste : 1;
        var depth = float.Lerp(at, m_desiredPosition.Z, MathF.Min(Clock.Delta * m_zoomLerpUnitsPerSecond * haste, 1));
        m_updatedPos = m_desiredPosition with { Z = depth };
        if (m_state is State.ahead or State.distributed)
            m_updatedPos = KeepTargetInView(m_updatedPos, Vector2.Min(m_camera.Slope * -at * 0.5f, SharksRange(at)));
        m_updatedRot = Maths.RotateTowards(m_updatedRot, Quaternion.Identity, Clock.Delta * TurnSpeed);
    }

    /// <summary>However far it looks ahead, or aside to a boss, the shark stays in the middle half of the picture.</summary>
    Vector3 KeepTargetInView(Vector3 goal, Vector2 half)
    {
        var shark = m_target.Position;
        return new(Math.Clamp(goal.X, shark.X - half.X, shark.X + half.X), Math.Clamp(goal.Y, shark.Y - half.Y, shark.Y + half.Y), goal.Z);
    }

    void Apply()
    {
        m_cameraShake = MathF.Max(m_cameraShake - Clock.Delta, 0);
        if (m_state is not (State.cinematic or State.cinematicPaused))
        {
            Transform.LocalPosition = Rng.InsideUnitSphere * m_cameraShake;
            Transform.Rotation = m_updatedRot;
        }
        View.Publish();
    }

    protected override void OnPhysicsStep()
    {
        if (!m_rigidBody || m_rigidBody.Kinematic) return;
        var at = m_rigidBody.Transform.Position;
        var way = WithinWorld(OverrideDesiredPosition ?? m_updatedPos, at) - at;
        var least = LeastWay(at) / Clock.Step;
        if (AreaTransitionManager.InHyperspace) way.Y = least.Y = 0;
        m_persistentVelocityScale = m_state switch
        {
            State.megaBreach => 2,
            State.distributed => 0.25f,
            _ => float.Lerp(m_persistentVelocityScale, 1, Clock.Step * 0.1f),   // regains its speed over several seconds
        };
        var velocity = MathF.Max(m_persistentVelocityScale, Hurry(at)) * MathF.Min(way.Length(), MostPull) * way;
        m_rigidBody.Velocity = new(Faster(velocity.X, least.X), Faster(velocity.Y, least.Y), velocity.Z);

        static float Faster(float one, float other) => MathF.Abs(one) > MathF.Abs(other) ? one : other;
    }

    /// <summary>However calmly it follows, it hurries where the shark nears the edge: from 0 around the middle up to 1.</summary>
    float Hurry(Vector3 at)
    {
        if (!m_target) return 0;
        var shark = m_target.Position - at;
        var half = m_camera.Slope * -at.Z;
        return Maths.InverseLerp(0.4f, 0.75f, MathF.Max(MathF.Abs(shark.X) / half.X, MathF.Abs(shark.Y) / half.Y));
    }

    /// <summary>How far from the middle of the picture the shark may get: a giant less than a small one.</summary>
    Vector2 SharksRange(float depth)
    {
        var half = m_camera.Slope * -depth;
        var body = Shark.CachedCollider ? Shark.CachedCollider.Bounds.Size.AsVector2() / 2 : Vector2.Zero;
        var range = Vector2.Min(half * (1 - RoomAhead), half * SeenShare - body);
        return Vector2.Max(range, half * 0.2f);
    }

    /// <summary>The least that it must move in this step to keep the fastest shark in the picture, as far as the world allows.</summary>
    Vector2 LeastWay(Vector3 at)
    {
        if (!m_target || OverrideDesiredPosition is not null) return Vector2.Zero;
        var shark = (m_target.Position - at).AsVector2();
        var way = m_targetRigidbody ? m_targetRigidbody.Velocity.AsVector2() * Clock.Step : Vector2.Zero;
        var range = SharksRange(at.Z);
        var lack = new Vector2(Lack(shark.X, way.X, range.X), Lack(shark.Y, way.Y, range.Y));
        if (lack == Vector2.Zero) return lack;
        var allowed = (WithinWorld(at + new Vector3(lack, 0), at) - at).AsVector2();
        return Vector2.Clamp(allowed, Vector2.Min(lack, Vector2.Zero), Vector2.Max(lack, Vector2.Zero));

        // The nearer to the end of its range, the more of its way
        static float Lack(float shark, float way, float range)
        {
            var pace = way * Maths.InverseLerp(range / 2, range, shark * MathF.Sign(way));
            var outside = shark + way - Math.Clamp(shark + way, -range, range);
            return MathF.Abs(pace) > MathF.Abs(outside) ? pace : outside;
        }
    }

    /// <summary>Keeps what is seen, or will be once it has backed off, below the ceiling and, from inside its area, within that.</summary>
    Vector3 WithinWorld(Vector3 goal, Vector3 from)
    {
        var half = m_camera.Slope * MathF.Max(-from.Z, -m_desiredPosition.Z);
        goal.Y = MathF.Min(goal.Y, Ceiling - half.Y);
        if (!App.ms_gameLogic || App.ms_gameLogic.CameraArea.CurrentClampBounds is not { } area || !area.Contains(from)) return goal;
        goal.X = half.X * 2 < area.Size.X ? Math.Clamp(goal.X, area.Min.X + half.X, area.Max.X - half.X) : area.Centre.X;
        if (App.ms_gameLogic.CameraArea.CurrentClampBoundsClampsFloor) goal.Y = MathF.Max(goal.Y, area.Min.Y + half.Y);
        return goal;
    }

    // Where it wants to be: ahead of the shark, and as far away as its speed, height and size ask for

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
        var rate = goal < m_lastZoomOffset ? ZoomReturnRate : m_zoomOffsetBlendRate;
        return m_lastZoomOffset = Util.MoveTowardsWithDamping(m_lastZoomOffset, goal, Clock.Delta * rate, 1, 0.125f);
    }

    float HeightZoom() => Shark.m_highAltitudeZoomOut * Maths.InverseLerp(0, m_airJawsHeightThreshold, m_target.Position.Y);
}
