namespace Keel;

/// <summary>The colours that all screens share, by name: `content/ui/colors.doc.json`. Authored data writes "@gold".</summary>
public static class Palette
{
    const string Path = "ui/colors";

    public static IReadOnlyDictionary<string, Color> All => Content.Load<Dictionary<string, Color>>(Path) ?? [];

    public static bool TryGet(string name, out Color color) => All.TryGetValue(name.TrimStart('@'), out color);
}
