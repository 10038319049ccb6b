namespace Brinefang;

/// <summary>Hangs things on the shark.</summary>
static class Attachments
{
    /// <summary>Moves something to one of the shark's named places.</summary>
    public static void FixChild(this Player shark, Transform part, string parentName)
    {
        if (shark.Object.Find(parentName) is { } parent) part.Object.SetParent(parent);
    }

    /// <summary>An effect that waits until it is let go.</summary>
    public static Emitter? Attach(this Player shark, ParticleManager.ID effect, Transform? to = null)
    {
        var emitter = ParticleManager.SpawnAttached(effect, to ? to : shark.Transform, float.PositiveInfinity);
        if (emitter) emitter.Pause();
        return emitter;
    }

    public static TrailRenderer? MakeTrail(this Player shark, SceneObject? template, string place)
    {
        if (!template) return null;
        var trail = template.Instantiate(shark.Object);
        shark.FixChild(trail.Transform, place);
        trail.Transform.LocalPosition = Vector3.Zero;
        var renderer = trail.Get<TrailRenderer>();
        if (renderer) renderer.StartWidth *= shark.Transform.LocalScale.X;
        return renderer;
    }
}
