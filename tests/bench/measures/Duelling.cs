/*
 * Measures the duel menus at rest, the extra cost of the clock shown during a duel, and how far
 * the chance to win strays from one half. Take first walks through hall, duel, result and point
 * shop by the menus' own handlers, with Until stepping the engine between them. Then Hunt plays
 * six runs for each of four sharks, and OffHalf draws from these scores for many duels, which Wins
 * settles with DuelServer directly. Open has to come before the menu steps and the server's
 * questions, as it brings the game to the duel hall with a user ID.
 */
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang.Bench;

/// <summary>
/// What the menus of duels cost, and what the clock of a duel adds to a run. Then whether duels are fair to who hunts well: some
/// hunts give the scores, and the server finds so many rivals for them that luck plays no part.
/// </summary>
public sealed class Duelling : Measure
{
    const int Clocks = 20, Hunts = 6, Fights = 500;

    /// <summary>One of each class.</summary>
    static readonly SharkType[] Sharks = [SharkType.mako, SharkType.alien, SharkType.dino, SharkType.kraken];

    public override string Name => "duels";

    static RixPVPManager Manager => RixPVPManager.Instance;
    static bool Shows<T>() => MenuManager.Instance.GetCurrentMenu is T;

    public override IEnumerable<Reading> Take()
    {
        Open();
        foreach (var reading in AtRest("hall")) yield return reading;
        var time = InUnits(Engine.Step, 300);
        // One clock costs too little to measure well, so twenty are added and the difference to
        // the time before is divided by twenty.
        for (var i = 0; i < Clocks; i++) RixUIHud.createOnMenu(new SceneObject("Time", GUIRoot.Instance.m_popupsLayer).Add<Label>(), static _ => { });
        for (var frame = 0; frame < 60; frame++) Frame();
        yield return new("clock and rival over a run, more than its frame", (InUnits(Engine.Step, 300) - time) / Clocks, 0.02, "U");

        Open();
        Duel();
        foreach (var reading in AtRest("result")) yield return reading;
        Manager.TryOpenPVPShop(MenuManager.EMenuType.Menu_PVP);
        Until(Shows<Menu_PVPPointShop>);
        foreach (var reading in AtRest("point shop")) yield return reading;

        // The hunts are the slow part, so they are played once and both comparisons below draw
        // from the same scores.
        var scores = Sharks.ToDictionary(static shark => shark, static shark => Enumerable.Range(1, Hunts).Select(seed => Hunt(shark, seed)).ToArray());
        foreach (var shark in Sharks) yield return new($"{shark}: duels won, more or less than half", OffHalf(scores, shark)[shark], 25, "%");
        // Here the four sharks take turns in one series, and the one furthest from half gives the
        // reading.
        yield return new("another shark each time: the same, for the worst of four", OffHalf(scores, Sharks).Values.Max(), 45, "%");
    }

    static IEnumerable<Reading> AtRest(string menu)
    {
        Wait(600);
        yield return new($"{menu}: a frame at rest", InUnits(Frame, 300), 1, "U");
        yield return new($"{menu}: its garbage", Garbage(Frame, 300), 0, "bytes");
    }

    /// <summary>
    /// Steps the engine without a limit of frames, so the condition must be one that stepping can
    /// bring about.
    /// </summary>
    static void Until(Func<bool> reached)
    {
        while (!reached()) Engine.Step();
    }

    static void Open()
    {
        Reset();
        Rng.Seed(7);
        Scenes.Load("Splash");
        // The menus of duels come after the user ID, and the shark is unlocked and chosen and the
        // coins are earned before the hall opens.
        Until(static () => King._Instance && King._FlowManager.State == FlowManager.EState.InFrontEnd && Manager.HasUserID);
        King._Instance._SharkStats.GetStats(Sharks[0]).m_progress.playLocked = false;
        King._Instance._SharkStats.currentShark = Sharks[0];
        Currency.Earn(Currency.Type.Coins, 1000, VelkAnalytics.CURRENCY_SOURCES.PVP);
        Manager.TryOpenPVPMenu();
        Until(static () => MenuManager.Instance.GetCurrentMenu is Menu_PVP hall && hall.m_EnterGridAnimation.ActiveSelf);
        for (var frame = 0; frame < 20; frame++) Engine.Step();
    }

