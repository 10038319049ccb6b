namespace Brinefang;

public partial class ForceAppUpdate;
