namespace Brinefang;

/// <summary>
/// A part of the player's shark with values of its template. The shark calls the common ones in their turn; only what a
/// single shark has may have a frame of its own.
/// </summary>
public abstract class SharkPart : Component
{
    /// <summary>Known before `OnStart`.</summary>
    public Player Shark { get; internal set; } = null!;
}
