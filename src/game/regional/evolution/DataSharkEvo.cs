using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>What evolved sharks cost, and how often a day each can be tried for one run.</summary>
public class DataSharkEvo : RixMonoSingleton<DataSharkEvo>
{
    /// <summary>Trials a day for a video and for gems, their price, the prices of the shark, and how many sharks one needs to pay it in coins.</summary>
    public sealed record SharkInfo(int trialAd, int trialGem, int gemTrial, int gemPrice, int coinPrice, int coinShark)
    {
        public bool enableTrialViaAd => trialAd > 0;
        public bool enableTrialViaGem => trialGem > 0;
        public int SharksMissing => Math.Max(coinShark - BrinAPI.sharksPlayerOwned, 0);
        public bool disableBuyWithCoins => SharksMissing > 0;
    }

    /// <summary>The trials of one day of the server.</summary>
    public sealed class DataEvo
    {
        public string dateKey = "";
        public readonly Dictionary<SharkType, int> trialsAd = [], trialsGem = [];

        public int trialedCount(SharkType type, DateTime now, Dictionary<SharkType, int> trials)
        {
            checkAndReset(now);
            return trials.GetValueOrDefault(type);
        }

        public void trialOnce(SharkType type, DateTime now, Dictionary<SharkType, int> trials) => trials[type] = trialedCount(type, now, trials) + 1;

        void checkAndReset(DateTime now)
        {
            if ($"{now:yyyyMMdd}" is var today && today == dateKey) return;
            dateKey = today;
            trialsAd.Clear();
            trialsGem.Clear();
        }
    }

    public Dictionary<SharkType, SharkInfo> settings { get; } = [];
    public DataEvo dataEvo { get; } = new();

    /// <summary>Trials of each shark that are paid and haven't begun yet: the game ended in between.</summary>
    readonly Dictionary<SharkType, int> owedTrials = [];

    public bool OwesTrial(SharkType type) => owedTrials.GetValueOrDefault(type) > 0;

    public bool isTrial => RunKind.Now is TrialRun;

    static SharkStats Sharks => King._Instance._SharkStats;

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var (name, value) in SaveJson.TryRead(Content.Text("configEvo") ?? "") ?? [])
        {
            if (SharkStats.ParseSharkType(name) is var shark && (shark == SharkType.none || value is not Record terms)) continue;
            var info = new SharkInfo(Number("trialAd"), Number("trialGem"), Number("gemTrial"), Number("gemPrice"), Number("coinPrice"), Number("coinShark"));
            if (!settings.TryAdd(shark, info)) continue;
            var stats = Sharks.GetStats(shark);   // one price, wherever it is sold
            (stats.priceInCoins, stats.priceInGems) = (info.coinPrice, info.gemPrice);

            int Number(string key) => terms.TryGetValue(key, out int number) ? number : 0;
        }
    }

    public SharkInfo sharkInfo(SharkType type) => settings[type];

    public int remainingTrialsViaAd(SharkType type, DateTime now) => settings[type].trialAd - dataEvo.trialedCount(type, now, dataEvo.trialsAd);
    public int remainingTrialsViaGem(SharkType type, DateTime now) => settings[type].trialGem - dataEvo.trialedCount(type, now, dataEvo.trialsGem);
    public void trialedOnceViaAd(SharkType type, DateTime now) => dataEvo.trialOnce(type, now, dataEvo.trialsAd);
    public void trialedOnceViaGem(SharkType type, DateTime now) => dataEvo.trialOnce(type, now, dataEvo.trialsGem);

    /// <summary>The payment and its trial get into the save together, and stay there until the run has begun.</summary>
    public void SaveAndStart(SharkType type)
    {
        owedTrials[type] = owedTrials.GetValueOrDefault(type) + 1;
        Sharks.UpdateLastPlayedShark();   // the next start shows it, should this one end in between
        BrinAPI.savePlayerData();
        startGameTrial(type);
    }

    /// <summary>With the levels that the shark will have when it is the player's.</summary>
    public void startGameTrial(SharkType type)
    {
        SharkEvolution.TakeOverLevels(type);
        Sharks.Borrow(type);
        CurrencyManager.Instance.HideUICurrency();
        King._Instance.Run(King._FlowManager.RunStart.LaunchGamePlay_fromLoadingTips(new TrialRun(type)));
    }

    internal void OnTrialBegun(SharkType type)
    {
        if (OwesTrial(type)) owedTrials[type]--;
        BrinAPI.savePlayerData();
    }

    public void gotoSharkEvoMenuFromGame()
    {
        var tried = Sharks.currentShark;
        Sharks.GiveBack();
        MenuManager.Instance.openSharkEvo(tried);
    }

    public Record save() => new() { ["a"] = dataEvo.dateKey, ["b"] = Counts(dataEvo.trialsAd), ["c"] = Counts(dataEvo.trialsGem), ["d"] = Counts(owedTrials) };

    static Record Counts(Dictionary<SharkType, int> trials) => trials.ToDictionary(static one => $"{one.Key}", static one => (object?)one.Value);

    /// <summary>Leaves out what it doesn't know.</summary>
    public void load(Record document)
    {
        dataEvo.dateKey = document.GetValueOrDefault("a") as string ?? "";
        Load(dataEvo.trialsAd, document.GetValueOrDefault("b"));
        Load(dataEvo.trialsGem, document.GetValueOrDefault("c"));
        Load(owedTrials, document.GetValueOrDefault("d"));
        // Older saves know a single one
        if (document.GetValueOrDefault("d") is string only && SharkStats.ParseSharkType(only) is var owed && settings.ContainsKey(owed)) owedTrials[owed] = 1;
    }

    static void Load(Dictionary<SharkType, int> trials, object? counts)
    {
        trials.Clear();
        if (counts is not Record saved) return;
        foreach (var name in saved.Keys)
            if (SharkStats.ParseSharkType(name) is not SharkType.none and var shark && saved.TryGetValue(name, out int count)) trials[shark] = count;
    }
}

/// <summary>One run with a shark that isn't the player's.</summary>
public sealed class TrialRun(SharkType shark) : RunKind
{
    public override bool IsTrial => true;
    public override Action OpenMenu => DataSharkEvo.Instance.gotoSharkEvoMenuFromGame;

    public override void Begin() => DataSharkEvo.Instance.OnTrialBegun(shark);
}
