/*
 * Reports a run from its start to its end: levels, missions, portals, the map, continues and
 * death. The start event is the richest: ReportGameStarted fills one ordered dictionary, lets
 * AddThings and AddSquad add the equipment and the babies, then appends the details of the mode
 * and sends it. The other methods each build one event from arguments and from Counters and
 * GameLogic, which must still describe the run in question. The Inventory and MaxSharkProgression
 * helpers read current state at each use.
 */
using System.Globalization;

namespace Brinefang;

/// <summary>Events of a run.</summary>
public sealed partial class VelkAnalyticsVado
{
    /// <summary>
    /// Index i stands for the name "Baby" followed by i + 2, since Baby1 is the large baby set by
    /// AddThings. The length also sets how many squad slots are reported.
    /// </summary>
    static readonly IReadOnlyList<string> SquadKeys = Array.AsReadOnly(["Baby2", "Baby3", "Baby4", "Baby5"]);

    static InventoryManager Inventory => King._Instance._InventoryManager;
    /// <summary>
    /// Asked anew at each use, so an event sent after a shark is unlocked already shows the new
    /// maximum.
    /// </summary>
    static int MaxSharkProgression => Counters.GetMaxSharkProgression();

    /// <summary>1,234.50.</summary>
    static string Place(float coordinate) => coordinate.ToString("N2", CultureInfo.InvariantCulture);

    /// <summary>
    /// The shark argument fills "Shark" and "EvolutionNumber", but equipment and squad are looked
    /// up for VelkAnalytics.ActiveShark. The active shark must therefore be set, and be the same
    /// one, before this is called.
    /// </summary>
    public override void ReportGameStarted(string shark, string gameLoop, int biteLevel, int speedLevel, int boostLevel, int sharkLevel, string fullSetEquipped)
    {
        OrderedDictionary<string, object?> start = new()
        {
            ["AppVersion"] = VelkNativeBinding.GetBundleVersion(),
            ["VelkID"] = King._PersistenceManager.mCloudUserID,
            ["GameLoop"] = Counters.m_GameLoopCount,
            ["GameTime"] = Counters.m_TimeSpentInGame,
            ["MaxSharkProgression"] = MaxSharkProgression,
            ["SessionCount"] = Counters.m_SessionNum,
            ["SharkProgression"] = VelkAnalytics.GetSharkProgression(),
            ["BiteLevel"] = biteLevel,
            ["BoostLevel"] = boostLevel,
            ["SpeedLevel"] = speedLevel,
            ["SharkLevel"] = sharkLevel,
            ["Shark"] = shark,
            ["Controls"] = fullSetEquipped,
        };
        // Both helpers write into this same dictionary, so their place here fixes where the baby
        // and item keys stand: after "Controls" and before "BatteryLevel".
        AddThings(start);
        AddSquad(start);
        start["BatteryLevel"] = 0;   // nobody knows
        start["ControlChoice"] = $"{InputManager.Instance.CurrentControlMethod}";
        // The key exists only when the run has a match; otherwise it is left out, not sent as
        // null.
        if (RunKind.Now.Match is { } match) start["PVPID"] = match;
        start["is_trial"] = RunKind.Now.IsTrial;
        // Either 1 or -1, never 0: "ReefEvolved" gives 1, "Reef" gives -1. The ending is matched
        // with its case.
        start["EvolutionNumber"] = shark.EndsWith("Evolved", StringComparison.Ordinal) ? 1 : -1;
        start["Mode"] = RunKind.Now.Mode;
        SendEvent("Gameplay.GameStart", start);
    }

    /// <summary>
    /// Removes spaces wherever they stand, so "Blue Tip" becomes "BlueTip"; other white space
    /// stays.
    /// </summary>
    static string Joined(string name) => name.Replace(" ", "");

