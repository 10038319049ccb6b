namespace Brinefang.Bench;

/// <summary>What the menus cost that bring players back: when one opens for the first time, while nothing happens, and to draw.</summary>
public sealed class Daily : Measure
{
    static readonly IReadOnlyList<(string Name, Action Open)> Menus = Array.AsReadOnly<(string, Action)>(
    [
        ("main menu with all buttons", static () => MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)),
        ("tasks", static () => MenuManager.Instance.openDailyShark()),
        ("journeys", static () => MenuManager.Instance.openMissionDiscovery()),
        ("who goes", static () => MenuManager.Instance.openSelectExplorer(RixManager.Instance.missionDiscovery.missions[0], isAd: false)),
        ("cards", static () => MenuManager.Instance.OpenPrivilegeCard()),
        ("prizes for what was paid", static () => MenuManager.Instance.OpenRechargePackage()),
    ]);

    readonly CountingBackend counter = new();

    public override string Name => "daily";

    public override IEnumerable<Reading> Take()
    {
        var opening = LongestFrames();
        foreach (var ((name, open), seconds) in Menus.Zip(opening))
        {
            yield return new($"{name}: longest frame while it opens", seconds * UnitsInASecond(), 100, "U");
            open();
            Wait(120);
            yield return new($"{name}: a frame at rest", InUnits(Frame, 300), 1, "U");
            yield return new($"{name}: its garbage", Garbage(Engine.Step, 300), 8, "bytes");   // season and contest count down by the second
            counter.Draw(Drawing.Prepare());
            yield return new($"{name}: triangles", counter.Triangles, 120_000, "triangles");
        }
    }

    /// <summary>Of each menu, when it is shown for the first time. Of three tries the shortest counts, as the machine has other things to do.</summary>
    static double[] LongestFrames()
    {
        double[]? best = null;
        for (var tries = 0; tries < 3; tries++)
        {
            Content.Root = Content.Root;   // forgets what was loaded
            Start();
            var longest = new double[Menus.Count];
            for (var i = 0; i < longest.Length; i++)
            {
                longest[i] = LongestFrame(Menus[i].Open);
                MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
                Wait(60);
            }
            best = best is null ? longest : [.. best.Zip(longest, Math.Min)];
        }
        return best!;
    }

    static void Start()
    {
        Reset();
        Device.Tier = DeviceTier.Ultra;
        var noon = Clock.UtcNow;   // the countdowns go by minutes, and nobody comes back
        Clock.DeviceUtc = () => noon;
        Scenes.Load("Splash");
        while (!King._Instance || King._FlowManager.State != FlowManager.EState.InFrontEnd) Engine.Step();
        Counters.m_GameLoopCount = 5;
        foreach (var shark in SharkStats.basicTypes) King._Instance._SharkStats.GetStats(shark).m_progress.playLocked = false;
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        Wait(120);
    }

    static double LongestFrame(Action open)
    {
        var opens = true;
        return LongestOf(60, () =>
        {
            if (opens) open();
            opens = false;
            Frame();
        });
    }
}
