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

    /// <summary>Who crosses the way of the shark where it would see nobody, and how common each is.</summary>
    public Dictionary<string, float> wanderers = [];

    IEnumerable<string> IChecked.Mistakes()
    {
        foreach (var name in wanderers.Keys)
            if (!dwellers.TryGetValue(name, out var one) || one.shoal == Vector2.Zero) yield return $"\"{name}\" wanders, but is no shoal";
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
