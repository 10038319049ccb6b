namespace Brinefang;

public partial class MissionAchievementsManager;
