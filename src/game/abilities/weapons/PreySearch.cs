/*
 * Searches a sphere for prey that passes the caller's filter; both searches refill the one found
 * list, so a filter must not search with the same instance.
 */
namespace Brinefang;

/// <summary>Looks around for something to shoot at.</summary>
public sealed class PreySearch(int layers = GameLogic.layerBitsEdible)
{
    readonly List<Collider> found = [];

    [Living]
    public Edible? Nearest(Vector3 centre, float reach, Func<Edible, bool> wants)
    {
        Physics.OverlapSphere(centre, reach, found, layers);
        var nearest = float.MaxValue;
        Edible? best = null;
        foreach (var collider in found)
        {
            var root = Util.GetRootPrefab(collider.Transform);
            var away = Vector3.DistanceSquared(root.Position, centre);
            // Measures to the root, not the collider. The cheap distance test goes first, so wants
            // is asked only about closer candidates; on a tie the earlier one stays.
            if (away < nearest && root.Object.Get<Edible>() is { } edible && wants(edible)) (nearest, best) = (away, edible);
        }
        return best;
    }

    /// <summary>Each once, in no order.</summary>
    public void All(Vector3 centre, float reach, Func<Edible, bool> wants, List<Edible> prey)
    {
        prey.Clear();
        Physics.OverlapSphere(centre, reach, found, layers);
        foreach (var collider in found)
            if (collider.GetInParents<Edible>() is { } edible && !prey.Contains(edible) && wants(edible)) prey.Add(edible);
    }
}
