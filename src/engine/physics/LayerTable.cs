/*
 * Keeps one bit mask per layer, with bit b of masks[a] set when a meets b; Physics loads its two
 * tables through Authored on first use and drops them on Reset.
 */
namespace Keel;

/// <summary>Which layers meet, symmetric. `content/collisions.doc.json` says how a game begins.</summary>
public sealed class LayerTable
{
    readonly uint[] masks = new uint[32];

    public LayerTable() => Array.Fill(masks, uint.MaxValue);

    public bool this[int a, int b]
    {
        get => (masks[a] & 1u << b) != 0;
        set
        {
            // this[1, 3] = true sets bit 3 (8) in masks[1], then bit 1 (2) in masks[3].
            masks[a] = value ? masks[a] | 1u << b : masks[a] & ~(1u << b);
            masks[b] = value ? masks[b] | 1u << a : masks[b] & ~(1u << a);
        }
    }

    /// <summary>Lets a layer meet only the given ones.</summary>
    public void Only(int layer, params ReadOnlySpan<int> others)
    {
        for (var i = 0; i < 32; i++) this[layer, i] = false;
        foreach (var other in others) this[layer, other] = true;
    }

    internal static LayerTable Authored(string name)
    {
        var table = new LayerTable();
        var tables = Content.Load<Dictionary<string, Dictionary<string, List<string>>>>("collisions");
        // With no rows of this name, all layers keep meeting.
        if (tables?.GetValueOrDefault(name) is not { } rows) return table;
        // Clears every named layer before filling any, because Only clears both directions: a
        // later empty row would wipe pairs that an earlier one had set.
        foreach (var layer in rows.Keys) table.Only(Number(layer));
        foreach (var (layer, others) in rows)
            foreach (var other in others) table[Number(layer), Number(other)] = true;
        return table;

        int Number(string layer)
        {
            var number = Layers.Named(layer);
            if (number < 0) Log.Error($"collisions.doc.json, \"{name}\": there is no layer \"{layer}\"");
            return Math.Max(number, 0);
        }
    }
}
