namespace Keel;

/// <summary>
/// Looks along its object's +z. Turns world points into screen points and back, also without a window. Screen points
/// are pixels from the lower left; viewport points go from 0 to 1; z is the distance in front of the camera.
/// </summary>
public sealed partial class Camera : Component
{
    /// <summary>Cameras draw in rising order, each over what is there.</summary>
    [Authored] public int Order { get; set; }

    /// <summary>Vertical, in degrees.</summary>
    [Authored] public float FieldOfView { get; set; } = 30;
    [Authored] public bool Orthographic { get; set; }

    /// <summary>Half the visible height of an orthographic camera.</summary>
    [Authored] public float HalfHeight { get; set; } = 5;
    [Authored] public float Near { get; set; } = 0.3f;
    [Authored] public float Far { get; set; } = 1000;

    /// <summary>The layers that it sees.</summary>
    [Authored] public int Layers { get; set; } = Physics.AllLayers;
    [Authored] public bool ClearsColor { get; set; } = true;
    [Authored] public bool ClearsDepth { get; set; } = true;
    [Authored] public Color Background { get; set; } = Color.Black;

    /// <summary>Draws into this in place of the window.</summary>
    [NotAuthored] public RenderTexture? target;

    /// <summary>The camera of the run or the menu, tagged "MainCamera".</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in Drawing.cameras)
                if (camera.Object.Tag == "MainCamera") return camera;
            return null;
        }
    }

    /// <summary>What it saw in the last logic frame.</summary>
    internal readonly List<Renderer> seen = [];

    protected internal override void OnEnable() => Drawing.cameras.Add(this);

    protected internal override void OnDisable()
    {
        Drawing.cameras.Remove(this);
        seen.Clear();
    }
}
