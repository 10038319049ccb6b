namespace Brinefang;

[Pending("submarines do nothing")]
public partial class AISub : AI;
