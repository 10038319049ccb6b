namespace Keel;

/// <summary>Which layers meet, symmetric.</summary>
public sealed class LayerTable
{
    readonly uint[] masks = new uint[32];

    public LayerTable() => Array.Fill(masks, uint.MaxValue);

    public bool this[int a, int b]
    {
        get => (masks[a] & 1u << b) != 0;
        set
        {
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
}
