namespace Brinefang;

public partial class Portal : Component;
