namespace Brinefang;

/// <summary>Sets its object down on the sea floor below its authored place. It stands before the components that read the place.</summary>
public sealed class OnSeaFloor : Component
{
    /// <summary>Units above the floor.</summary>
    public float m_height;

    protected override void OnCreate()
    {
        var at = Transform.Position;
        if (SeaMap.Around(at.X) is { } sea) Transform.Position = at with { Y = sea.FloorBelow(at.X, at.Y) + m_height };
    }
}
