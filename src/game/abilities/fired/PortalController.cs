/*
 * Takes the shark through a gate as a chain of timed states. OpenPortal notes the trip's origin,
 * area and kind; OnUpdate then counts the seconds of each state and calls the method that starts
 * the next: SwimThrough, Vanish, Appear, Arrive. Meanwhile the shark moves by the shared velocity
 * way, written to it on each update. A trip in a gold rush arrives in hyperspace, rests in state
 * None until the rush ends, then goes through LeaveHyperspace and ReturnFromHyperspace to the
 * ordinary exit. CutShort ends a trip at whatever point it has reached.
 */
using Area = Brinefang.AreaTransitionManager.Area;

namespace Brinefang;

/// <summary>
/// Nessie's: it opens a portal, slips in and comes out of another one elsewhere. In a gold rush it first stays in hyperspace,
/// as long as the rush lasts.
/// </summary>
public sealed partial class PortalController : SharkPart
{
    /// <summary>
    /// None also holds while the shark swims about in hyperspace; m_isInHyperSpace tells that apart
    /// from no trip at all.
    /// </summary>
    public enum EState { None, OpenPortal, EnterPortal, MoveCamera, ExitHyperspace, OpenExitPortal, ExitPortal, ClosePortal }

    const float OPEN_PORTAL_MAX_TIME = 0.5f, ENTER_PORTAL_MAX_TIME = 0.5f, CameraTime = 0.05f;   // seconds
    const float GateRoom = 2;   // units between the middle of the gate and the edge of the picture
    const float Tilt = 66;   // degrees between the way through the gate and the view on it
    const int Exits = 1 << GameLogic.layerIndexEnvironmentCollider;

    /// <summary>Its x axis is the way through it.</summary>
    public SceneObject m_portal = null!;

    /// <summary>Its face.</summary>
    public SceneObject m_whirl = null!;
    public float m_openPortalDistance = 5;

    /// <summary>Seconds of a gold rush that are worth the trip.</summary>
    public float m_minTimeForGoldRush = 3;

    /// <summary>Way of the shark's middle from where it begins to vanish until it has.</summary>
    public float m_desappearSize = 4;

    /// <summary>Farthest exit.</summary>
    public float m_maxDistancePortal = 100;

    readonly List<Collider> found = [];
    readonly List<Vector3> exits = [];
    Vector3 m_posOrigin, m_exitPortalPos, way;
    Area m_currentArea;
    float m_stateTime;
    bool m_isGoldRush;

    /// <summary>None for sharks without a gate.</summary>
    [PerSession] public static partial PortalController? Instance { get; private set; }

    /// <summary>Somebody goes through it.</summary>
    public static bool IsOpen => Instance is { } portal && portal.m_state != EState.None;

    public EState m_state { get; private set; }
    public bool m_isInHyperSpace { get; private set; }
    /// <summary>
    /// Stays true from OpenPortal to the final exit, the stay in hyperspace included, where IsOpen
    /// is false again.
    /// </summary>
    public bool PortalIsInUse { get; private set; }

    float Size => m_desappearSize * Shark.Transform.LocalScale.X;
    Transform Gate => m_portal.Transform;

    protected override void OnStart()
    {
        Instance = this;
        // Freed from the shark, so that the gate stays in place while the shark swims through it.
        // That is why OnDestroy has to destroy it separately.
        m_portal.SetParent(null);
        m_portal.SetActive(false);
        Shark.Holds.AllReleased += CutShort;
        if (AreaTransitionManager.Instance is not null && !Scenes.Find("HyperSpace")) Scenes.Load("HyperSpace", beside: true);
    }

    protected override void OnDestroy()
    {
        if (m_portal) Destroy(m_portal);
    }

