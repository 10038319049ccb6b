namespace Brinefang;

public enum LivesIn { Water, Surface, Floor, Afloat, Shore, Sky }

/// <summary>One kind of creature, or a few of them together.</summary>
public sealed class Dweller
{
    public SceneObject? creature;

    /// <summary>A template with a spawner, for those that need riders or data; else a bare one is made.</summary>
    public SceneObject? spawner;
    public LivesIn lives;

    /// <summary>How many at once.</summary>
    public int least = 1, most = 1;

    /// <summary>A shoal of this size around its middle; each for itself without one.</summary>
    public Vector2 shoal;

    /// <summary>How far it swims from its home where there is room; a shoal, how far its middle does.</summary>
    public Vector2 roams = new(8, 4);

    /// <summary>Free water that it needs around its home.</summary>
    public float room = 2;

    /// <summary>For tall ones on the floor: open water above them, so that they stand in no cave.</summary>
    public float headroom;

    /// <summary>Steepest ground for those that stand on it, in degrees.</summary>
    public float steepest = 90;

    /// <summary>Units from its home to the nearest other one that keeps apart, so that hunters come one at a time.</summary>
    public float apart;

    /// <summary>Highest and lowest home, below the surface; on the shore the ground there, in the sky the height above.</summary>
    public Vector2 depth = new(1.5f, 1000);

    /// <summary>Smaller sharks never meet it.</summary>
    public SharkType forSharksFrom = SharkType.reef;

    /// <summary>Seconds until it is back after it was eaten, and the chance in percent that it is there in a run.</summary>
    public float returns = 45, chance = 100;

    /// <summary>In runs of events it stays away until so much of the event is done, 0 to 1.</summary>
    public float fromProgress;

    /// <summary>Scale of the smallest and the largest.</summary>
    public Vector2 scale = Vector2.One;

    /// <summary>People who come together keep within so many units.</summary>
    const float GroupRadius = 3;

    /// <summary>Size of the box around them that wakes them, so that nobody sees them appear.</summary>
    const float OutOfSight = 10;

    /// <summary>Distance that creatures keep from the ground.</summary>
    const float Margin = 1;

    public bool IsAbove => lives is LivesIn.Afloat or LivesIn.Shore or LivesIn.Sky;

    /// <summary>It comes after small sharks, or the smallest ones can't eat it. What only large ones meet is their own kind of fun.</summary>
    public bool IsDangerous =>
        forSharksFrom < SharkType.tiger && creature && creature.Get<Edible>() is var prey &&
        prey && (prey.m_minSharkType > SharkType.reef || (creature.Get<AI>() is var mind && mind && mind.IsEnemyAttacker()));

    /// <summary>Makes this object, which stands in its sea, a home.</summary>
    public Spawner SettleAt(SceneObject place, SeaMap map, AreaTransitionManager.Area area)
    {
        var home = place.Transform.LocalPosition;
        var free = MathF.Min(map.Clearance(home.X, home.Y), -home.Y) - Margin;
        var spawner = shoal.X > 0 ? AddShoal(place, free) : place.GetOrAdd<Spawner>();
        spawner.m_area = area;
        if (creature) spawner.m_spawnObject = creature;
        (spawner.m_minSpawn, spawner.m_maxSpawn) = (least, most);
        (spawner.m_scaleMin, spawner.m_scaleMax) = (scale.X, scale.Y);
        spawner.m_baseRespawnTime = returns;
        spawner.m_randomSpawnPercent = chance;
        spawner.m_minSharkType = forSharksFrom;
        (spawner.m_evenPointsPercentage, spawner.m_eventPointsCheckLower) = (fromProgress, true);   // in runs of events, too
        if (IsAbove || headroom > 0) spawner.m_extraBoundsSizeX = spawner.m_extraBoundsSizeY = OutOfSight;
        if (IsAbove)
        {
            spawner.m_overrideWanderRangeX = roams.X;
            (spawner.m_randomSpawnRadius, spawner.m_spawnAtFixedHeight) = (most > 1 ? MathF.Min(roams.X / 2, GroupRadius) : 0, true);
            return spawner;
        }
        var scatter = spawner.m_randomSpawnRadius = lives == LivesIn.Floor ? 0 : Math.Clamp(free / 2, 0, 4);
        if (shoal.X > 0 || lives == LivesIn.Floor) return spawner;

        var ranges = place.Add<AIGenericFishData>();
        (ranges.m_moveRangeX, ranges.m_moveRangeY) = (MathF.Min(roams.X, free - scatter), MathF.Min(roams.Y, free - scatter));
        return spawner;
    }

    /// <summary>Smaller where there is less room.</summary>
    ShoalSpawner AddShoal(SceneObject place, float free)
    {
        var whole = shoal + roams;
        var share = Math.Clamp(free / MathF.Max(whole.X, whole.Y), 0.2f, 1);
        var school = place.Add<Shoal>();
        (school.m_shoalRadiusX, school.m_shoalRadiusY) = (shoal.X * share, shoal.Y * share);
        (school.m_centreMoveRangeX, school.m_centreMoveRangeY) = (roams.X * share, roams.Y * share);
        (school.m_centreMoveSpeedX, school.m_centreMoveSpeedY) = (2.5f, 1.6f);
        (school.m_evadeRadiusX, school.m_evadeRadiusY) = (4.8f, 2.8f);   // no farther than the picture
        var spawner = place.Add<ShoalSpawner>();
        spawner.m_shoal = school;
        return spawner;
    }
}
