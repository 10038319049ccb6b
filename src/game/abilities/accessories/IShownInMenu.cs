namespace Brinefang;

/// <summary>A part of worn things that also works on a shark in the menu, where no run is.</summary>
public interface IShownInMenu : IComponent;
