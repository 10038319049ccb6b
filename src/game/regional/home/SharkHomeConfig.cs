using System.Globalization;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>What a room of the home has to offer at one of its levels.</summary>
/// <param name="m_pros">Percent for each tier that a draw lands in it.</param>
/// <param name="m_dailyNum">So many rewards can be collected in a day.</param>
/// <param name="m_updateNeedLevel">Rewards from this tier on, counted from 1, lead to the next level; 0 for none.</param>
/// <param name="m_updateNeedNum">So many of them.</param>
public sealed record HomeLevel(int[] m_pros, int m_dailyNum, int m_updateNeedLevel, int m_updateNeedNum);

/// <summary>Something that a room may give.</summary>
/// <param name="mName">Players read it, and saves know the reward by it.</param>
/// <param name="mSku">"Coins", "Gems", the kind of a head, or "nHead_" and a level.</param>
/// <param name="mProbability">Percent, within its tier.</param>
/// <param name="mSelfLevel">Its tier, counted from 0.</param>
public record HomeReward(string mName, string mSku, int mAmount, int mProbability, int mSelfLevel);

/// <summary>Work for a shark, which brings more with the right babies.</summary>
/// <param name="maxMul">As many times as much at most.</param>
/// <param name="mUseShark">Who has to do it; `none` for one that is drawn.</param>
public sealed record SharkPubTaskConf(string mName, string mSku, int mAmount, int mProbability, int mSelfLevel, int maxMul, SharkType mUseShark)
    : HomeReward(mName, mSku, mAmount, mProbability, mSelfLevel);

/// <summary>
/// The document of the home, which comes with a live event and so perhaps from a server: it is read as a whole, or not at
/// all. Lists stand in the order of the document; the names of their entries mean nothing.
/// </summary>
public sealed class SharkHomeConfig
{
    const int RadioLevels = 10, RadioTiers = 6, PubLevels = 15, PubTiers = 7, HeadLevels = 5;
    const string MaterialHead = "nHead_";

    static readonly string[] TierNames = ["one", "two", "three", "four", "five", "six", "seven"];

    public IReadOnlyList<HomeLevel> m_sharkConfig { get; }
    public IReadOnlyList<HomeReward[]> m_sharkRewardConfig { get; }

    public IReadOnlyList<HomeLevel> m_pubTaskUpgradeConifg { get; }
    public IReadOnlyList<SharkPubTaskConf[]> m_pubTaskRewardConfig { get; }

    /// <summary>Seconds, by tier.</summary>
    public IReadOnlyList<int> m_pubTaskTime { get; }

    /// <summary>By tier: one thing out of each list helps with a task.</summary>
    public IReadOnlyList<string[][]> m_pubEquipmentConfig { get; }

    /// <summary>By tier: who may be asked, and the babies that can go along.</summary>
    public IReadOnlyList<(SharkType Shark, string[] Pets)[]> m_pubPetConfig { get; }

    /// <exception cref="FormatException">Something is missing, or can't be.</exception>
    public SharkHomeConfig(Record document)
    {
        m_sharkConfig = Levels(document, "sharkRadio", RadioLevels, RadioTiers, "radioNum");
        m_sharkRewardConfig = Tiers(document, "sharkRadioReward", RadioTiers, static (entry, tier) =>
            new HomeReward(Text(entry, "name"), Sku(entry, "Sku"), Amount(entry, "Amount"), Percent(entry, "probability"), tier));

        m_pubTaskUpgradeConifg = Levels(document, "sharkPubUpgrade", PubLevels, PubTiers, "barTaskNum");
        m_pubTaskTime = [.. Table(document, "sharkPubTaskTime", PubTiers).Values.Select(static time => AtLeast(1, "seconds", Number(time)))];
        m_pubEquipmentConfig = [.. Entries(document, "sharkPubEquipment", PubTiers)
            .Select(static tier => tier.Values.Select(static part => Names(part as Record, "allNames")).ToArray())];
        m_pubPetConfig = ReadPets(document);
        m_pubTaskRewardConfig = Tiers(document, "sharkPubTaskConf", PubTiers, static (entry, tier) =>
            new SharkPubTaskConf(Text(entry, "name"), Sku(entry, "sku"), Amount(entry, "amount"),
                Percent(entry, "probability"), tier, Amount(entry, "maxMul"), WantedShark(entry)));
        for (var tier = 0; tier < PubTiers; tier++) CheckTasks(tier);
    }

