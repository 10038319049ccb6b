namespace Brinefang;

/// <summary>Many slanting beams as one mesh that is built once.</summary>
public sealed class CausticRays : Component
{
    const float Lean = 0.3f;   // radians

    public int _RayCount;

    // Where their centres may be
    public float _LowerWorldX, _UpperWorldX, _LowerWorldY, _UpperWorldY, _LowerWorldZ, _UpperWorldZ;

    /// <summary>Half sizes, and what chance adds to them.</summary>
    public float _SizeX, _SizeY, _SizeXJitter, _SizeYJitter;
    public float _BaseAlpha;

    protected override void OnCreate()
    {
        var rays = new Quads();
        for (var i = 0; i < _RayCount; i++) Add(rays);
        Quads.ShowRays(Object, rays.Build("rays"));
    }

    void Add(Quads rays)
    {
        var centre = new Vector3(Util.RandRange(_LowerWorldX, _UpperWorldX),
            Util.RandRange(_LowerWorldY, _UpperWorldY), Util.RandRange(_LowerWorldZ, _UpperWorldZ));
        var a = _SizeX + Util.RandRange(0, _SizeXJitter);
        var b = _SizeY + Util.RandRange(0, _SizeYJitter);
        var shade = Rng.Value;
        rays.Add([Corner(a, b), Corner(-a, b), Corner(-a, -b), Corner(a, -b)], Quads.WholePicture, new Color(shade, shade, _BaseAlpha, 0));

        Vector3 Corner(float x, float y) => centre + Util.RotateXYRadians(new Vector3(x, y, 0), Lean);
    }
}
