namespace Brinefang;

[Pending("there are no missions")]
public class MissionAchievementsManager : Component
{
    /// <summary>Missions count during runs only.</summary>
    public bool MissionsSystemEnabled { get; private set; }

    public void SetMissionsSystemEnabled(bool enabled) => MissionsSystemEnabled = enabled;
}
