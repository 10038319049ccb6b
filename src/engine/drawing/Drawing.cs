namespace Keel;

/// <summary>Everything that can be drawn, and the values that all shaders read.</summary>
public static class Drawing
{
    internal static readonly List<Camera> cameras = [];
    internal static readonly List<ImageEffect> imageEffects = [];
    static readonly List<Renderer> renderers = [];
    static readonly Picture picture = new();

    /// <summary>Shader values for everything at once; a material's own value of the same name wins.</summary>
    public static MaterialValues Globals { get; private set; } = new();

    /// <summary>The picture of this moment: everything that the cameras saw in the last logic frame. Reused by the next call.</summary>
    public static Picture Prepare()
    {
        picture.Begin();
        foreach (var camera in cameras) picture.Add(camera);
        return picture;
    }

    /// <summary>Finds out who sees what.</summary>
    internal static void StepVisibility()
    {
        SortCameras();
        foreach (var renderer in renderers) renderer.Visible = false;
        foreach (var camera in cameras) Look(camera);
    }

    // Keeps the order of making among equals, which List.Sort doesn't.
    static void SortCameras()
    {
        for (var i = 1; i < cameras.Count; i++)
            for (var k = i; k > 0 && cameras[k - 1].Order > cameras[k].Order; k--)
                (cameras[k - 1], cameras[k]) = (cameras[k], cameras[k - 1]);
    }

    static void Look(Camera camera)
    {
        var volume = new ViewVolume(camera.View * camera.Projection);
        camera.seen.Clear();
        foreach (var renderer in renderers)
        {
            if ((camera.Layers >> renderer.Object.Layer & 1) == 0 || !volume.Touches(renderer.SeenBounds)) continue;
            renderer.Visible = true;
            camera.seen.Add(renderer);
        }
    }

    internal static void Add(Renderer renderer)
    {
        if (renderer.listed >= 0) return;
        renderer.listed = renderers.Count;
        renderers.Add(renderer);
    }

    internal static void Remove(Renderer renderer)
    {
        if (renderer.listed < 0) return;
        var last = renderers[^1];
        renderers[renderer.listed] = last;
        last.listed = renderer.listed;
        renderers.RemoveAt(renderers.Count - 1);
        renderer.listed = -1;
        renderer.Visible = false;
    }

    internal static void Reset()
    {
        cameras.Clear();
        imageEffects.Clear();
        renderers.Clear();
        EffectQuads.Reset();
        Globals = new();
    }
}
