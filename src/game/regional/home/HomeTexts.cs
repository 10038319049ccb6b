/*
 * Names each text of a room by its localization key, so that pages and windows written once can
 * speak for radio or pub. HomeRoomPage takes one of the two sets through its Texts property, uses
 * it for title and count, and hands it on to the info, refresh and upgrade windows. The values are
 * keys and must go through Localization before they are shown. Change chooses between two keys: 3
 * against null or 3 takes the first with one number, 3 against 4 takes the second with both. Since
 * the keys are required, a set that leaves one out does not compile.
 */
namespace Brinefang;

/// <summary>The keys of what radio and pub say in the same places.</summary>
public sealed record HomeTexts
{
    /// <summary>
    /// Formatted with the room's level as its one argument.
    /// </summary>
    public required string Title { get; init; }
    /// <summary>
    /// Takes two arguments, the number completed so far and the daily number, in that order.
    /// </summary>
    public required string Count { get; init; }
    /// <summary>
    /// Replaces Count once the room is done for the day. HomeRoomPage.Init gives both the same
    /// arguments in the same order, so their placeholders have to agree.
    /// </summary>
    public required string CountDone { get; init; }

    // The window about the room
    public required string InfoTitle { get; init; }
    public required string Level { get; init; }
    public required string Num { get; init; }
    public required string Chance { get; init; }
    public required string Need { get; init; }
    public required string HighestLevel { get; init; }
    public required string HighestNum { get; init; }
    public required string HighestChance { get; init; }
    public required string HelpTitle { get; init; }
    public required string Help { get; init; }

    // What a refresh may replace
    public required string RefreshTitle { get; init; }
    public required string RefreshFirst { get; init; }
    public required string RefreshUpTo { get; init; }
    /// <summary>
    /// The pub shows it when a refresh would cost 0, unless the day is full, which has a text of
    /// its own.
    /// </summary>
    public required string NothingToRefresh { get; init; }

    // A new level
    public required string UpgradeTitle { get; init; }
    public required string NewTitle { get; init; }
    public required string NewLevel { get; init; }
    public required string NewNum { get; init; }
    public required string NewChance { get; init; }

    /// <summary>Of a number on two levels, or of one that stays as it is or has no other.</summary>
    public static string Change(string key, string keyOfBoth, int number, int? other) =>
        other is null || other == number ? Localization.Format(key, number) : Localization.Format(keyOfBoth, number, other);

    /// <summary>
    /// One shared instance, which is possible because the properties can be set only during
    /// initialization.
    /// </summary>
    public static HomeTexts Radio { get; } = new()
    {
        Title = "RIX_HOME_RADIO_TITLE01",
        Count = "RIX_HOME_RADIO_TIP03",
        CountDone = "RIX_HOME_RADIO_TIP06",
        InfoTitle = "RIX_HOME_RADIO_TIP_TITLE02",
        Level = "RIX_HOME_RADIO_TIP_DESC05",
        Num = "RIX_HOME_RADIO_TIP_DESC06",
        Chance = "RIX_HOME_RADIO_TIP_DESC08",
        Need = "RIX_HOME_RADIO_TIP_DESC09",
        HighestLevel = "RIX_HOME_RADIO_TIP_DESC10",
        HighestNum = "RIX_HOME_RADIO_TIP_DESC11",
        HighestChance = "RIX_HOME_RADIO_TIP_DESC12",
        HelpTitle = "RIX_HOME_RADIO_TIP_TITLE03",
        Help = "HOME_RADIO_HELP",
        RefreshTitle = "RIX_HOME_RADIO_TIP_TITLE01",
        RefreshFirst = "RIX_HOME_RADIO_TIP_DESC01",
        RefreshUpTo = "RIX_HOME_RADIO_TIP_DESC02",
        NothingToRefresh = "RIX_HOME_RADIO_TIP_DESC20",
        UpgradeTitle = "RIX_HOME_RADIO_TIP_TITLE04",
        NewTitle = "RIX_HOME_RADIO_TIP_DESC15",
        NewLevel = "RIX_HOME_RADIO_TIP_DESC16",
        NewNum = "RIX_HOME_RADIO_TIP_DESC17",
        NewChance = "RIX_HOME_RADIO_TIP_DESC18",
    };

    /// <summary>
    /// The numbers in these keys follow no order that matches the radio's: Count ends in 03 here
    /// and CountDone in 44. A key can't be derived from its neighbour or from the other set.
    /// </summary>
    public static HomeTexts Pub { get; } = new()
    {
        Title = "RIX_HOME_BAR_TITLE01",
        Count = "RIX_HOME_BAR_TASK_TIP03",
        CountDone = "RIX_HOME_BAR_TASK_TIP44",
        InfoTitle = "RIX_HOME_BAR_TASK_TIP13",
        Level = "RIX_HOME_BAR_TASK_TIP14",
        Num = "RIX_HOME_BAR_TASK_TIP15",
        Chance = "RIX_HOME_BAR_TASK_TIP17",
        Need = "RIX_HOME_BAR_TASK_TIP18",
        HighestLevel = "RIX_HOME_BAR_TASK_TIP19",
        HighestNum = "RIX_HOME_BAR_TASK_TIP20",
        HighestChance = "RIX_HOME_BAR_TASK_TIP22",
        HelpTitle = "RIX_HOME_BAR_TASK_TIP23",
        Help = "HOME_PUB_HELP",
        RefreshTitle = "RIX_HOME_BAR_TASK_TIP12",
        RefreshFirst = "RIX_HOME_BAR_TASK_TIP09",
        RefreshUpTo = "RIX_HOME_BAR_TASK_TIP10",
        NothingToRefresh = "RIX_HOME_BAR_TASK_TIP43",
        UpgradeTitle = "RIX_HOME_BAR_TASK_TIP37",
        NewTitle = "RIX_HOME_BAR_TASK_TIP38",
        NewLevel = "RIX_HOME_BAR_TASK_TIP39",
        NewNum = "RIX_HOME_BAR_TASK_TIP40",
        NewChance = "RIX_HOME_BAR_TASK_TIP45",
    };
}
