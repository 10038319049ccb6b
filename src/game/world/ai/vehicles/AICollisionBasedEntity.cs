namespace Brinefang;

/// <summary>Something that breaks when the shark runs into it.</summary>
[Pending("it holds")]
public class AICollisionBasedEntity : AIKillStrings
{
    public void Destroy(Eater? eater) { }
}
