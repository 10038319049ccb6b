namespace Brinefang;

/// <summary>Who hears of gold rushes.</summary>
public sealed class GoldRush
{
    public event Action? Began, Ended;

    internal void Tell(bool on) => (on ? Began : Ended)?.Invoke();
}