    /// <summary>What the shark wears, and the large baby that comes along.</summary>
    static void AddThings(OrderedDictionary<string, object?> start)
    {
        // FindAll returns a new list of the shop's items that the active shark has on, in shop
        // order; that order carries over to ItemsEquipped.
        var worn = King._Instance._ShopManager.m_shopItems.FindAll(static item => Inventory.IsEquipped(VelkAnalytics.ActiveShark, item.id));
        // Takes the first large baby, or null if there is none. Only this one is kept out of
        // ItemsEquipped below, where the secondary babies are dropped as well because AddSquad
        // reports them.
        var baby = worn.Find(static item => item.itemtype == ItemType.BabyShark);
        start["Baby1"] = baby is null ? "NoBaby" : Joined(baby.id);
        start["ItemsEquipped"] = string.Join(',',
            worn.Where(item => item != baby && item.itemtype != ItemType.SecondaryBabyShark).Select(static item => Joined(item.id)));
    }

    static void AddSquad(OrderedDictionary<string, object?> start)
    {
        // A shark without a basic index gets no Baby2 to Baby5 keys at all, which differs from
        // having them with "NotAvailable".
        if (SharkStats.GetBasicIndex(VelkAnalytics.ActiveShark) < 0) return;
        var (squad, room) = (Inventory.Squads.SlotsOf(VelkAnalytics.ActiveShark), Inventory.Squads.GetMaxSecondaryBabySharksAllowed());
        // ElementAtOrDefault gives null past the end of the squad instead of throwing. With one
        // baby "Blue Tip" and room for two, Baby2 is "BlueTip", Baby3 "NoBaby", and Baby4 and
        // Baby5 "NotAvailable". A filled slot is reported by name even if it lies beyond the room.
        for (var i = 0; i < SquadKeys.Count; i++)
            start[SquadKeys[i]] = squad.ElementAtOrDefault(i) is { } baby ? Joined(baby) : i < room ? "NoBaby" : "NotAvailable";
    }

    /// <summary>
    /// LevelCompleted is one below the level reached: reaching 5 means 4 is done. Both balances
    /// come from the caller, not from Currency, so they can belong to the moment of the level-up.
    /// </summary>
    public override void ReportSharkLevelUp(string shark, int levelReached, int scorePerLevel, int timePerLevel,
        int coinsPerLevel, int gemsPerLevel, int scoreSinceFirstLevel, int timeSinceFirstLevel, int coinsSinceFirstLevel,
        int gemsSinceFirstLevel, int coinsBalance, int gemsBalance) => SendEvent("Gameplay.LevelUp", new()
        {
            ["Shark"] = shark,
            ["LevelReached"] = levelReached,
            ["LevelCompleted"] = levelReached - 1,
            ["TimePerLevel"] = timePerLevel,
            ["ScorePerLevel"] = scorePerLevel,
            ["CoinsPerLevel"] = coinsPerLevel,
            ["GemsPerLevel"] = gemsPerLevel,
            ["TimeSinceFirstLevel"] = timeSinceFirstLevel,
            ["ScoreSinceFirstLevel"] = scoreSinceFirstLevel,
            ["CoinsSinceFirstLevel"] = coinsSinceFirstLevel,
            ["GemsSinceFirstLevel"] = gemsSinceFirstLevel,
            ["CoinsBalance"] = coinsBalance,
            ["GemsBalance"] = gemsBalance,
        });

    /// <summary>
    /// For x 1234.5 and y -20 DeathPosition is "1,234.50,-20.00", and the two coordinate keys carry
    /// the parts alone. Killer, continues and duration come from GameLogic, so report the death
    /// before the next run resets them. The duration loses its fraction.
    /// </summary>
    public override void ReportDeathPosition(string eventName, string shark, float x, float y) => SendEvent("Gameplay.KilledBy", new()
    {
        ["Shark"] = shark,
        ["KilledBy"] = GameLogic.m_KilledBy,
        ["DeathPosition"] = $"{Place(x)},{Place(y)}",
        ["xcoordinate"] = Place(x),
        ["ycoordinate"] = Place(y),
        ["SessionCount"] = Counters.m_SessionNum,
        ["GameLoop"] = Counters.m_GameLoopCount,
        ["UsedContinue"] = GameLogic.mNumSaveMeDone,
        ["GameDuration"] = (int)GameLogic.GameTime,
    });

