/*
 * Saves the status of each mission under the indices of its shark and its place in that shark's
 * list, so reordering either would hand a status to another mission.
 */
namespace Brinefang;

/// <summary>What has become of each mission. Evolved sharks share theirs with their base, so that these stand there twice.</summary>
static class SavedMissions
{
    static NewMission[][] Missions => King._Instance._MissionAchievementsManager.newMissions;

    static string MissionKey(int shark, int mission) => $"MissionStatus[{shark}][{mission}]";

    public static void Write(SavedValues keys)
    {
        for (var shark = 0; shark < Missions.Length; shark++)
            for (var i = 0; i < Missions[shark].Length; i++) keys.AddValue(MissionKey(shark, i), (int)Missions[shark][i].Status);
    }

    public static void Apply(SavedValues keys)
    {
        // SavedSharks writes this count. If it is 3 and there are 5 lists, the last two keep their
        // status; a negative one applies nothing.
        var known = Math.Clamp(keys.GetInt32("NumSharks", SharkStats.numPlayerSharkTypes), 0, Missions.Length);
        for (var shark = 0; shark < known; shark++)
            for (var i = 0; i < Missions[shark].Length; i++)
            {
                var status = (MissionStatus)keys.GetInt32(MissionKey(shark, i), 0);
                // A number without a member in MissionStatus must not reach the game.
                Missions[shark][i].Status = Enum.IsDefined(status) ? status : MissionStatus.eUnavailable;
            }
    }
}
