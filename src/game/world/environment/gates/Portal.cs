/*
 * Moves the shark through a pair of doors, each a small state machine stepped in OnUpdate. The
 * entered door goes from idle to goingIn: LetIn raises the stone and darkens the picture, then
 * calls ComeOut on the other door and falls idle. That door places the shark and is comingOut
 * until LetOut has lowered its own stone and the fade time is over. The block on clicks is taken
 * by the first door but stored in the second, which ends it.
 */
namespace Brinefang;

/// <summary>
/// A door of a passage between two areas. The shark swims through it into the background and comes out of the door at the
/// other end. Some have a stone that slides up for it.
/// </summary>
public sealed class Portal : Component
{
    public enum State { idle, goingIn, comingOut }

    /// <summary>
    /// A stone needs one second for its whole way, as long as the fade.
    /// </summary>
    const float m_doorOpenHeight = 10, DoorSpeed = 10;   // units, and units a second
    const float FadeDepth = 10, FadeSeconds = 1;
    static readonly Vector3[] DustPlaces = [new(-5, -7, -3), new(0, -7, -3), new(5, -7, -3)];

    /// <summary>On this door's side.</summary>
    public AreaTransitionManager.Area m_area = AreaTransitionManager.Area.MainMap;
    public SceneObject? m_destinationPortal;

    /// <summary>The stone, by name; none for an open passage.</summary>
    public string m_doorObjectName = "";

    /// <summary>Comes over the picture as the shark goes in, and lifts where it comes out.</summary>
    public FadePanel? m_darkPrefab;

    /// <summary>
    /// Made at the first entry through this door and used again afterwards.
    /// </summary>
    FadePanel? dark;

    /// <summary>Nothing can be clicked until the shark is out again.</summary>
    IDisposable? m_blocksClicks;
    Transform? door;
    /// <summary>
    /// The height at the start counts as closed; open is 10 units above it.
    /// </summary>
    float m_doorYClosed, m_doorYOpen, m_doorZ, m_fadeTime;

    /// <summary>The shark has just come out here, and must first leave.</summary>
    bool m_locked;
    bool m_startedFading;

    public State m_state { get; private set; }
    public Portal dest { get; private set; } = null!;

    /// <summary>Before the door, behind it, and on the way in.</summary>
    public Transform? m_outsidePoint { get; private set; }
    public Transform? m_insidePoint { get; private set; }
    public Transform? m_insideGuidePoint { get; private set; }

    static Player Shark => GameLogic.ms_player;
    bool LeadsToCrabs => dest.m_area == AreaTransitionManager.Area.CrabCave;

    protected override void OnCreate()
    {
        (m_insidePoint, m_outsidePoint, m_insideGuidePoint) = (Point("InsidePoint"), Point("OutsidePoint"), Point("InsideGuidePoint"));

        Transform Point(string name) => Object.Child(name)!.Transform;
    }

    protected override void OnStart()
    {
        dest = m_destinationPortal!.Get<Portal>()!;
        var stone = m_doorObjectName == "" ? null : Scenes.Find(m_doorObjectName);
        if (!stone) return;
        door = stone.Transform;
        (m_doorYClosed, m_doorZ) = (door.Position.Y, door.Position.Z);
        m_doorYOpen = m_doorYClosed + m_doorOpenHeight;
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (!Player.IsBody(other)) return;
        // ComeOut puts the shark at this door's inside point, and without the lock the trigger
        // could send it straight back.
        if (!m_locked && m_state == State.idle && Shark.Cinematics.CanEnterPortal()) GoIn();
        MissionEventManager.FireEnterCrabCaveEvent();
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (Player.IsBody(other)) m_locked = false;
    }

    public void GoIn()
    {
        // The state is tested again because this method is public and can be called without the
        // trigger.
        if (m_state != State.idle || (UIHudManager.Instance && UIHudManager.Instance.Buttons.IsMapOpened())) return;
        m_state = State.goingIn;
        m_startedFading = false;
        // Announces the place outside the other door, though the shark first appears inside it;
        // ComeOut clears this.
        AreaTransitionManager.Instance!.Destination = dest.m_outsidePoint!.Position;
        Shark.Cinematics.OnPortalEnter(this);
        if (door)
        {
            RaiseDust();
            Grind();
        }
        if (LeadsToCrabs)
        {
            VelkAnalytics.m_GiantCrabCaveFound = true;
            if (UIHudManager.Instance) UIHudManager.Instance.Abilities.HideAbilityButton(true);
        }
        // Stored in the other door, since it is the one that knows when the shark is out.
        dest.m_blocksClicks = GUIRoot.Instance.Blocked.Take();
    }