    /// <summary>Not while a chest or a door has the shark: the camera would stay there.</summary>
    public void OpenPortal()
    {
        if (!Shark.Cinematics.CanEnterPortal() || m_state != EState.None || m_isInHyperSpace) return;
        if (Shark.Gear.IsCloaking) Shark.Gear.CloakingDev!.DisableDevice();
        m_posOrigin = Shark.position;
        m_currentArea = AreaTransitionManager.Instance is { } areas ? areas.currentArea : Area.MainMap;
        // With 10 seconds of rush of which 8 are gone, 2 are left, no more than 3, so it becomes
        // an ordinary trip.
        m_isGoldRush = Shark.GoldRush.IsGoldRush && Shark.GoldRush.GoldRushDuration - Shark.GoldRush.GoldRushTimer > m_minTimeForGoldRush;
        Seize();
        Shark.Holds.Invulnerable.Take(this);
        if (UIHudManager.Instance) UIHudManager.Instance.Abilities.AbilityAmount = 0;

        // Z is dropped before the direction is normalized, so the gate stands in the plane Z = 0
        // and distances are measured in it.
        var (mouth, ahead) = (Shark.mouthPoint!.Position with { Z = 0 }, Maths.Normalized(Shark.Transform.Right with { Z = 0 }));
        var distance = Physics.Ray(mouth, ahead, out var hit, m_openPortalDistance, GameLogic.layerBitDefault, triggers: false)
            ? hit.Distance : m_openPortalDistance;
        ShowGate(mouth + ahead * MathF.Min(distance, WayInPicture(mouth, ahead)), ahead);
        PortalIsInUse = true;
        Enter(EState.OpenPortal);
        Signals.PlayAt(Shark.position, SoundPlayer.SoundEffect.sfx_portal_open);
        MissionEventManager.Instance.EventFired(new CreatePortalMissionEvent());
    }

    protected override void OnUpdate()
    {
        if (App.paused || Shark.isDead) return;
        m_stateTime += Clock.Delta;
        if (m_state != EState.None) Shark.velocity = way;
        switch (m_state)
        {
            case EState.None when m_isInHyperSpace && !Shark.GoldRush.IsGoldRush: LeaveHyperspace(); break;
            case EState.OpenPortal or EState.OpenExitPortal when m_stateTime >= OPEN_PORTAL_MAX_TIME: SwimThrough(); break;
            case EState.EnterPortal when m_stateTime >= ENTER_PORTAL_MAX_TIME: Vanish(); break;
            case EState.ExitHyperspace when m_stateTime >= ENTER_PORTAL_MAX_TIME: ReturnFromHyperspace(); break;
            case EState.MoveCamera when m_stateTime >= CameraTime: Appear(); break;
            case EState.ExitPortal when m_stateTime >= ENTER_PORTAL_MAX_TIME: Arrive(); break;
        }
    }

    /// <summary>So far from a point there is room for the gate.</summary>
    static float WayInPicture(Vector3 from, Vector3 ahead)
    {
        var screen = CameraView.screenWorldBoundsFast;
        // The nearer edge decides. From X 10 straight to the right with the edge at 14 there are
        // (14 - 2 - 10) / 1 = 2 units, while Y, with no movement, gives infinity. A point already
        // within the margin gives 0, and the gate opens right at the mouth.
        return MathF.Min(Along(from.X, ahead.X, screen.x0, screen.x1), Along(from.Y, ahead.Y, screen.y0, screen.y1));

        static float Along(float at, float way, float low, float high) =>
            way == 0 ? float.PositiveInfinity : MathF.Max(((way > 0 ? high - GateRoom : low + GateRoom) - at) / way, 0);
    }

    /// <summary>
    /// State and clock change together, as each time limit in OnUpdate counts from the start of its
    /// state.
    /// </summary>
    void Enter(EState state) => (m_state, m_stateTime) = (state, 0);

    /// <summary>Nobody steers the shark, and nothing touches it.</summary>
    void Seize()
    {
        Shark.Cinematics.PrepareEnterCinematic();
        Shark.ConstantForce.Force = Vector3.Zero;
        Shark.ConstantForce.Enabled = false;
        Shark.Powers.SetAction(false);
        // This clears way, so a caller that wants movement has to set it after Seize, as
        // LeaveHyperspace does.
        Stop();
    }

    void Stop() => Shark.velocity = way = Vector3.Zero;

    /// <summary>Whoever comes out has it behind him: it shows the camera its other half.</summary>
    void ShowGate(Vector3 place, Vector3 ahead, bool isExit = false)
    {
        m_whirl.Transform.LocalRotation = Maths.AngleAxis(isExit ? -Tilt : Tilt, Vector3.UnitY);
        Gate.SetPose(place, Maths.AngleAxis(Util.ToAngleDegreesXY(ahead), Vector3.UnitZ));
        m_portal.SetActive(false);   // it opens anew
        m_portal.SetActive(true);
    }

