namespace Brinefang;

/// <summary>Who hears that the shark grows.</summary>
public sealed class SharkGrowth
{
    /// <summary>Size and strength are new. Only novelty sharks grow within a run.</summary>
    public event Action? Grew;

    public event Action<int>? LevelUp;

    internal void TellSize() => Grew?.Invoke();
    internal void TellLevel(int level) => LevelUp?.Invoke(level);
}
