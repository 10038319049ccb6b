namespace Brinefang;

/// <summary>What lives where in the main sea, `content/sea/life.json`.</summary>
public sealed class SeaLife : Asset, IChecked
{
    /// <summary>The same seed puts the same creatures at the same places.</summary>
    public int seed = 1;

    public Dictionary<string, Dweller> dwellers = [];
    public Dictionary<string, PlaceLife> places = [];

    /// <summary>People and craft of the surface and the shores, by place; here `each` counts units along the water.</summary>
    public Dictionary<string, PlaceLife> surface = [];

    /// <summary>What passes by behind the play plane, between these distances from it.</summary>
    public PlaceLife far = new();
    public Vector2 distance = new(10, 24);

    IEnumerable<string> IChecked.Mistakes()
    {
        foreach (var (name, dweller) in dwellers)
            if (!dweller.creature && !dweller.spawner) yield return $"\"{name}\" has no creature";
        foreach (var (place, here) in places.Concat(surface).Append(new("far", far)))
        {
            if (here.each <= 0) yield return $"\"{place}\" needs some water for each spawner";
            foreach (var name in here.life.Keys)
                if (!dwellers.ContainsKey(name)) yield return $"\"{name}\" lives in \"{place}\", but is no dweller";
        }
    }
}

/// <summary>The creatures of one place of the sea.</summary>
public sealed class PlaceLife
{
    /// <summary>Square units of water for each spawner.</summary>
    public float each = 200;

    /// <summary>Names of dwellers, and how common each is.</summary>
    public Dictionary<string, float> life = [];
}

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
}
