namespace Brinefang;

[Pending("submarines do nothing")]
public class AISub : AI, ISelfDestruct
{
    public void OnSelfDestruct(KillAccumulator killAccumulator) { }
}
