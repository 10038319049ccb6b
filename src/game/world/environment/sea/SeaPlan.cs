namespace Brinefang;

/// <summary>
/// The hand-placed part of a sea; the generator adds the rest from the seed. Each sea has a stretch of the world's x for itself.
/// </summary>
public sealed class SeaPlan : Asset
{
    SeaMap? map;

    public int seed = 1;

    /// <summary>Outer limits in units: left, bottom, right, top.</summary>
    public float left, bottom, right, top;

    /// <summary>Height of the ground's profile from left to right.</summary>
    public Curve floor = 0;

    /// <summary>Ground that stands above the profile or hangs free.</summary>
    public List<SeaShape> rocks = [];

    /// <summary>Caves and passages cut out of the ground.</summary>
    public List<SeaShape> hollows = [];

    public List<SeaPlace> places = [];
    public List<SeaLandmark> landmarks = [];

    /// <summary>Shaped when first asked for, and the same for all runs.</summary>
    public SeaMap Map
    {
        get { lock (places) return map ??= new SeaMap(this); }
    }
}

/// <summary>A chain of discs: x, y and radius of each, joined smoothly.</summary>
public sealed class SeaShape
{
    public string name = "";
    public List<Vector3> chain = [];

    /// <summary>Of a hollow: open towards the back too, so that one sees the water behind.</summary>
    public bool through;

    /// <summary>Of a rock: stands behind the play plane only, where one swims past it.</summary>
    public bool behind;
}

/// <summary>A named part of the sea with a look of its own.</summary>
public sealed class SeaPlace
{
    public string name = "";
    public float left, bottom, right, top;

    /// <summary>Where a shark can begin here.</summary>
    public Vector2 start;

    /// <summary>The look of ground and plants, a name in `content/sea/grounds.json`.</summary>
    public string ground = "";

    /// <summary>Of its middle.</summary>
    public float Depth => MathF.Max(0, -(top + bottom) / 2);

    public bool Contains(float x, float y) => x >= left && x < right && y >= bottom && y < top;
}

/// <summary>A model at one place: a pier, a wreck, a buoy.</summary>
public sealed class SeaLandmark
{
    public Mesh? model;
    public Vector3 at;

    /// <summary>Degrees about x, y and z.</summary>
    public Vector3 turn;
    public float scale = 1;

    /// <summary>What it is multiplied with; dark for outlines close to the viewer.</summary>
    public Color color = Color.White;

    /// <summary>Rides the waves.</summary>
    public bool floats;

    /// <summary>`at.Y` counts from the ground below instead of from the water's surface.</summary>
    public bool onGround;
}
