/*
 * Moves a lost manta through three states: it waits until the shark is near, then follows it, then
 * roams a safe area. OnUpdate runs the step of the current state in each unpaused frame and
 * measures afterwards whether the manta is on screen. Wait starts the following by itself, but
 * only SetStateGoSafeZone, called by SafeMantaArea, ends it. Nothing here leads back to an earlier
 * state. Each moving state sets movementSpeed before it asks the MovementControl to move.
 */
namespace Brinefang;

/// <summary>A lost ray: it calls for help, follows the shark that finds it, and stays where it is safe.</summary>
public class AIManta : Component
{
    public enum State
    {
        WaitingPlayer, FollowPlayer, InSafeZone,
    }

    const float JumpStep = 4;
    /// <summary>
    /// Box for the picture test in TryTelportCloser, so the manta's breadth counts and not just its
    /// middle.
    /// </summary>
    static readonly Vector3 Size = new(3, 3, 0);

    /// <summary>How near the shark must come.</summary>
    public float m_distanceToStartFollow = 5;

    /// <summary>Sent with the rescue.</summary>
    public string m_mantaID = "";
    public float m_safeSpeed = 5;

    /// <summary>So far behind it is only as fast as the shark; nearer it is up to twice as fast.</summary>
    public float m_maxDistanceSeparation = 10;
    public ParticleSystem? m_helpParticle;

    MovementControl m_movementControl = null!;
    AnimControl m_animControl = null!;
    /// <summary>
    /// Holds only if the shark's collider is no capsule; otherwise OnStart puts the capsule's
    /// height here, so bigger sharks are followed from farther off.
    /// </summary>
    float m_mantaFollowDistance = 5;
    /// <summary>
    /// This and the next point mean nothing until SetStateGoSafeZone has filled them.
    /// </summary>
    Bounds m_safeAreaBounds;
    Vector3 m_nextPoint;

    static Player player => GameLogic.ms_player;

    public State m_state { get; private set; }
    /// <summary>
    /// Wait reads the value of the frame before, as OnUpdate measures it last. It begins as true,
    /// so in the first frame nearness alone decides.
    /// </summary>
    public bool m_onScreen { get; private set; } = true;

    protected override void OnStart()
    {
        m_movementControl = Get<MovementControl>()!;
        m_animControl = Get<AnimControl>()!;
        m_movementControl.movementSpeed = player.Steering.baseSpeed;
        if (Get<TriggerBossCam>() is { } bossCam)
        {
            bossCam.Enabled = true;
            (bossCam.StartDistance, bossCam.EndDistance) = (20, 15);
        }
        if (player.CachedCollider is CapsuleCollider shark) m_mantaFollowDistance = shark.Height;
        m_animControl.PlayIdle();
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        switch (m_state)
        {
            case State.WaitingPlayer: Wait(); break;
            case State.FollowPlayer: Follow(); break;
            case State.InSafeZone: SwimInSafety(); break;
        }
        m_onScreen = GameLogic.ms_gameCamera.View.IsOnScreen2D(Transform.Position);
    }

    void Wait()
    {
        if (!m_onScreen || Vector3.Distance(player.position, Transform.Position) > m_distanceToStartFollow) return;
        m_state = State.FollowPlayer;
        m_animControl.PlaySwim(0);
        if (m_helpParticle) m_helpParticle.Stop();
        if (GGJ2023SpawnersController.Instance) GGJ2023SpawnersController.Instance.ActivateGPSToSafeArea();
        // Any ID but "mantaRay2", even an empty one, gets the first name.
        var name = m_mantaID == "mantaRay2" ? "GGJ23_LOSTMANTA2_NAME" : "GGJ23_LOSTMANTA1_NAME";
        if (HUD_GGJ2023_FillBar.Instance)
            HUD_GGJ2023_FillBar.Instance.ShowMission(Localization.Get("GGJ23_EVENT_MANTA_GUIDE").Replace("{0}", Localization.Get(name)));
    }

    /// <summary>Behind and below the shark.</summary>
    void Follow()
    {
        // A jump takes the place of this frame's swimming.
        if (TryTelportCloser()) return;
        var ahead = player.Transform.Right;
        // Tilting the heading by 45 degrees towards the surface puts the goal below as well as
        // behind. A shark heading right with a distance of 5 gives a goal about 3.5 to its left
        // and 3.5 below; heading left needs the opposite sign.
        var behind = Vector3.Transform(ahead, Maths.AngleAxis(ahead.X >= 0 ? 45 : -45, Vector3.UnitZ));
        var goal = player.position - behind * m_mantaFollowDistance;
        // With a separation of 10, a manta 5 units from its goal has a lag of 0.5 and swims 1.5
        // times as fast as the shark. The separation must not be zero.
        var lag = Vector3.Distance(goal, Transform.Position) / m_maxDistanceSeparation;
        m_movementControl.movementSpeed = Maths.Lerp(2, 1, lag) * player.Steering.GetSpeed();
        m_movementControl.MoveTowardsPoint(goal, false, false);
    }

    /// <summary>One that was left far behind comes back into reach, just outside the picture.</summary>
    bool TryTelportCloser()
    {
        if (player.Shore.isBeached || player.position.Y > GameLogic.WaterHeight) return false;
        if (CameraView.keepAliveWorldBoundsFast.Contains(Transform.Position)) return false;

        // Steps from the shark towards the manta's old place, so it comes back on the side where
        // it was lost. At least one step is taken, and the distance is a multiple of 4.
        var way = Maths.Normalized(Transform.Position - player.position) * JumpStep;
        var place = player.position;
        do place += way;
        while (CameraView.screenWorldBoundsFast.Contains(new FastBounds2D(place, Size)));
        Transform.Position = place;
        return true;
    }

    public void SetStateGoSafeZone(Bounds safeArea)
    {
        // The bounds must be stored before DrawNextPoint reads them.
        m_state = State.InSafeZone;
        m_safeAreaBounds = safeArea;
        DrawNextPoint();
    }

    void SwimInSafety()
    {
        m_movementControl.movementSpeed = m_safeSpeed;
        // Close enough counts as there, since a moving body seldom hits the point exactly.
        if (Vector3.Distance(Transform.Position, m_nextPoint) < 0.2f) DrawNextPoint();
        m_movementControl.MoveTowardsPoint(m_nextPoint, false, false);
    }

    void DrawNextPoint()
    {
        var (min, max) = m_safeAreaBounds;
        m_nextPoint = new Vector3(Util.RandRange(min.X, max.X), Util.RandRange(min.Y, max.Y), 0);
    }
}
