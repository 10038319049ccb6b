namespace Brinefang;

/// <summary>The bar of event runs.</summary>
public static class HUD_GGJ2023_FillBar
{
    [Pending("there is no bar yet")] public static void StartBlinkRecycle() { }
    [Pending("there is no bar yet")] public static void ShowMission(string text) { }
}
