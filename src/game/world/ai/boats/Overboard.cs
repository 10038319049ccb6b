namespace Brinefang;

/// <summary>How people leave their boat when it throws them out.</summary>
public static class Overboard
{
    /// <summary>Units a second to the side that they face, and upwards.</summary>
    public static void Throw(Component one, float aside, float up)
    {
        one.Object.SetParent(null);
        if (one.Get<Body>() is not { } body) return;
        body.Kinematic = false;
        body.Velocity = (one.Transform.Right * aside) with { Y = up };
    }
}
