namespace Brinefang;

[Pending("submarines do nothing")]
public class AISub : AI;
