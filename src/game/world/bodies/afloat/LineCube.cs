namespace Brinefang;

/// <summary>One straight piece of a rope: a unit cube, stretched along its z axis.</summary>
public sealed class LineCube : Component
{
    public void Set(Vector3 p0, Vector3 p1, float thickness)
    {
        var way = p1 - p0;
        if (way == Vector3.Zero) return;
        var up = MathF.Abs(way.X) + MathF.Abs(way.Z) < 0.001f ? Vector3.UnitX : Vector3.UnitY;
        Transform.SetPose((p0 + p1) / 2, Maths.LookRotation(way, up));
        Transform.LocalScale = new Vector3(thickness, thickness, way.Length());
    }
}
