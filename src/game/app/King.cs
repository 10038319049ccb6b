namespace Brinefang;

public partial class King : Component;
