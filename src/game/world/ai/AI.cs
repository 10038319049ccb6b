namespace Brinefang;

public partial class AI : Component;
