/*
 * Turns a JSON document into a lookup from shark to its powers. `SharkStats.InitStatsTables` calls
 * `Read` and keeps the result, and the two getters then search that table without parsing again.
 * Loading is all or nothing: after a logged read or parse error the table is empty, and the
 * getters answer null.
 */
namespace Brinefang;

/// <summary>What the info screen tells about the powers of each shark.</summary>
public sealed class SharkSpecialPowers
{
    public enum EPowerType { goldRush, boost, ultimate, other }

    public sealed record SharkPowerContent(EPowerType m_powerType, string m_tidName, string m_tidDesc, string m_iconPath);

    readonly Dictionary<SharkType, SharkPowerContent[]> powers = [];

    public SharkPowerContent[]? GetSharkPowersContent(SharkType shark) => powers.GetValueOrDefault(shark);

    /// <summary>
    /// The first match in document order wins; null when the shark has no entry or no power of this
    /// type.
    /// </summary>
    public SharkPowerContent? GetSharkPower(SharkType shark, EPowerType powerType) =>
        GetSharkPowersContent(shark)?.FirstOrDefault(power => power.m_powerType == powerType);

    /// <summary>The document by its content path; empty, with an error line, when it can't be read.</summary>
    internal static SharkSpecialPowers Read(string document)
    {
        var result = new SharkSpecialPowers();
        if (Content.Text(document) is not { Length: > 0 } text)
        {
            VelkLogger.LogError("Json content not loaded properly");
            return result;
        }
        try
        {
            // A later entry with the same sku replaces the earlier one, and names that are no
            // shark share the key `none`.
            foreach (var entry in List(RixJson.Deserialize(text), "SharkSpecialPowers"))
                result.powers[SharkStats.ParseSharkType(Word(entry, "sku"))] = List(entry, "powers").Select(power => new SharkPowerContent(
                    Enum.Parse<EPowerType>(Word(power, "type")), Word(power, "tidName"), Word(power, "tidDesc"), Word(power, "iconPath"))).ToArray();
        }
        catch (Exception e) when (e is System.Text.Json.JsonException or InvalidCastException or KeyNotFoundException or ArgumentException)
        {
            VelkLogger.LogError($"Error Deserilizing shark powers json: {e.Message}");
            // Entries ahead of the bad one are already stored, so they have to go, too.
            result.powers.Clear();
        }
        return result;
    }

    static List<object?> List(object? table, string key) => (List<object?>)((Dictionary<string, object?>)table!)[key]!;
    static string Word(object? table, string key) => (string)((Dictionary<string, object?>)table!)[key]!;
}
