namespace Brinefang;

/// <summary>
/// Follows the shark, looks ahead, and backs off with speed, height and size. Each frame it works out where it wants to be,
/// each physics step carries it there on a body of its own, so that it moves softly.
/// </summary>
public partial class GameCamera : Component
{
    const float TurnSpeed = 75;      // degrees a second
    const float MostPull = 15;       // how much faster than its distance the camera follows, a second
    const float Ceiling = 100;       // nothing above this height is shown
    const float MegaBreachDistance = 25;

    // Distances in units
    public float m_defaultDistance = 15;
    public float m_maxAspectRatioDistanceModifier = 10;   // on a 4:3 screen
    public float m_zoomLerpUnitsPerSecond = 5;

    /// <summary>Vertical, in degrees.</summary>
    public float m_FOVDefault = 30, m_FOVMega = 35;

    Body m_rigidBody = null!;
    Transform m_target = null!;
    Body? m_targetRigidbody;
    IntroCinematic? intro;
    ICameraCustomControl? m_cameraController;

    bool m_requestSnap;
    Vector3 m_desiredPosition, m_updatedPos;
    Quaternion m_updatedRot = Quaternion.Identity;
    float m_persistentVelocityScale = 1;
    float m_cameraShake;   // seconds that are left, and units

    [NotAuthored] public State m_state;

    public Vector3 DesiredPosition => m_desiredPosition;

    /// <summary>While set, the camera goes there.</summary>
    [NotAuthored] public Vector3? OverrideDesiredPosition;

    /// <summary>What carries the camera.</summary>
    public Body RigidBody => m_rigidBody;

    static Player Shark => GameLogic.ms_player;

    /// <summary>The next update jumps to where it would go.</summary>
    public void Snap() => m_requestSnap = true;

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

    protected override void OnCreate() => m_camera = Get<Camera>()!;

    protected override void OnStart()
    {
        if (!Shark)   // somebody looks at the sea alone
        {
            PublishView();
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
        StartSound();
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
        UpdateSound();
        if (!App.paused) ForceUpdate();
    }

    /// <summary>One frame's update, now.</summary>
    public void ForceUpdate()
    {
        UpdatePosition();
        Apply();
        bosses.Clear();
        splineRoots.Clear();
    }

    void UpdatePosition()
    {
        if (m_state is State.ahead or State.distributed) m_state = bosses.Count > 0 ? State.distributed : State.ahead;
        switch (m_state)
        {
            case State.ahead: FollowAhead(); break;
            case State.distributed: FrameBosses(); break;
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
        var depth = float.Lerp(m_rigidBody.Transform.Position.Z, m_desiredPosition.Z, Clock.Delta * m_zoomLerpUnitsPerSecond);
        m_updatedPos = m_desiredPosition with { Z = depth };
        m_updatedRot = Maths.RotateTowards(m_updatedRot, Quaternion.Identity, Clock.Delta * TurnSpeed);
    }

    void Apply()
    {
        m_cameraShake = MathF.Max(m_cameraShake - Clock.Delta, 0);
        if (m_state is not (State.cinematic or State.cinematicPaused))
        {
            Transform.LocalPosition = Rng.InsideUnitSphere * m_cameraShake;
            Transform.Rotation = m_updatedRot;
        }
        PublishView();
    }

    protected override void OnPhysicsStep()
    {
        if (!m_rigidBody || m_rigidBody.Kinematic) return;
        var at = m_rigidBody.Transform.Position;
        var way = WithinWorld(OverrideDesiredPosition ?? m_updatedPos, at) - at;
        if (AreaTransitionManager.InHyperspace) way.Y = 0;
        m_persistentVelocityScale = m_state switch
        {
            State.megaBreach => 2,
            State.distributed => 0.25f,
            _ => float.Lerp(m_persistentVelocityScale, 1, Clock.Step * 0.1f),   // regains its speed over several seconds
        };
        m_rigidBody.Velocity = MathF.Max(m_persistentVelocityScale, Hurry(at)) * MathF.Min(way.Length(), MostPull) * way;
    }

    /// <summary>However calmly it follows, the shark stays in the picture: from 0 around the middle up to 1 near the edge.</summary>
    float Hurry(Vector3 at)
    {
        if (!m_target) return 0;
        var shark = m_target.Position - at;
        var half = m_camera.Slope * -at.Z;
        return Maths.InverseLerp(0.4f, 0.75f, MathF.Max(MathF.Abs(shark.X) / half.X, MathF.Abs(shark.Y) / half.Y));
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
}