    /// <summary>Of the shark and what it wears only what lies on this side of the gate is seen; with no normal all of it.</summary>
    void Cut(Vector3 normal)
    {
        // Takes the gate's position at this moment, so ShowGate has to come first. Inactive
        // renderers get the plane too, in case they are shown on the way.
        foreach (var renderer in Shark.GetAllInChildren<MeshRenderer>(inactiveToo: true))
        {
            renderer.Material.Values.Set("_PlanePosition", new Vector4(Gate.Position, 0));
            renderer.Material.Values.Set("_PlaneNormal", new Vector4(normal, 0));
        }
    }

    void SwimThrough()
    {
        // The swim lasts 0.5 seconds, hence the factor 2. With the gate 5 units away and Size 4
        // the way is 9 units, at speed 18, and the shark's middle ends 4 units beyond the gate.
        way = 2 * (Gate.Position - Shark.position + Gate.Right * Size);
        SetCamera(GameCamera.State.cinematic);
        // The normal points to the hidden side: ahead of the gate going in, behind it coming out.
        Cut(m_state == EState.OpenPortal ? Gate.Right : -Gate.Right);
        Shark.Holds.Hidden.Release(this);
        Enter(m_state == EState.OpenPortal ? EState.EnterPortal : EState.ExitPortal);
    }

    void Vanish()
    {
        Stop();
        if (m_isGoldRush)
        {
            AreaTransitionManager.Instance!.EnterArea(Area.Hyperspace);
            Place(Scenes.Find("HyperSpace")!.Transform.Position, Vector3.UnitX);
        }
        else GoToExit();
        MoveCamera();
    }

    void Place(Vector3 place, Vector3 ahead)
    {
        Shark.Transform.Position = place;
        Shark.Transform.Right = ahead;
        Shark.Steering.ResetVelocity();
    }

    void MoveCamera()
    {
        // Hidden until SwimThrough or Appear releases it, so the jump isn't seen. Appear then
        // waits for CameraTime, as it may need the edges of the picture at the new place.
        Shark.Holds.Hidden.Take(this);
        m_portal.SetActive(false);
        Enter(EState.MoveCamera);
        SetCamera(GameCamera.State.ahead);
        if (GameLogic.ms_gameCamera is not { } camera || !camera) return;
        camera.Snap();
        camera.ForceUpdate();
    }

    /// <summary>Any exit near the place where the shark went in; without one it comes out there.</summary>
    void GoToExit()
    {
        exits.Clear();
        // An exit counts if it is in the area where the trip began, wins its own roll of m_chance,
        // and isn't above the water unless the shark has a jet pack. One of those left is drawn.
        Physics.OverlapSphere(m_posOrigin, m_maxDistancePortal, found, Exits);
        foreach (var collider in found)
            if (collider.Object.Get<PortalNessie>() is { } exit && exit.m_area == m_currentArea && Rng.Chance(exit.m_chance)
                && (exit.Transform.Position.Y <= GameLogic.WaterHeight || Shark.Jets.hasJetPack)) exits.Add(exit.Transform.Position);
        m_exitPortalPos = exits.Count > 0 ? exits[Rng.Range(0, exits.Count)] : m_posOrigin;
        Place(m_exitPortalPos, Shark.Transform.Right.X < 0 ? -Vector3.UnitX : Vector3.UnitX);
    }

