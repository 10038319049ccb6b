namespace Brinefang;

/// <summary>A shark on show in the menus.</summary>
public class Menu_Shark : Component;
