namespace Brinefang;

/// <summary>Answers where there is ground and water in a sea, what its places are called and where they lie.</summary>
public sealed class SeaMap
{
    readonly SeaPlan plan;

    public SeaMap(SeaPlan plan)
    {
        this.plan = plan;
        (Ground, Backdrop) = SeaShaper.Shape(plan);
        Outlines = SeaOutline.Trace(Ground);
    }

    /// <summary>The sea that the shark is in; none in menus and test scenes.</summary>
    public static SeaMap? Current => Of(AreaTransitionManager.Instance is { } areas ? areas.currentArea : AreaTransitionManager.Area.MainMap);

    public static SeaMap? Of(AreaTransitionManager.Area area)
    {
        foreach (var ground in Scenes.FindAllByType<SeaGround>())
            if (ground.m_area == area) return ground.Map;
        return null;
    }

    /// <summary>The sea at some place of the world.</summary>
    public static SeaMap? Around(float x)
    {
        foreach (var ground in Scenes.FindAllByType<SeaGround>())
            if (x > ground.m_plan.left && x < ground.m_plan.right) return ground.Map;
        return null;
    }

    /// <summary>The main sea, made anew.</summary>
    public static SeaMap Load() => new(Content.Load<SeaPlan>("sea/places") ?? new SeaPlan());

    public SeaPlan Plan => plan;
    public ClearanceGrid Ground { get; }

    /// <summary>The ground without its caves: what closes them behind the play plane.</summary>
    public ClearanceGrid Backdrop { get; }

    /// <summary>Closed lines around all ground, with the ground to their right: for the map screen.</summary>
    public List<Vector2[]> Outlines { get; }

    /// <summary>With their rectangles, depth and start points. The last one is the open water around all others.</summary>
    public IReadOnlyList<SeaPlace> Places => plan.places;

    public SeaPlace PlaceAt(float x, float y)
    {
        foreach (var place in plan.places)
            if (place.Contains(x, y)) return place;
        return plan.places[^1];
    }

    public SeaPlace? Place(string name) => plan.places.Find(place => place.name.Equals(name, StringComparison.OrdinalIgnoreCase));

    public bool IsSolid(float x, float y) => Clearance(x, y) < 0;

    /// <summary>Distance to the nearest ground, at most 64; negative within the ground.</summary>
    public float Clearance(float x, float y) => Ground.At(x, y);

    /// <summary>Whether a disc lies in water, clear of ground and surface.</summary>
    public bool IsFreeWater(float x, float y, float radius) => y + radius <= 0 && Clearance(x, y) >= radius;

    /// <summary>Water all the way, with room for a disc at its end: who starts there comes into view.</summary>
    public bool IsOpenWay(Vector2 from, Vector2 to, float room)
    {
        if (!IsFreeWater(to.X, to.Y, room)) return false;
        for (var share = 0.25f; share < 1; share += 0.25f)
            if (IsSolid(Maths.Lerp(from.X, to.X, share), Maths.Lerp(from.Y, to.Y, share))) return false;
        return true;
    }

    /// <summary>Height of the ground below a point; the lower limit of the map where there is none.</summary>
    public float FloorBelow(float x, float y)
    {
        const float Close = 0.02f;
        while (y > plan.bottom)
        {
            var room = Clearance(x, y);
            if (room < Close) return y;
            y -= MathF.Max(room * 0.9f, Close);   // as far as the clearance allows, again and again
        }
        return plan.bottom;
    }
}
