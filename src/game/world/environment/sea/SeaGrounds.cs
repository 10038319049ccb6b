namespace Brinefang;

/// <summary>The kinds of ground, `content/sea/grounds.json`.</summary>
public sealed class SeaGrounds
{
    public Dictionary<string, GroundLook> kinds = [];
}

/// <summary>How one kind of ground looks, and what grows and lies on it.</summary>
public sealed class GroundLook
{
    /// <summary>Colour of surfaces that face up, and of walls and ceilings.</summary>
    public Color top = new(0.85f, 0.78f, 0.58f), side = new(0.42f, 0.38f, 0.36f);

    /// <summary>Shines from the cracks, whatever the daylight.</summary>
    public Color glow = Color.Black;

    public List<Growth> growth = [];
}

public enum GrowsOn { Floor, Wall, Ceiling }

/// <summary>One thing that is strewn over a ground.</summary>
public sealed class Growth
{
    public Mesh? model;
    public GrowsOn on;

    /// <summary>Square units of ground for each one, where it grows.</summary>
    public float each = 20;

    /// <summary>Least and greatest height in units; small ones are more frequent.</summary>
    public Vector2 height = new(0.8f, 1.6f);

    /// <summary>0 everywhere to 1 only in few dense patches.</summary>
    public float patchy = 0.5f;

    /// <summary>Each one is multiplied with one of these.</summary>
    public Color[] colors = [Color.White];

    /// <summary>0 straight up to 1 straight out of the ground.</summary>
    public float leans = 0.5f;

    /// <summary>Grows on land; everything else grows in water.</summary>
    public bool dry;

    /// <summary>Light around it in the water; its opacity says how strong.</summary>
    public Color halo = Color.Clear;

    /// <summary>The nearest place to the viewer.</summary>
    public float front = -11;
}