    /// <summary>From the hall to the result.</summary>
    static void Duel()
    {
        ((Menu_PVP)MenuManager.Instance.GetCurrentMenu!).OnEnterCoinsClick();
        Until(Shows<PVPEquip>);
        for (var frame = 0; frame < 20; frame++) Engine.Step();
        ((PVPEquip)MenuManager.Instance.GetCurrentMenu!).onButtonPlay();
        Until(static () => King._FlowManager.State == FlowManager.EState.InGame);
        // Ends the run at once by a death instead of playing out the duel's time, as only the
        // result menu is wanted here.
        App.ms_gameLogic.End.OnPlayerDeath();
        Until(static () => Scenes.FindByType<Popup_ResultsScreen>() != null);
        Scenes.FindByType<Popup_ResultsScreen>()!.OnButtonClose();
        Until(Shows<Menu_PVPResult>);
    }

    /// <summary>The score after the time of a duel.</summary>
    static int Hunt(SharkType shark, int seed)
    {
        Reset();
        Rng.Seed(seed);
        Scenes.Load("Splash");
        QuickStart.Play(shark);
        Hunter.Start();
        // A shark that dies early keeps the score it has by then.
        Until(static () => GameLogic.GameTime >= PVPUIManager.secondsInGame || GameLogic.ms_player && GameLogic.ms_player.isDead);
        Console.WriteLine($"{shark} {seed}: {GameLogic.playerScore} in {GameLogic.GameTime:0} s");
        return GameLogic.playerScore;
    }

    /// <summary>Per cent, for each of the sharks that take turns.</summary>
    static Dictionary<SharkType, double> OffHalf(Dictionary<SharkType, int[]> scores, params SharkType[] sharks)
    {
        Open();
        var won = sharks.ToDictionary(static shark => shark, static _ => 0);
        // Each shark gets 500 fights however many take part: four sharks make 2,000 rounds, and
        // the remainder of i picks whose turn it is.
        for (var i = 0; i < Fights * sharks.Length; i++)
        {
            var shark = sharks[i % sharks.Length];
            if (Wins(shark, scores[shark][Rng.Range(0, Hunts)])) won[shark]++;
        }
        // Distance from half in either direction: 310 wins of 500 are 62 % and give 12, and so do
        // 190 wins with 38 %.
        return won.ToDictionary(static one => one.Key, static one => Math.Abs(100d * one.Value / Fights - 50));
    }

    /// <summary>A duel as the server sees it.</summary>
    static bool Wins(SharkType shark, int score)
    {
        var queue = Ask<long>(told => DuelServer.Queue(Manager.GetSharkConfig(shark)!.sharkClass, isGem: false, new() { ["shark"] = $"{shark}" }, told));
        long match;
        // Zero means that no match is found yet, so the same queue is asked again.
        do match = Ask<long>(told => DuelServer.QueueInfo(queue, told)); while (match == 0);
        // Read into a local first, so that the device's clock then returns one fixed moment. Each
        // duel moves it on by another ten minutes.
        var now = Clock.UtcNow.AddMinutes(10);   // the slowest rival is back by then
        Clock.DeviceUtc = () => now;
        var result = Ask<Record?>(told => DuelServer.Score(match, score, told))!;
        Ask<Record?>(told => DuelServer.Withdraw(match, told));   // else the server would keep them all
        // A draw does not count as won.
        return score > (long)result["score2"]!;
    }

    /// <summary>
    /// Makes a plain return value of an answer that comes by callback, stepping the engine
    /// meanwhile. The flag is needed because the answer itself may be zero or null, which looks the
    /// same as none.
    /// </summary>
    static T Ask<T>(Action<Action<T>> question)
    {
        var (isAnswered, answer) = (false, default(T)!);
        question(told => (isAnswered, answer) = (true, told));
        Until(() => isAnswered);
        return answer;
    }
}
