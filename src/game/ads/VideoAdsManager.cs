namespace Brinefang;

public partial class VideoAdsManager;
