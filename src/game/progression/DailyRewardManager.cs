namespace Brinefang;

public partial class DailyRewardManager;
