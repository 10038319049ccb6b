namespace Brinefang;

public partial class VelkLogger;
