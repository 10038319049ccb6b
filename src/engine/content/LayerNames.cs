/*
 * Turns an authored layer, given as number or name, into its index.
 */
namespace Keel;

/// <summary>Names for the layers 0 to 31, from the table `content/layers.doc.json`.</summary>
static class LayerNames
{
    public static int Read(DataNode node)
    {
        // 3 passes; 3.5 and 32 fall through and, having no text, are refused below.
        if (node.Kind == DataKind.Number && node.Number is >= 0 and <= 31 && node.Number == Math.Floor(node.Number)) return (int)node.Number;
        if (node.Text is not { } name) throw ValueReader.Expected(node, "a layer from 0 to 31 or its name");
        // Without a table, every name is unknown.
        var names = Content.Load<Dictionary<string, int>>("layers") ?? [];
        return names.TryGetValue(name, out var layer) ? layer : throw node.Mistake($"there is no layer \"{name}\"{Guess.Near(name, names.Keys)}");
    }
}
