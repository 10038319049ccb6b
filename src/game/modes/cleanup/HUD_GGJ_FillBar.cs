namespace Brinefang;

/// <summary>The bar of the ocean clean-up event.</summary>
public static class HUD_GGJ_FillBar
{
    [Pending("there is no bar yet")] public static void StartBlinkRecycle() { }
}

/// <summary>The bar of event runs.</summary>
public static class HUD_GGJ2023_FillBar
{
    [Pending("there is no bar yet")] public static void StartBlinkRecycle() { }
    [Pending("there is no bar yet")] public static void ShowMission(string text) { }
}
