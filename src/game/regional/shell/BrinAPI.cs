namespace Brinefang;

public partial class BrinAPI;
