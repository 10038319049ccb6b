namespace Brinefang;

/// <summary>Builds the ground of the main sea when its scene loads: what one sees and what one bumps into.</summary>
public sealed class SeaGround : Component
{
    public SeaMap Map { get; private set; } = null!;

    protected override void OnCreate() => Map = SeaMap.Load();
}
