namespace Brinefang;

/// <summary>Marks where a run starts, and makes the shark there with its companions.</summary>
public partial class PlayerSpawnPoint : Component
{
    /// <summary>The kind of sharks that start here; the point without one serves all others.</summary>
    public SharkType m_sharkType = SharkType.none;

    public void SpawnPlayer() { }
}
