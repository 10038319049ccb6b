namespace Brinefang;

/// <summary>The heads there are. The numbers go to the regional server, the names into the save.</summary>
public enum AllHeadNameCate
{
    /// <summary>No shark's: it only serves to raise others.</summary>
    nHead,

    reef, mako, hammerhead, tiger, horror, greatWhite, ice, narwhal, robo, pyro, ghost, sharkeleon, megalodon, mosasaur, xeno,
    tigerEvolved, wereshark, alien, moby, dino, nessie, hammerheadEvolved, mosasaurEvolved, sharkjira, abysshark, kraken,
    luminite, sharkjiraEvolved, xenoEvolved, abyssharkEvolved,
}

/// <summary>What a head can help with.</summary>
public enum CameraHeadProperty { speed, bold, score, reward, energy, coin, super, food, gravity, regain }

/// <summary>A kind of head.</summary>
/// <param name="m_index">Its place among those with as many stars.</param>
/// <param name="m_properties">By level, what it adds: a fraction, or seconds for `super`. Empty for the head that only serves others.</param>
public sealed record CameraHeadConfig(AllHeadNameCate m_nameId, string m_name, int m_index, int m_starNum, int m_maxLevel,
    IReadOnlyList<IReadOnlyList<(CameraHeadProperty Property, float Value)>> m_properties)
{
    /// <summary>Of its picture.</summary>
    public string SpriteName { get; } = $"head{m_index}_{m_nameId}";

    /// <summary>Levels above the last one are like that.</summary>
    public IReadOnlyList<(CameraHeadProperty Property, float Value)> PropertiesAt(int level) =>
        m_properties.ElementAtOrDefault(Math.Min(level, m_maxLevel) - 1) ?? [];
}

/// <summary>So many heads of one level.</summary>
public readonly record struct UpgradeObj(int m_needLevel, int m_needNum);

/// <summary>What it takes to raise a head from `m_baseLevel`, beside that head itself.</summary>
/// <param name="m_needSelf">Of its own kind.</param>
/// <param name="m_needOther">Of any other one kind.</param>
public sealed record CameraHeadUpgradeConfig(int m_baseLevel, string m_sku, int m_amount, UpgradeObj m_needSelf, UpgradeObj m_needOther)
{
    public bool IsForGems => m_sku != GameProgress.Coins;
}

/// <summary>The copies that the player has of a head at one level.</summary>
public record CameraHeadNumAdLevel(CameraHeadConfig Head, int m_level, int m_num);
