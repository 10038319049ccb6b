namespace Brinefang;

/// <summary>Moves the game camera by itself for a while.</summary>
public interface ICameraCustomControl : IComponent
{
    void OnUpdate();
}
