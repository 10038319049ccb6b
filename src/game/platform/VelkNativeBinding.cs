namespace Brinefang;

public partial class VelkNativeBinding;
