namespace Keel;

/// <summary>Names for the layers 0 to 31, from the table `content/layers.doc.json`.</summary>
public static class Layers
{
    static Dictionary<string, int> Names => Content.Load<Dictionary<string, int>>("layers") ?? [];

    /// <summary>-1 when no layer is called so.</summary>
    public static int Named(string name) => Names.GetValueOrDefault(name, -1);

    internal static int Read(DataNode node)
    {
        if (node.Kind == DataKind.Number && node.Number is >= 0 and <= 31 && node.Number == Math.Floor(node.Number)) return (int)node.Number;
        if (node.Text is not { } name) throw ValueReader.Expected(node, "a layer from 0 to 31 or its name");
        return Names.TryGetValue(name, out var layer) ? layer : throw node.Mistake($"there is no layer \"{name}\"{Guess.Near(name, Names.Keys)}");
    }
}
