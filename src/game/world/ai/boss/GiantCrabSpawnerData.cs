namespace Brinefang;

/// <summary>On a spawner of giant crabs: which one it makes, and how that was left. The last one killed is saved.</summary>
public sealed class GiantCrabSpawnerData : Component
{
    static readonly PerSession<GiantCrabType> lastKilled = new();

    public GiantCrabType m_crabType = GiantCrabType.small;

    /// <summary>Share of its health, and where it lay when it was left nearly dead.</summary>
    [NotAuthored] public float health = 1;
    [NotAuthored] public Vector3 deathPos;
    [NotAuthored] public Quaternion deathRot = Quaternion.Identity;

    public static GiantCrabType ms_lastKilledType { get => lastKilled.Value; set => lastKilled.Value = value; }

    /// <summary>A crab that nobody knows counts as none.</summary>
    public static void Restore(int saved) => ms_lastKilledType = Enum.IsDefined((GiantCrabType)saved) ? (GiantCrabType)saved : GiantCrabType.none;
}
