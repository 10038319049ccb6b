using System.Globalization;

namespace Brinefang;

/// <summary>Who is signed in at the partner: by itself a grown-up with a real name. `--account` names another one for one start.</summary>
public sealed record PartnerAccount(string Name, bool IsNamed, int Age)
{
    const int OldestAge = 120;

    public const string Guest = "guest", Banned = "banned", Unnamed = "unnamed";

    public static PartnerAccount Usual { get; } = new("30", true, 30);

    /// <summary>Null for a word that means nobody.</summary>
    public static PartnerAccount? Parse(string name) => name switch
    {
        Guest or Unnamed => new(name, false, 0),
        Banned => Usual with { Name = Banned },
        _ => int.TryParse(name, NumberStyles.None, CultureInfo.InvariantCulture, out var age) && age <= OldestAge ? new(name, true, age) : null,
    };
}
