namespace Brinefang;

public partial class PlatformUtils;
