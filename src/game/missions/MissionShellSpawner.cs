namespace Brinefang;

/// <summary>On the spawner of a mission shell: whose mission it belongs to.</summary>
public class MissionShellData : Component
{
    public SharkType sharkType;
}

/// <summary>Hides a shell for as long as its mission is locked.</summary>
[Pending("knows no missions")]
public class MissionShellSpawner : Spawner;
