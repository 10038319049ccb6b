/*
 * Checks the save format in both directions: PersistenceData writes a document to bytes and reads
 * it back, SaveJson reads and writes the text of a tree, and Lzf packs bytes. The document tests
 * export Sample, in some cases damage the bytes, and import them into a new PersistenceData. That
 * one must carry the same name as the writer, or the import fails.
 */
using System.Buffers.Binary;
using System.Text;

namespace Brinefang.Tests;

public class SaveFileTests : EngineTest
{
    static PersistenceData Sample()
    {
        var data = new PersistenceData("local") { Version = "9.5.10" };
        data["SharkProgress[3].Growth"] = 0.5f;
        data["Name"] = "大白鲨 \"x\"\n";
        data["Coins"] = 1234;
        return data;
    }

    [Fact]
    public void A_document_comes_back_from_its_file()
    {
        var read = new PersistenceData("local");
        Assert.Equal(PersistenceData.EState.Valid, read.ImportFromBinay(Sample().ExportToBinay(updateMetaData: true)));
        // Numbers come back in the wide types, the float as double and the int as long.
        Assert.Equal(0.5, read["SharkProgress[3].Growth"]);
        Assert.Equal(1234L, read["Coins"]);
        Assert.Equal("大白鲨 \"x\"\n", read["Name"]);
    }

    [Fact]
    public void The_header_lies_where_other_builds_look_for_it()
    {
        var data = Sample();
        data.Progress = 77;
        var file = data.ExportToBinay(updateMetaData: true);
        int At(int offset) => BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(offset));

        // The name's length at 16 moves all that follows it. With a name of 10 bytes the checksum
        // starts at 30, the content length at 62 and the content at 66. The field at 4 counts the
        // header bytes after itself: 66 - 8 = 58 = 48 + 10.
        var name = At(16);
        Assert.Equal((1, 48 + name, 77), (At(0), At(4), At(12)));
        Assert.Equal(file.Length - 56 - name, At(52 + name));
        Assert.Equal(Convert.ToHexString(System.Security.Cryptography.MD5.HashData(file.AsSpan(56 + name))),
            Encoding.ASCII.GetString(file, 20 + name, 32));
    }

    public static TheoryData<string, PersistenceData.EState, string[]> Damages => new()
    {
        { "empty", PersistenceData.EState.Empty, [] },
        { "shortened", PersistenceData.EState.Corrupted, ["Content length different", "File Corrupted"] },
        { "one byte", PersistenceData.EState.Corrupted, ["MD5 Checksum Failed", "File Corrupted"] },
        { "long name", PersistenceData.EState.Corrupted, ["Invalid header", "File Corrupted"] },
        { "next format", PersistenceData.EState.VersionMismatch, ["Version mismatch"] },
        { "newer program", PersistenceData.EState.NewerVersion, [] },
    };

    [Theory, MemberData(nameof(Damages))]
    public void Each_damage_has_its_answer_and_keeps_the_tree(string damage, PersistenceData.EState expected, string[] errors)
    {
        var data = Sample();
        // Set before the export, so that length and checksum fit and only the version is wrong.
        if (damage == "newer program") data.Version = "99.0.0";
        var file = data.ExportToBinay(updateMetaData: true);
        switch (damage)
        {
            case "empty": file = []; break;
            // The length is compared before the checksum, so only the length error is reported.
            case "shortened": file = file[..^5]; break;
            // One flipped bit in the content leaves the length right, which leaves it to the
            // checksum to notice.
            case "one byte": file[^3] ^= 1; break;
            case "long name": BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(16), 1025); break;
            case "next format": file[0] = 2; break;
        }
        foreach (var error in errors) ExpectError(error);
        Assert.Equal(expected, new PersistenceData("local").ImportFromBinay(file));
    }

    [Fact]
    public void A_save_of_another_player_is_refused()
    {
        var file = Sample().ExportToBinay(updateMetaData: false);
        var other = new PersistenceData("other");
        if (other.ImportFromBinay(file) != PersistenceData.EState.Corrupted) Assert.Fail("Read with a foreign key");
    }

    /// <summary>
    /// Each of these letters takes three bytes in UTF-8: 340 of them and three dots make 1023
    /// bytes. One letter more would make 1026, and a name length of 1025 is already refused on
    /// reading.
    /// </summary>
    [Fact]
    public void A_long_name_of_the_device_is_cut_between_letters()
    {
        Device.Profile = new DeviceProfile { Model = new string('鲨', 500) };
        var read = new PersistenceData("local");
        Assert.Equal(PersistenceData.EState.Valid, read.ImportFromBinay(Sample().ExportToBinay(updateMetaData: true)));
        Assert.Equal(new string('鲨', 340) + "...", read.DeviceName);
    }

    /// <summary>
    /// A comma before a digit belongs to the number, a comma before a quote ends it. The last case
    /// has nothing to repair, so its 0 stays a long.
    /// </summary>
    [Theory]
    [InlineData("""{"Growth":0,5,"Coins":3}""", 0.5)]
    [InlineData("""{"Coins":3,"Growth":0,25}""", 0.25)]
    [InlineData("""{"Growth":0,"Coins":3}""", 0L)]
    public void Decimal_commas_of_old_saves_are_repaired(string text, object growth)
    {
        var tree = SaveJson.Read(text)!;
        Assert.Equal(growth, tree["Growth"]);
        Assert.Equal(3L, tree["Coins"]);
    }

    [Fact]
    public void Numbers_that_no_reader_takes_are_written_as_zero()
    {
        ExpectError("NaN");
        Assert.Equal("[0,0.5]", SaveJson.Write(new List<object?> { float.NaN, 0.5f }));
    }

    [Theory]
    [InlineData(0), InlineData(1), InlineData(40), InlineData(9000), InlineData(100_000)]
    public void Compressed_bytes_come_back(int length)
    {
        var bytes = new byte[length];
        // In each 300 bytes the first 200 repeat a pattern of seven and the other 100 are random,
        // so about a third can't be packed. That is why the long inputs must shrink below 0.6.
        for (var i = 0; i < length; i++) bytes[i] = (byte)(i % 300 < 200 ? i % 7 : Rng.Range(0, 256));
        var packed = Lzf.Compress(bytes);
        Assert.Equal(bytes, Lzf.Decompress(packed));
        if (length > 1000) Assert.True(packed.Length < length * 0.6);
    }
}
