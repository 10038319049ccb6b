using System.Buffers.Binary;
using System.Text;

namespace Brinefang;

/// <summary>Reads the tables that are made from spreadsheets: numbers little-endian, texts and lists with their counts in front.</summary>
sealed class TableReader(byte[] table)
{
    int at;

    /// <summary>Goes over the names of the columns, which the row classes know.</summary>
    public int RowCount()
    {
        for (var columns = Int(); columns > 0; columns--)
        {
            Text();
            Text();
        }
        var rows = Int();
        Int();   // reserved
        return rows;
    }

    public object Read(Type type) =>
        type == typeof(string) ? Text() :
        type == typeof(int) ? Int() :
        type.IsEnum ? Enum.ToObject(type, Int()) :
        type == typeof(bool) ? Take(1)[0] != 0 :
        type == typeof(float) ? BinaryPrimitives.ReadSingleLittleEndian(Take(4)) :
        type == typeof(List<ulong>) ? List(Long) :
        type == typeof(List<string>) ? List(Text) :
        throw new NotSupportedException($"No table has columns of {type}");

    int Int() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));
    ulong Long() => BinaryPrimitives.ReadUInt64LittleEndian(Take(8));
    string Text() => Encoding.UTF8.GetString(Take(BinaryPrimitives.ReadUInt16LittleEndian(Take(2))));

    List<T> List<T>(Func<T> read)
    {
        var items = new List<T>();
        for (var left = Int(); left > 0; left--) items.Add(read());
        return items;
    }

    ReadOnlySpan<byte> Take(int count)
    {
        at += count;
        return table.AsSpan(at - count, count);
    }
}
