namespace Brinefang;

/// <summary>A menu over the lagoon, where the row of sharks can be moved: the main menu, and the choice for a journey.</summary>
public interface ISharkRow : IComponent
{
    /// <summary>Ask it once for each click.</summary>
    bool IsMenuTouchBlocked();

    /// <summary>Not while something else is in front of the sharks, or one of them changes its form.</summary>
    bool SharkDragEnabled { get; }
    void OnTryScrollToShark(SharkType shark);
    void OnButton_LeftArrow();
    void OnButton_RightArrow();
}
