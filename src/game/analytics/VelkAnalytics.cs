namespace Brinefang;

public partial class VelkAnalytics;
