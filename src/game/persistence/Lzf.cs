namespace Brinefang;

/// <summary>
/// The plain LZF block format: runs of literal bytes and references to what came before, without any header. A control
/// byte below 32 starts a run of itself + 1 literals; a higher one holds 3 bits of length and 5 of distance.
/// </summary>
public static class Lzf
{
    const int HashBits = 14, MostDistance = 1 << 13, MostLength = (1 << 8) + (1 << 3), MostLiterals = 1 << 5;

    public static byte[] Compress(ReadOnlySpan<byte> input)
    {
        var output = new List<byte>(input.Length / 4 + 16);
        Span<int> last = stackalloc int[1 << HashBits];   // position + 1 of the last three bytes with this hash
        last.Clear();
        int at = 0, literalsFrom = 0;
        while (at < input.Length - 2)
        {
            ref var seen = ref last[Hash(input, at)];
            var reference = seen - 1;
            seen = at + 1;
            if (reference < 0 || at - reference > MostDistance || !input.Slice(reference, 3).SequenceEqual(input.Slice(at, 3)))
            {
                at++;
                continue;
            }
            Literals(output, input[literalsFrom..at]);
            var length = 3;
            while (length < MostLength && at + length < input.Length && input[reference + length] == input[at + length]) length++;
            Reference(output, length - 2, at - reference - 1);
            at += length;
            literalsFrom = at;
        }
        Literals(output, input[literalsFrom..]);
        return [.. output];
    }

    /// <summary>Fails with an `InvalidDataException` on anything that `Compress` can't have written.</summary>
    public static byte[] Decompress(ReadOnlySpan<byte> input)
    {
        var output = new List<byte>(input.Length * 2);
        for (var at = 0; at < input.Length;)
        {
            int control = input[at++];
            if (control < MostLiterals)
            {
                if (at + control + 1 > input.Length) throw Broken();
                output.AddRange(input.Slice(at, control + 1));
                at += control + 1;
                continue;
            }
            var length = control >> 5;
            if (length == 7) length += Byte(input, at++);
            var from = output.Count - ((control & 31) << 8) - Byte(input, at++) - 1;
            if (from < 0) throw Broken();
            for (var i = 0; i < length + 2; i++) output.Add(output[from + i]);   // may run into what it writes itself
        }
        return [.. output];

        static int Byte(ReadOnlySpan<byte> input, int at) => at < input.Length ? input[at] : throw Broken();
        static InvalidDataException Broken() => new("The compressed data is damaged");
    }

    static int Hash(ReadOnlySpan<byte> input, int at) =>
        (int)((uint)(input[at] << 16 | input[at + 1] << 8 | input[at + 2]) * 2654435761u >> 32 - HashBits);

    static void Literals(List<byte> output, ReadOnlySpan<byte> run)
    {
        for (var at = 0; at < run.Length; at += MostLiterals)
        {
            var part = run[at..Math.Min(at + MostLiterals, run.Length)];
            output.Add((byte)(part.Length - 1));
            output.AddRange(part);
        }
    }

    static void Reference(List<byte> output, int length, int distance)
    {
        if (length < 7) output.Add((byte)(length << 5 | distance >> 8));
        else
        {
            output.Add((byte)(7 << 5 | distance >> 8));
            output.Add((byte)(length - 7));
        }
        output.Add((byte)distance);
    }
}
