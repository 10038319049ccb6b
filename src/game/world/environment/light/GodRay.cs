/*
 * Draws slanting light rays, in the sea by GodRay and behind the menus by GodRayFE. A GodRay picks
 * its size once and shares one mesh with the others. Each update it is either culled by depth or,
 * in a run, handed to Recycle, which moves it along X when it has left the surroundings of the
 * picture. MoveTo is the way to shift it, as it keeps _Position, the bounds and the transform in
 * step. GodRayFE builds a mesh of its own and then stays put.
 */
namespace Brinefang;

/// <summary>
/// A ray of light that hangs from the surface. In a run it waits beside the picture on the side to which the shark swims,
/// passes through, and begins again; far below the surface it disappears.
/// </summary>
public sealed class GodRay : Component
{
    static readonly PerSession<Mesh?> beam = new();

    readonly FastBounds2D godrayBounds = new();
    MeshRenderer shown = null!;
    Vector3 _Position;
    float _YMin;
    float cameraX;
    bool _Culled, waitUntilOnScreen, forceReposition = true;

    static bool InRun => App.ms_instance;

    protected override void OnCreate()
    {
        var length = 10 + Rng.Range(0f, 5);
        var z = InRun ? Rng.Range(1f, 15) : 0;
        var shade = Rng.Value;
        var width = InRun ? Rng.Range(1f, 2) : Rng.Range(1.75f, 3.5f);
        Transform.Position += new Vector3(0, 0, z);
        Transform.LocalScale *= new Vector3(width, length, 1);
        shown = Quads.ShowRays(Object, beam.Value ??= Beam());
        shown.tint = new Vector4(shade, 0, 0, 0);
        _Position = Transform.Position;
        godrayBounds.Set(shown.Bounds);
        // The lower end as created. MoveTo shifts godrayBounds but not this value, which serves
        // the culling test.
        _YMin = godrayBounds.y0;
    }

    /// <summary>All rays are one mesh, drawn in one go. It leans.</summary>
    static Mesh Beam()
    {
        var ray = new Quads();
        // The lower edge lies 0.7 further right than the upper one. The object's scale stretches
        // this unit shape to its width and length.
        ray.Add([new(-0.5f, 0, 0), new(0.5f, 0, 0), new(1.2f, -1, 0), new(0.2f, -1, 0)], Quads.WholePicture, Color.Black);
        return ray.Build("ray");
    }

    protected override void OnUpdate()
    {
        var screen = CameraView.screenWorldBoundsFast;
        if (App.paused || screen.w <= 0) return;
        // Hidden when the ray ends above the picture, or when the picture's lower edge is above
        // height 1.
        if (_YMin > screen.y1 || screen.y0 > 1)
        {
            if (!_Culled) Cull();
            return;
        }
        shown.Enabled = true;
        _Culled = false;
        if (InRun) Recycle(screen, CameraView.keepAliveWorldBoundsFast);
        MoveTo(_Position with { Y = GameLogic.WaterHeight });
        forceReposition = false;
    }

    void Cull()
    {
        // Once it is shown again in a run, forceReposition places it anywhere across the picture
        // rather than beside it.
        shown.Enabled = waitUntilOnScreen = false;
        _Culled = forceReposition = true;
    }

    void Recycle(FastBounds2D screen, FastBounds2D around)
    {
        if (forceReposition) Reposition(screen.x0, screen.x1);
        else if (godrayBounds.Intersects(around)) waitUntilOnScreen &= !godrayBounds.Intersects(screen);
        else if (!waitUntilOnScreen)
        {
            // With a picture from 0 to 100 and surroundings from -20 to 120, a camera moving right
            // gets the ray between 100 and 120, otherwise between -20 and 0.
            if (CameraView.position.X > cameraX) Reposition(screen.x1, around.x1);
            else Reposition(around.x0, screen.x0);
        }
        cameraX = CameraView.position.X;
    }

    void Reposition(float left, float right)
    {
        MoveTo(_Position with { X = Util.RandRange(left, right) });
        waitUntilOnScreen = true;
        forceReposition = false;
    }

    void MoveTo(Vector3 place)
    {
        // Taken before _Position is overwritten, since the bounds are shifted by the difference.
        var way = place - _Position;
        godrayBounds.SetMinMax(godrayBounds.x0 + way.X, godrayBounds.y0 + way.Y, godrayBounds.x1 + way.X, godrayBounds.y1 + way.Y);
        Transform.Position = _Position = place;
    }
}

/// <summary>A ray of light behind the menus; weak devices do without.</summary>
public sealed class GodRayFE : Component
{
    protected override void OnCreate()
    {
        if (App.LowOrMediumDevice)
        {
            Object.SetActive(false);
            return;
        }
        var bottom = -10.5f - Rng.Range(0f, 5);
        var z = Rng.Range(-1f, 15);
        // Between 1 and 2, so the ray is 2 to 4 wide.
        var half = (Rng.Range(0f, 2) + 2) / 2;
        // Moves the section of the picture that the ray shows; its width stays 1.
        var shift = Rng.Range(0f, 10);
        var ray = new Quads();
        ray.Add([new(-half, -0.5f, z), new(half, -0.5f, z), new(half, bottom, z), new(-half, bottom, z)],
            [new(shift, 0), new(shift + 1, 0), new(shift + 1, 1), new(shift, 1)], new Color(Rng.Value, 0, 0));
        Quads.ShowRays(Object, ray.Build("ray"));
        Transform.LocalRotation = Maths.FromEuler(0, 0, -35);
    }
}