    public override void ReportFirstTimeFunnelStage(string stage, int timeSinceLastFunnel) =>
        SendEvent("Gameplay.FirstTimeFunnel", new() { ["Step"] = stage, ["TimeSinceLastStep"] = timeSinceLastFunnel });
    public override void ReportMissionCompleted(string shark, string mission) =>
        SendEvent("Gameplay.MissionComplete", new() { ["Shark"] = shark, ["MissionName"] = mission });
    public override void ReportSharkUnlocked(string sharkName) =>
        SendEvent("Gameplay.SharkUnlocked", new() { ["Unlocked"] = VelkAnalytics.Capital(sharkName) });
    /// <summary>
    /// Origin is the portal area the run is in; when that name is null the player is taken to be on
    /// the main map.
    /// </summary>
    public override void ReportAreaPortalEntered(string portalName, string hoursSinceLastEntry, string numPortalsEntered) =>
        SendEvent("Gameplay.PortalEntered",
            new() { ["Origin"] = VelkAnalytics.Run.m_AreaPortalName ?? $"{AreaTransitionManager.Area.MainMap}", ["Destination"] = portalName });
    public override void ReportConsumableUsed(string item_name) => SendEvent("Economies.VirtualGoods.UsedItem", new() { ["Item"] = item_name });

    /// <summary>
    /// GameTime adds the current run to the time stored in Counters, with the run cut to whole
    /// seconds first: 3600 and 90.7 give 3690. The start event sends the stored time alone.
    /// </summary>
    public override void ReportSaveMeUsed(int saveMeCount, string saveMeUsing, int gemsCost, bool iapDone, bool adsButtonShown, bool adsFailedToShown) =>
        SendEvent("Gameplay.SaveMeUsed", new()
        {
            ["GameLoop"] = Counters.m_GameLoopCount,
            ["saveMeCount"] = saveMeCount,
            ["saveMeUsing"] = saveMeUsing,
            ["saveMeGemsCost"] = gemsCost,
            ["GameTime"] = Counters.m_TimeSpentInGame + (int)GameLogic.GameTime,
            ["GameDuration"] = (int)GameLogic.GameTime,
            ["Shark"] = $"{VelkAnalytics.ActiveShark}",
            ["KilledBy"] = GameLogic.m_KilledBy,
            ["iapDone"] = iapDone,
            ["adsButtonShown"] = adsButtonShown,
            ["adsFailedToShown"] = adsFailedToShown,
            ["ownAdsFreePack"] = GameProgress.BizLogic.IsAdsFree,
            ["coinsBalance"] = Currency.coins,
            ["gemsBalance"] = Currency.gems,
            ["maxSharkProgress"] = MaxSharkProgression,
        });

    /// <summary>
    /// The shark's name comes from NameOf here, whereas the continue event writes the active shark
    /// directly as text.
    /// </summary>
    public override void ReportMapUsed(float x, float y) => SendEvent("Gameplay.MapUsed", new()
    {
        ["xcoordinate"] = Place(x),
        ["ycoordinate"] = Place(y),
        ["GameLoop"] = Counters.m_GameLoopCount,
        ["Shark"] = VelkAnalytics.NameOf(VelkAnalytics.ActiveShark),
    });

    /// <summary>
    /// GameLoop is the run the caller names, not the current value of Counters, so the popup can be
    /// reported for a run other than the present one.
    /// </summary>
    public override void ReportGameRunRecoveryPopup(int run, string type, int multiplier, int coins, int gems, int tokens) =>
        SendEvent("game.runRecoveryPopup", new()
        {
            ["GameLoop"] = run,
            ["type"] = type,
            ["coinsMultiplier"] = multiplier,
            ["CoinsCollected"] = coins,
            ["GemsCollected"] = gems,
            ["TokensCollected"] = tokens,
        });

    public override void ReportNewGameButtonClicked(string promoName) => SendEvent("CrossPromo.NewGameButtonClicked", new() { ["GameName"] = promoName });
}
