namespace Brinefang;

/// <summary>Hears that it has to blow up. What dies with it counts for the accumulator.</summary>
public interface ISelfDestruct : IComponent
{
    void OnSelfDestruct(KillAccumulator killAccumulator);
}

/// <summary>Passes the order to blow up on to everything above it.</summary>
public class SelfDestruct : Component
{
    public void OnDestruct(KillAccumulator killAccumulator) =>
        Object.Send<ISelfDestruct>(one => one.OnSelfDestruct(killAccumulator), Reach.Parents);
}
