namespace Brinefang;

public partial class RixTracking;
