namespace Brinefang;

/// <summary>A part of worn things that also works on a shark in the menu, where no run is.</summary>
public interface IShownInMenu : IComponent;

public static class ShownInMenu
{
    /// <summary>No player steers the shark that wears it, even while a run goes on elsewhere.</summary>
    public static bool IsOnShow<T>(this T part) where T : Component, IShownInMenu => part.GetInParents<Player>(inactiveToo: true) is null;
}
