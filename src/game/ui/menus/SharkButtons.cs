namespace Brinefang;

/// <summary>What a player can do with the shark that the main menu shows.</summary>
/// <param name="Lock">It can't be had yet, whatever one pays.</param>
public readonly record struct SharkButtons(bool Play, bool Equip, bool Buy, bool Lock)
{
    public static SharkButtons Of(bool isOwned, bool isBuyLocked, bool isSecret, bool isNovelty, bool isDiscounted) =>
        isOwned ? new(Play: true, Equip: !isNovelty, Buy: false, Lock: false)
        : isSecret && isBuyLocked && !isDiscounted ? new(Play: false, Equip: false, Buy: false, Lock: true)
        : new(Play: false, Equip: false, Buy: true, Lock: false);
}
