namespace Brinefang;

/// <summary>Who hears that the shark dies and comes back.</summary>
public sealed class Death
{
    public event Action? Died, Revived;

    internal void Tell(bool isDead) => (isDead ? Died : Revived)?.Invoke();
}
