namespace Brinefang;

/// <summary>Claws hurt whatever the box around them touches.</summary>
public static class ClawBox
{
    public static bool Hits(Vector3 claw, float radius, Collider victim) =>
        Bounds.FromCentre(claw, new Vector3(2 * radius)).Intersects(victim.Bounds);
}
