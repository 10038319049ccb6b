namespace Brinefang;

/// <summary>Prey that comes near a place is taken, and let go when it gets out of reach. Each one wears something meanwhile.</summary>
public sealed class RadarCapture(Func<Edible, bool> mayTake, Func<Edible, SceneObject?> take, Action<Edible> letGo)
{
    readonly Dictionary<Edible, SceneObject?> held = [];
    readonly List<Collider> found = [];
    readonly List<Edible> gone = [];

    /// <summary>`keeps`: those that stay taken wherever they are.</summary>
    public void Release(Vector3 centre, float radius, Func<Edible, bool>? keeps = null)
    {
        foreach (var prey in held.Keys)
            if (!prey || prey.isDying || (Vector3.Distance(prey.position, centre) > radius && keeps?.Invoke(prey) != true)) gone.Add(prey);
        LetGo();
    }

    public void ReleaseAll()
    {
        gone.AddRange(held.Keys);
        LetGo();
    }

    public void Capture(Vector3 centre, float radius)
    {
        Physics.OverlapSphere(centre, radius, found, GameLogic.layerBitsEdible);
        foreach (var collider in found)
            if (collider.Object.GetInParents<Edible>() is { isDying: false } prey && !held.ContainsKey(prey) && mayTake(prey)) held[prey] = take(prey);
    }

    void LetGo()
    {
        foreach (var prey in gone)
        {
            if (held.Remove(prey, out var effect) && effect) SceneObject.Destroy(effect);
            if (prey && !prey.isDying) letGo(prey);
        }
        gone.Clear();
    }
}