    /// <summary>Each task has somebody to do it, who has babies enough.</summary>
    void CheckTasks(int tier)
    {
        Need(m_pubEquipmentConfig[tier].Length > 0 && m_pubPetConfig[tier].Length > 0, $"Tier {tier + 1} of the pub has no sharks or nothing to wear");
        Need(m_pubPetConfig[tier].All(static one => one.Shark != SharkType.reef), "The pub asks for the reef shark, and somebody has to be left to play");
        foreach (var task in m_pubTaskRewardConfig[tier])
        {
            var sharks = m_pubPetConfig[tier].Where(one => task.mUseShark == SharkType.none || one.Shark == task.mUseShark).ToArray();
            Need(sharks.Length > 0 && sharks.All(one => one.Pets.Length >= task.maxMul - 1), $"Nobody can do {task.mName} {task.maxMul} times as well");
        }
    }

    /// <summary>A name may stand for a whole group of babies.</summary>
    static (SharkType, string[])[][] ReadPets(Record document)
    {
        var groups = Table(document, "sharkPubRanPet", 0);
        return [.. Entries(document, "sharkPubPet", PubTiers).Select(tier => tier.Keys.Select(name => (Shark(name), Expand(Names(tier, name)))).ToArray())];

        string[] Expand(string[] names) => [.. names.SelectMany(name => groups.ContainsKey(name) ? Names(groups, name) : [name])];
    }

    static HomeLevel[] Levels(Record document, string name, int count, int tiers, string dailyNum) => [.. Entries(document, name, count).Select(level =>
    {
        var chances = TierNames[..tiers].Select(tier => Percent(level, tier)).ToArray();
        CheckSum(chances, name);
        return new HomeLevel(chances, Amount(level, dailyNum), Number(level.GetValueOrDefault("update")), Amount(level, "updateNum"));
    })];

    /// <summary>Saves know rewards by their names alone.</summary>
    static T[][] Tiers<T>(Record document, string name, int count, Func<Record, int, T> read) where T : HomeReward
    {
        T[][] tiers = [.. Entries(document, name, count).Select((tier, number) => tier.Values.Select(entry => read(entry as Record ?? [], number)).ToArray())];
        foreach (var tier in tiers) CheckSum([.. tier.Select(static one => one.mProbability)], name);
        var names = tiers.SelectMany(static tier => tier.Select(static one => one.mName)).ToArray();
        Need(names.Distinct().Count() == names.Length, $"Two entries of {name} have one name");
        return tiers;
    }

    /// <summary>Fractions lose up to one percent each.</summary>
    static void CheckSum(int[] chances, string name)
    {
        var sum = chances.Sum();
        Need(sum <= 100 && sum >= 100 - chances.Length && chances.All(static one => one >= 0), $"The chances in {name} make {sum} percent");
    }

    static Record Table(Record document, string name, int least)
    {
        var table = document.GetValueOrDefault(name) as Record ?? [];
        Need(table.Count >= least, $"{name} has {table.Count} entries, not {least}");
        return table;
    }

    static IEnumerable<Record> Entries(Record document, string name, int least) =>
        Table(document, name, least).Values.Select(entry => entry as Record ?? throw new FormatException($"{name} holds something else than tables"));

    static string Text(Record entry, string key)
    {
        var text = entry.GetValueOrDefault(key) as string ?? "";
        Need(text != "", $"An entry has no \"{key}\"");
        return text;
    }

    static string[] Names(Record? entry, string key) =>
        Text(entry ?? [], key).Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    static string Sku(Record entry, string key)
    {
        var sku = Text(entry, key);
        var isKnown = sku is GameProgress.Coins or GameProgress.Gems ||
            SharkStats.ParseSharkType(sku) != SharkType.none || HeadLevel(sku) is >= 1 and <= HeadLevels;
        Need(isKnown, $"There is no reward {sku}");
        return sku;
    }

    /// <summary>Of heads that only serve to raise others; 0 for all other rewards.</summary>
    public static int HeadLevel(string sku) =>
        sku.StartsWith(MaterialHead, StringComparison.Ordinal) &&
        int.TryParse(sku[MaterialHead.Length..], NumberStyles.None, CultureInfo.InvariantCulture, out var level)
            ? level : 0;

    static SharkType WantedShark(Record entry) => entry.GetValueOrDefault("useShark") is string { Length: > 0 } name ? Shark(name) : SharkType.none;

    static SharkType Shark(string name)
    {
        var shark = SharkStats.ParseSharkType(name);
        Need(shark != SharkType.none, $"There is no shark {name}");
        return shark;
    }

    static int Number(object? value) => MyExtensions.TryConvert<int>(value, out var number) ? number : 0;
    static int Amount(Record entry, string key) => AtLeast(1, key, Number(entry.GetValueOrDefault(key)));

    static int AtLeast(int least, string what, int number)
    {
        Need(number >= least, $"An entry has {number} for {what}");
        return number;
    }

    static int Percent(Record entry, string key) => MyExtensions.TryConvert<double>(entry.GetValueOrDefault(key), out var part) ? (int)(part * 100) : 0;

    static void Need(bool holds, string otherwise)
    {
        if (!holds) throw new FormatException(otherwise);
    }
}
