namespace Brinefang;

/// <summary>What a player's name may be.</summary>
public static class NameRules
{
    const int Shortest = 3, Longest = 12;   // letters
    const int Numbers = 99_999;

    /// <summary>First parts, the line "separator", second parts.</summary>
    const string Parts = "nameRules", Separator = "separator";

    /// <summary>The key of what is wrong with it; null when nothing is.</summary>
    public static string? WhyNot(string name)
    {
        if (!Device.Reachable) return "FE_RECHARGE_PACKAGE_NONETWORK_CONTENT";
        if (name == "") return "FE_POPUP_UpdatePlayerProfile_EMPTYINPUTWARNNING";
        if (name.Contains(' ')) return "FE_POPUP_UpdatePlayerProfile_CONTAINSPACE";
        return name.Length is >= Shortest and <= Longest ? null : "FE_POPUP_UpdatePlayerProfile_INPUTWARNNING01";
    }

    /// <summary>Servers may send longer ones.</summary>
    public static string Cut(string name) => name.Length <= Longest ? name : char.IsHighSurrogate(name[Longest - 1]) ? name[..(Longest - 1)] : name[..Longest];

    public static string RandomUserName()
    {
        var lines = (Content.Text(Parts) ?? "").Split(['\n', '\r'], StringSplitOptions.RemoveEmptyEntries);
        var between = Array.IndexOf(lines, Separator);
        return Any(lines[..Math.Max(between, 0)]) + Any(lines[(between + 1)..]) + Rng.Range(0, Numbers);

        static string Any(string[] parts) => parts.Length == 0 ? "" : parts[Rng.Range(0, parts.Length)];
    }
}