    void Appear()
    {
        SetCamera(GameCamera.State.cinematic);
        if (!m_isGoldRush)
        {
            ShowGate(m_exitPortalPos, Shark.Transform.Right, isExit: true);
            // Starts one Size behind the gate, still hidden while it opens. SwimThrough then
            // covers twice Size: with 4, 8 units in half a second.
            Shark.Transform.Position = m_exitPortalPos - Shark.Transform.Right * Size;
            Signals.PlayAt(Shark.position, SoundPlayer.SoundEffect.sfx_portal_out);
            Cut(-Gate.Right);
            Enter(EState.OpenExitPortal);
            return;
        }
        ShowGate(Shark.position with { X = CameraView.screenWorldBoundsFast.x0 }, Vector3.UnitX, isExit: true);
        Shark.Transform.Position = Gate.Position - Vector3.UnitX * Size;
        // Measured from the new position, so it has to follow that line. With the scene's middle
        // at X 0, the edge at -10 and Size 4 the shark starts at -14 and ends at -2: 12 units at
        // speed 24.
        way = 2 * (Scenes.Find("HyperSpace")!.Transform.Position - Vector3.UnitX * (Size / 2) - Shark.position);
        Cut(-Gate.Right);
        // This branch goes without OpenExitPortal and SwimThrough, so it shows the shark and
        // starts ExitPortal itself.
        Shark.Holds.Hidden.Release(this);
        HideButton(true);
        Enter(EState.ExitPortal);
    }

    void Arrive()
    {
        Release();
        m_isInHyperSpace = m_isGoldRush;
        if (m_isGoldRush)
        {
            Signals.PlayFrom(Signals.JingleSource, SoundPlayer.SoundEffect.sfx_hyperspace_music);
            MissionEventManager.Instance.EventFired(new EnterHyperSpaceMissionEvent());
            // Held for the whole stay; ReturnFromHyperspace gives it back. Leaving here keeps
            // PortalIsInUse set and the button hidden, as the trip goes on.
            Shark.Holds.OutOfPhysics.Take(this);
            return;
        }
        HideButton(false);
        PortalIsInUse = false;
        MissionEventManager.Instance.EventFired(new ExitPortalMissionEvent());
    }

    /// <summary>
    /// Shared by Arrive and CutShort, so it can't rely on a certain state. OutOfPhysics isn't given
    /// back here, as Arrive may take it right afterwards.
    /// </summary>
    void Release()
    {
        Enter(EState.None);
        Stop();
        Cut(Vector3.Zero);
        m_portal.SetActive(false);
        Shark.Cinematics.PrepareExitCinematic();
        Shark.Holds.Invulnerable.Release(this);
        Shark.Holds.Hidden.Release(this);
    }

    void LeaveHyperspace()
    {
        Seize();
        ShowGate(Shark.position with { X = CameraView.screenWorldBoundsFast.x1 }, Vector3.UnitX);
        // Two sizes past the edge, to be out of the picture after half a second. With the edge at
        // X 10, the shark at 2 and Size 4 it swims 16 units at speed 32.
        way = 2 * (Gate.Position + Vector3.UnitX * (2 * Size) - Shark.position);
        SetCamera(GameCamera.State.cinematic);
        Cut(Gate.Right);
        Enter(EState.ExitHyperspace);
    }

    void ReturnFromHyperspace()
    {
        Stop();
        // Cleared before the exit, because Appear looks at m_isGoldRush to choose between
        // hyperspace and an ordinary exit.
        m_isGoldRush = m_isInHyperSpace = false;
        Shark.Holds.OutOfPhysics.Release(this);
        AreaTransitionManager.Instance!.EnterArea(m_currentArea);
        GoToExit();
        MoveCamera();
    }

    /// <summary>All holds are given back by now. In hyperspace nobody can stay without a rush.</summary>
    void CutShort()
    {
        if (!PortalIsInUse) return;
        // Asks for the area, not m_isInHyperSpace: that is still false between Vanish and Arrive,
        // when the shark has already been moved to hyperspace.
        var lost = AreaTransitionManager.InHyperspace;
        Release();
        HideButton(false);
        m_isGoldRush = m_isInHyperSpace = PortalIsInUse = false;
        if (!lost) return;
        AreaTransitionManager.Instance!.EnterArea(m_currentArea);
        Shark.Transform.Position = m_posOrigin;
        if (GameLogic.ms_gameCamera) GameLogic.ms_gameCamera.Snap();
    }

    static void SetCamera(GameCamera.State state)
    {
        if (GameLogic.ms_gameCamera) GameLogic.ms_gameCamera.m_state = state;
    }

    static void HideButton(bool hide)
    {
        if (UIHudManager.Instance) UIHudManager.Instance.Abilities.HideAbilityButton(hide);
    }
}
