namespace Brinefang;

[Pending("nobody plays football yet")]
public partial class Football : Component;
