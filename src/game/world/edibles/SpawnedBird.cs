namespace Brinefang;

/// <summary>The link of a bird, which belongs to no spawner: it lives for some seconds and then until it is out of view.</summary>
public partial class SpawnedBird : SpawnedObject
{
    public event Action<SpawnedBird>? Killed;

    public override void OnKilled(bool onlyCulled) => Killed?.Invoke(this);
}
