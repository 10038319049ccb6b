namespace Brinefang;

/// <summary>A shark on show in the menus.</summary>
public partial class Menu_Shark : Component;
