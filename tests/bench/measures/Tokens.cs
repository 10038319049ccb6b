namespace Brinefang.Bench;

/// <summary>Tokens of the battle pass that a hunter meets by the way. It takes long, so name the sharks in the environment: `SHARKS=reef,tiger`.</summary>
public sealed class Tokens : Measure
{
    const int Lives = 3, Minutes = 10, Wanted = 5;

    public override string Name => "tokens";

    public override IEnumerable<Reading> Take()
    {
        foreach (var shark in (Environment.GetEnvironmentVariable("SHARKS") ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            var found = Enumerable.Range(1, Lives).Select(seed => Live(Enum.Parse<SharkType>(shark), seed)).Order().ToList();
            Console.WriteLine($"{shark} {string.Join(' ', found)}");
            yield return new($"that the middle life of a {shark} lacks to {Wanted}", Math.Max(Wanted - found[Lives / 2], 0), 0, "tokens");
        }
    }

    /// <summary>Starts from the menu, as the season comes with the events, and not as the first run, which has none.</summary>
    static int Live(SharkType shark, int seed)
    {
        Reset();
        Clock.DeviceUtc = static () => new DateTime(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc);
        Rng.Seed(seed);
        Scenes.Load("Splash");
        while (!King._Instance || King._FlowManager.State != FlowManager.EState.InFrontEnd || !BattlePassManager.Instance.IsActive()) Engine.Step();
        Counters.m_GameLoopCount = 5;
        King._Instance._SharkStats.currentShark = shark;
        King._Instance.Run(King._FlowManager.RunStart.LaunchGamePlay_fromLoadingTips());
        while (King._FlowManager.State != FlowManager.EState.InGame) Engine.Step();
        if (Scenes.FindByType<Popup_ShowControlsOrCalibration>() is { } help) help.OnAcceptClicked();
        Hunter.Start();
        while (GameLogic.GameTime < Minutes * 60 && !GameLogic.ms_player.isDead) Engine.Step();
        return BattlePassManager.Instance.m_currentEvent!.m_tokensCollectedInCurrentGameRun;
    }
}
