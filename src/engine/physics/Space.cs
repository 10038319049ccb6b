/*
 * Keeps the pieces of colliders in a grid in step with their transforms and answers overlap, ray
 * and sweep queries from it. Added or moved transforms wait in a list until `CatchUp` places their
 * colliders, which happens at the start of a query and twice in a step. A query then lets the grid
 * collect candidates in `near`, drops those of unwanted layers or triggers, and leaves the exact
 * test to `Shapes`. Queries and steps share `near`, so no new search may begin while a loop still
 * reads the last one.
 */
using System.Numerics;

namespace Keel;

/// <summary>Everything physical of the running game. A new one replaces it at a reset.</summary>
sealed partial class Space
{
    /// <summary>Objects with colliders whose pose has changed since they were last looked at.</summary>
    readonly List<Transform> moved = [];

    /// <summary>Shapes that queries ask with.</summary>
    public readonly Piece probe = new(null), boxProbe = new(null);

    readonly Grid grid = new();
    readonly List<Piece> near = [];
    /// <summary>
    /// Number of the latest `Overlap`; a collider that carries it in `found` is already in that
    /// result.
    /// </summary>
    uint search;

    public void Add(Collider collider)
    {
        // Must be set before the next `CatchUp`, which passes over colliders that aren't live;
        // until then the grid doesn't hold the new pieces.
        collider.live = true;
        colliders.Add(collider);
        Moved(collider.Transform);
    }

    /// <summary>Notes a transform until the next look at it; from then on it tells of its changes itself.</summary>
    public void Moved(Transform transform)
    {
        transform.watched = false;
        moved.Add(transform);
    }

    public void Remove(Collider collider)
    {
        // The transform may still wait in `moved`; without this, `CatchUp` would put the pieces
        // back into the grid.
        collider.live = false;
        colliders.Remove(collider);
        TakeOut(collider);
    }

    public void TakeOut(Collider collider)
    {
        foreach (var piece in collider.pieces) grid.Remove(piece);
    }

    /// <summary>Takes over what the game has written into transforms and shapes.</summary>
    void CatchUp()
    {
        // Counts are read anew each round, so a transform that is noted during the loop is still
        // handled before the list is cleared.
        for (var i = 0; i < moved.Count; i++)
        {
            var components = moved[i].Object.components;
            for (var j = 0; j < components.Count; j++)
                if (components[j] is Collider { live: true } collider)
                {
                    Place(collider);
                    // Reached only with a live collider; a transform that has none left stays
                    // unwatched.
                    moved[i].watched = true;
                }
        }
        moved.Clear();
    }

    void Place(Collider collider)
    {
        collider.Place();
        foreach (var piece in collider.pieces) grid.Put(piece);
    }

    // Queries

    public void Overlap(Piece with, int layers, bool triggers, List<Collider> found)
    {
        found.Clear();
        CatchUp();
        grid.Find(with.box, near);
        search++;
        foreach (var piece in near)
        {
            var collider = piece.collider!;
            if (collider.found == search || !Wanted(collider, layers, triggers) || !Shapes.Overlap(piece, with)) continue;
            // Marked only after a true overlap: if the first of three pieces misses and the second
            // overlaps, the collider is added once and the third is skipped.
            collider.found = search;
            found.Add(collider);
        }
    }

    public bool Ray(Vector3 origin, Vector3 direction, float length, int layers, bool triggers, out RayHit hit)
    {
        hit = default;
        var found = false;
        if (!FindOnRay(origin, ref direction, length)) return false;
        foreach (var piece in near)
        {
            if (!Wanted(piece.collider!, layers, triggers)) continue;
            if (!Shapes.Ray(piece, origin, direction, length, out var distance, out var normal)) continue;
            (found, length) = (true, distance);
            // `length` has shrunk to this distance, so after a hit at 4 on a ray of 10 the rest
            // are tested only up to 4, and the last hit stored is the nearest.
            hit = new RayHit(piece.collider!, origin + direction * distance, normal, distance);
        }
        return found;
    }

    public void RayAll(Vector3 origin, Vector3 direction, float length, int layers, bool triggers, List<RayHit> hits)
    {
        hits.Clear();
        if (!FindOnRay(origin, ref direction, length)) return;
        foreach (var piece in near)
            if (Wanted(piece.collider!, layers, triggers) &&
                Shapes.Ray(piece, origin, direction, length, out var distance, out var normal))
                Keep(new RayHit(piece.collider!, origin + direction * distance, normal, distance), hits);
    }

    /// <summary>
    /// Hands the direction back at length one, so that distances along it are in world units; a
    /// zero direction finds nothing.
    /// </summary>
    bool FindOnRay(Vector3 origin, ref Vector3 direction, float length)
    {
        CatchUp();
        direction = Maths.Normalized(direction);
        if (direction == Vector3.Zero) return false;
        grid.Find(origin, direction, length, near);
        return near.Count > 0;
    }

    public void Sweep(Piece moving, Vector3 way, int layers, bool triggers, List<RayHit> hits)
    {
        hits.Clear();
        CatchUp();
        grid.Find(Along(moving.box, way), near);
        // `part` is a share of the way: 0.4 of a way 5 long gives a distance of 2.
        foreach (var piece in near)
            if (Wanted(piece.collider!, layers, triggers) &&
                Shapes.Sweep(moving, piece, way, out var part, out var normal, out var point))
                Keep(new RayHit(piece.collider!, point, normal, part * way.Length()), hits);
    }

    /// <summary>Sorted by distance, and of each collider only the nearest hit.</summary>
    static void Keep(in RayHit hit, List<RayHit> hits)
    {
        for (var i = 0; i < hits.Count; i++)
            if (ReferenceEquals(hits[i].Collider, hit.Collider))
            {
                if (hits[i].Distance <= hit.Distance) return;
                hits.RemoveAt(i);
                break;
            }
        // Searching from the end puts a hit behind others of equal distance.
        var at = hits.Count;
        while (at > 0 && hits[at - 1].Distance > hit.Distance) at--;
        hits.Insert(at, hit);
    }

    /// <summary>
    /// `layers` has one bit per layer: layer 3 is wanted if the bit worth 8 is set.
    /// </summary>
    static bool Wanted(Collider collider, int layers, bool triggers) =>
        (layers & 1 << collider.Object.Layer) != 0 && (triggers || !collider.IsTrigger);

    /// <summary>
    /// Box around start and end of the way: 0 to 1 moved by -3 gives -3 to 1.
    /// </summary>
    static Bounds Along(in Bounds box, Vector3 way) =>
        new(Vector3.Min(box.Min, box.Min + way), Vector3.Max(box.Max, box.Max + way));
}
