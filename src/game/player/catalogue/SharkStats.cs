namespace Brinefang;

public partial class SharkStats : Component
{
    public partial class SharkProgress;

    /// <summary>One shark of the catalogue.</summary>
    public partial class Stats
    {
        public bool m_eatMines, m_eatUltramines;
        public float speedMin = 10;
        public int goldRushPointsMultiplier = 1;
    }

    // The shark that is being played
    [Pending("always the first shark")] public SharkType currentGameplaySharkType { get; set; } = SharkType.reef;
    public float sharkSize { get; set; } = 1;
    public float sharkSpeed { get; private set; } = 10;

    public SharkType currentSpawnPointType { get; set; } = SharkType.none;
    public SharkType currentShark { get; set; } = SharkType.reef;

    [Pending("there is no catalogue yet")] public Stats GetStats(SharkType shark) => new();
}
