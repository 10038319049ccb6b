/*
 * Makes the wreckage of a cage: ThrowSmall and Break scatter pieces over its visible area, and
 * Break also takes a broken copy apart into loose bars. All of them pass through Fling, which
 * drives them away from the centre in the XY plane.
 */
namespace Brinefang;

/// <summary>The pieces that fly off a shark cage.</summary>
public sealed class CageDebris : Component
{
    const int Pieces = 8;
    const float SmallScale = 0.75f;
    const float FastestSpin = 200 * Maths.Radians;

    /// <summary>Its bars, as children of the first child.</summary>
    public SceneObject? m_brokenCagePrefab;
    public SceneObject? m_smallDebrisPrefab, m_largeDebrisPrefab;

    /// <summary>What is seen of it, as large as it is now.</summary>
    Bounds Area => GetInChildren<MeshRenderer>() is { } look ? look.Bounds : new Bounds(Transform.Position, Transform.Position);

    public void ThrowSmall() => Throw(m_smallDebrisPrefab, SmallScale);

    public void Break()
    {
        Throw(m_largeDebrisPrefab, 1);
        if (!m_brokenCagePrefab) return;
        var centre = Area.Centre;
        var broken = App.ms_spawnerManager.Spawn(m_brokenCagePrefab, null, Transform.Position, Transform.Rotation, Transform.LocalScale.X);
        // Loops over a copy, because taking a bar from its parent changes the list of children.
        foreach (var bar in broken.Children[0].Children.ToArray())
        {
            bar.SetParent(null);
            Fling(bar.GetOrAdd<Body>(), centre, Rng.Range(4f, 6f));
        }
        // The bars have left it by now, so they don't go with it.
        EngineObject.Destroy(broken);
    }

    void Throw(SceneObject? template, float scale)
    {
        if (!template) return;
        // Measured once, so that all pieces spread from the same centre.
        var area = Area;
        for (var i = 0; i < Pieces; i++)
        {
            var place = new Vector3(Rng.Range(area.Min.X, area.Max.X), Rng.Range(area.Min.Y, area.Max.Y), 0);
            var piece = App.ms_spawnerManager.Spawn(template, null, place, Rng.Rotation, Transform.LocalScale.X * scale);
            if (piece.Get<Body>() is { } body) Fling(body, area.Centre, Rng.Range(5f, 6f));
        }
    }

    static void Fling(Body piece, Vector3 centre, float speed)
    {
        // Only the direction from the centre counts, not the distance: a piece 3 right and 4 above
        // it, at speed 5, gets (3, 4, 0).
        piece.Velocity = Maths.Normalized((piece.Transform.Position - centre) with { Z = 0 }) * speed;
        piece.AngularVelocity = Rng.OnUnitSphere * Rng.Range(0, FastestSpin);
    }
}