    protected override void OnDestroy() => m_blocksClicks?.Dispose();

    protected override void OnUpdate()
    {
        // Stands before the idle test, so it works in every state. The field is not cleared, so
        // the token has to bear being disposed of repeatedly.
        if (GameLogic.IsGameOver) m_blocksClicks?.Dispose();   // its run has ended on the way
        if (m_state == State.idle || Clock.Delta <= 0) return;
        m_fadeTime = MathF.Max(m_fadeTime - Clock.Delta, 0);
        if (m_state == State.goingIn) LetIn();
        else LetOut();
    }

    void LetIn()
    {
        // This call also moves the stone, so it must stay ahead of the return below. Without a
        // stone nothing moves and nothing is waited for.
        var doorMoves = door && Slide(m_doorYOpen) < m_doorYOpen;
        if (!m_startedFading && Shark.position.Z > FadeDepth)
        {
            m_startedFading = true;
            m_fadeTime = FadeSeconds;
            Darken();
            Shark.Cinematics.OnPortalAllowFasterMovement();
        }
        // Goes on only when the stone is fully up, the shark was deep enough to start the fade,
        // and the fade has run out.
        if (doorMoves || !m_startedFading || m_fadeTime > 0) return;
        m_state = State.idle;
        // The shark changes place while the picture is dark; only then does it lighten.
        dest.ComeOut();
        if (dark) dark.FadeIn(FadeSeconds, dark.Get<BGFadeSettings>()?.Tint);
    }

    void Darken()
    {
        if (!dark && m_darkPrefab) dark = m_darkPrefab.Instantiate(GameLogic.ms_gameCamera.Object);
        if (dark) dark.FadeOut(FadeSeconds, dark.Get<BGFadeSettings>()?.Tint);
    }

    public void ComeOut()
    {
        m_locked = true;
        var areas = AreaTransitionManager.Instance!;
        areas.EnterArea(m_area);
        areas.Destination = null;
        Shark.Transform.Position = m_insidePoint!.Position;
        GameLogic.ms_gameCamera.Snap();
        m_fadeTime = FadeSeconds;
        m_state = State.comingOut;
        Shark.Cinematics.OnPortalExit(this);
        // Put up at once, at exactly the height by which LetOut recognises that closing has not
        // begun.
        if (door) door.Position = door.Position with { Y = m_doorYOpen };
    }

    void LetOut()
    {
        if (door)
        {
            // The stone stays up until the shark has passed it towards the front.
            if (Shark.position.Z >= m_doorZ) return;
            // True only before the first step down, so the sound plays once.
            if (door.Position.Y == m_doorYOpen) Grind();
            if (door.Position.Y > m_doorYClosed)
            {
                // Reaching the bottom raises dust once; in later frames the test above skips this
                // part while the fade runs out.
                if (Slide(m_doorYClosed) > m_doorYClosed) return;
                RaiseDust();
            }
        }
        if (m_fadeTime > 0) return;
        m_state = State.idle;
        m_blocksClicks?.Dispose();
    }

    /// <summary>
    /// Moves at most 10 units a second and stops on the target: a frame of 0.1 seconds gives 1
    /// unit, or less if less is left. Callers compare the result with the target to see whether it
    /// has arrived.
    /// </summary>
    float Slide(float to)
    {
        var height = Maths.MoveTowards(door!.Position.Y, to, DoorSpeed * Clock.Delta);
        door.Position = door.Position with { Y = height };
        return height;
    }

    void Grind() => Signals.PlayAt(door!.Position, SoundPlayer.SoundEffect.sfx_CrabDoor);

    void RaiseDust()
    {
        foreach (var offset in DustPlaces) ParticleManager.EmitBatchedParticle(ParticleManager.ID.dustLarge, door!.Position + offset);
    }
}
