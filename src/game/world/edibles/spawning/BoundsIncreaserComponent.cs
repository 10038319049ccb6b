namespace Brinefang;

/// <summary>Keeps its object longer when the camera leaves it behind.</summary>
public class BoundsIncreaserComponent : Component
{
    public int IncreaseBoundsXSize;
    public int IncreaseBoundsYSize;

    protected override void OnStart()
    {
        if (Get<SpawnedObject>() is { } link) link.IncreaseCullingSize(IncreaseBoundsXSize, IncreaseBoundsYSize);
    }
}
