namespace Brinefang;

/// <summary>
/// The ghost's boost takes it through walls: as soon as one is before it, and open water behind that, it glides there, out of
/// reach of everything.
/// </summary>
public sealed class CrossWallsAbility : HeldPower
{
    const int Walls = 0x404001, World = GameLogic.layerBitWorldBounds, Rock = GameLogic.layerBitDefault;
    const float Skin = 0.2f;
    const float QuipPause = 5;          // seconds
    const float Towards = -7;           // it comes so far out of the play plane, before the rock
    const float SeeThrough = 0.35f;     // while it is on its way
    const float BlinkTime = 0.1f;       // seconds

    /// <summary>For a way of the length `m_maxDistanceJump`, in seconds.</summary>
    public float m_maxTeleportingTimeAtMaxDistance = 1;
    public float m_maxDistanceJump = 32;

    /// <summary>How close a wall must be.</summary>
    public float m_distanceToStartCrossing = 3;
    public ParticleSystem? m_trail;

    /// <summary>Seconds after it, in which nothing hurts.</summary>
    public float m_invulnerableTime = 2;

    readonly List<Collider> found = [];
    Vector3 m_startPoint, m_exitPoint;
    SharkCage? m_sharkCage;
    float m_maxTeleportingTime, m_currentTeleportingTime, m_showQuipCoolDown, safeFor;

    public bool IsCrossing { get; private set; }

    float Room => ((CapsuleCollider)Shark.CachedCollider).Radius * Shark.Transform.LocalScale.X * 2;
    float Length => ((CapsuleCollider)Shark.CachedCollider).Height * Shark.Transform.LocalScale.X / 2;

    protected override void Begin() { }

    protected override void OnUpdate()
    {
        if (App.paused || !Shark) return;
        m_showQuipCoolDown -= Clock.Delta;
        if (safeFor > 0) BeSafe();
        if (IsCrossing) Cross();
        else base.OnUpdate();
    }

    void BeSafe()
    {
        safeFor -= Clock.Delta;
        if (safeFor % (2 * BlinkTime) > BlinkTime) Shark.Holds.Hidden.Take(this);
        else Shark.Holds.Hidden.Release(this);
        if (safeFor <= 0) Shark.Holds.Invulnerable.Release(this);
    }

    protected override void GoOn()
    {
        var from = Shark.position with { Z = 0 };
        var ahead = Maths.Normalized(Shark.Transform.Right with { Z = 0 });
        if (!Physics.Ray(from, ahead, out var wall, m_distanceToStartCrossing * Shark.Transform.LocalScale.X + Length, Walls, triggers: false)) return;
        if (wall.Object.Tag == "BreakOnCrossThrough")
        {
            m_sharkCage = wall.Object.Get<SharkCage>();
            Start(from, wall.Point + ahead * (2 * Length));
        }
        else if (wall.Object.Layer == GameLogic.layerIndexSolidEnemy) return;
        else if (Physics.Ray(from, ahead, out _, m_maxDistanceJump, World, triggers: false)) Quip("IG_TEXTPULSE_TP_PLAYER_DEADEND");
        else if (FindExit(wall.Point, ahead) is { } exit) Start(from, exit);
        else Quip("IG_TEXTPULSE_TP_PLAYER_FAR");
    }

    /// <summary>The nearest open water beyond the wall, with room for the shark.</summary>
    Vector3? FindExit(Vector3 wall, Vector3 ahead)
    {
        var map = SeaMap.Current;   // the ground's blocks have gaps between them
        for (var way = Room; way <= m_maxDistanceJump; way += Skin * 4)
        {
            var place = wall + ahead * way;
            if (map?.Clearance(place.X, place.Y) < Room) continue;
            Physics.OverlapSphere(place, Room, found, Rock, triggers: false);
            if (found.Count == 0 && Physics.Ray(place, -ahead, out _, way, Rock, triggers: false)) return place + ahead * Skin;
        }
        return null;
    }

    void Quip(string key)
    {
        if (m_showQuipCoolDown > 0) return;
        m_showQuipCoolDown = QuipPause;
        FloatingText.Quip(Localization.Get(key), Shark.position);
    }

    void Start(Vector3 from, Vector3 to)
    {
        (IsCrossing, m_startPoint, m_exitPoint, m_currentTeleportingTime) = (true, from, to, 0);
        m_maxTeleportingTime = m_maxTeleportingTimeAtMaxDistance * Vector3.Distance(from, to) / m_maxDistanceJump;
        Shark.Holds.Carried.Take(this);
        Shark.Holds.OutOfPhysics.Take(this);
        Shark.Holds.Invulnerable.Take(this);
        Shark.Holds.Hidden.Release(this);
        safeFor = 0;
        Show(SeeThrough);
        if (m_trail) m_trail.Play();
    }

    static void Show(float seeThrough) => Shark.GetInChildren<Model>()!.Material.Values.Set("_CloakingIntensity", seeThrough);

    /// <summary>In a bow before the rock, so that the player sees it.</summary>
    void Cross()
    {
        m_currentTeleportingTime += Clock.Delta;
        var share = MathF.Min(m_currentTeleportingTime / m_maxTeleportingTime, 1);
        Shark.velocity = Vector3.Zero;
        Shark.Transform.Position = Vector3.Lerp(m_startPoint, m_exitPoint, share) with { Z = Towards * MathF.Sin(share * MathF.PI) };
        if (share < 1) return;
        Land();
        MissionEventManager.FirePlayerCrossWall();
        Shark.Holds.Invulnerable.Take(this);
        safeFor = m_invulnerableTime;
        if (m_sharkCage) m_sharkCage.RequestExplode(dueToEating: false);
        m_sharkCage = null;
    }

    void Land()
    {
        IsCrossing = false;
        Shark.Transform.Position = m_exitPoint;
        Shark.Holds.Carried.Release(this);
        Shark.Holds.OutOfPhysics.Release(this);
        Shark.Holds.Invulnerable.Release(this);
        Show(0);
        if (m_trail) m_trail.Stop();
    }

    /// <summary>Letting go of the boost doesn't leave it in the rock.</summary>
    protected override void End() { }

    public override void CutShort()
    {
        base.CutShort();
        safeFor = 0;
        if (IsCrossing) Land();
    }
}
