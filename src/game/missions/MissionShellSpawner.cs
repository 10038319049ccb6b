namespace Brinefang;

/// <summary>On the spawner of a mission shell: whose mission it opens. That is the super mission; all others open by themselves.</summary>
public sealed class MissionShellData : Component
{
    public SharkType sharkType;

    public NewMission? missionToUnlock => King._Instance._MissionAchievementsManager.MissionsOf(sharkType).LastOrDefault();
}

/// <summary>Hides a shell for as long as its mission is locked, and only from the shark that it is for.</summary>
public sealed class MissionShellSpawner : Spawner
{
    public override bool CanSpawn() =>
        (Get<MissionShellData>() is not { } data
         || (King._Instance._MissionAchievementsManager.currentShark == data.sharkType && data.missionToUnlock is { Status: MissionStatus.eUnavailable }))
        && base.CanSpawn();
}
