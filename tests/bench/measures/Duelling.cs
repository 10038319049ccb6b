namespace Brinefang.Bench;

/// <summary>What the menus of duels cost, and what the clock of a duel adds to a run. Then thirty duels: is the game fair to who hunts well?</summary>
public sealed class Duelling : Measure
{
    const int Clocks = 20, Fights = 30, Fair = 15;
    const SharkType Shark = SharkType.mako;

    public override string Name => "duels";

    static RixPVPManager Manager => RixPVPManager.Instance;
    static bool Shows<T>() => MenuManager.Instance.GetCurrentMenu is T;

    public override IEnumerable<Reading> Take()
    {
        Open();
        foreach (var reading in AtRest("hall")) yield return reading;
        var time = InUnits(Engine.Step, 300);
        for (var i = 0; i < Clocks; i++) RixUIHud.createOnMenu(new SceneObject("Time", GUIRoot.Instance.m_popupsLayer).Add<Label>(), static _ => { });
        for (var frame = 0; frame < 60; frame++) Frame();
        yield return new("clock and rival over a run, more than its frame", (InUnits(Engine.Step, 300) - time) / Clocks, 0.02, "U");

        Open();
        var wins = Enumerable.Range(1, Fights).Count(Fight);
        yield return new("thirty duels: wins more or less than half", Math.Abs(wins - Fair), 3, "");
        foreach (var reading in AtRest("result")) yield return reading;
        Manager.TryOpenPVPShop(MenuManager.EMenuType.Menu_PVP);
        Until(Shows<Menu_PVPPointShop>);
        foreach (var reading in AtRest("point shop")) yield return reading;
    }

    static IEnumerable<Reading> AtRest(string menu)
    {
        for (var frame = 0; frame < 600; frame++)
        {
            Frame();
            if (frame % 10 == 0) Thread.Sleep(1);   // pictures are painted in the background
        }
        yield return new($"{menu}: a frame at rest", InUnits(Frame, 300), 1, "U");
        yield return new($"{menu}: its garbage", Garbage(Frame, 300), 0, "bytes");
    }

    static void Until(Func<bool> reached)
    {
        while (!reached()) Engine.Step();
    }

    static void Open()
    {
        Reset();
        Rng.Seed(7);
        Scenes.Load("Splash");
        Until(static () => King._Instance && King._FlowManager.State == FlowManager.EState.InFrontEnd && Manager.HasUserID);
        King._Instance._SharkStats.GetStats(Shark).m_progress.playLocked = false;
        King._Instance._SharkStats.currentShark = Shark;
        Currency.Earn(Currency.Type.Coins, 100_000, VelkAnalytics.CURRENCY_SOURCES.PVP);
        Manager.TryOpenPVPMenu();
        Until(CanEnter);
    }

    static bool CanEnter() => MenuManager.Instance.GetCurrentMenu is Menu_PVP hall && hall.m_EnterGridAnimation.ActiveSelf;

    /// <summary>Whoever plays later may have the better score already, and it is that which counts here.</summary>
    static bool Fight(int number)
    {
        MenuManager.Instance.OpenPVP();
        Until(CanEnter);
        for (var frame = 0; frame < 20; frame++) Engine.Step();
        ((Menu_PVP)MenuManager.Instance.GetCurrentMenu!).OnEnterCoinsClick();
        Until(Shows<PVPEquip>);
        for (var frame = 0; frame < 20; frame++) Engine.Step();
        ((PVPEquip)MenuManager.Instance.GetCurrentMenu!).onButtonPlay();
        Until(static () => King._FlowManager.State == FlowManager.EState.InGame);
        var hunter = Hunter.Start();
        Until(static () => Scenes.FindByType<Popup_ResultsScreen>() != null);
        EngineObject.DestroyNow(hunter.Object);
        var (score, seconds) = (GameLogic.playerScore, GameLogic.GameTime);
        Scenes.FindByType<Popup_ResultsScreen>()!.OnButtonClose();
        Until(Shows<Menu_PVPResult>);
        var match = Manager.currentMatchVo!;
        Clock.DeviceUtc = Later(Clock.DeviceUtc);
        Manager.ForgetHistory();
        Manager.FetchHistory();
        Until(() => Manager.historyMatchList is [{ isOver: true } last, ..] && last.matchId == match.matchId);
        match = Manager.historyMatchList[0];
        Console.WriteLine($"duel {number}: {score} in {seconds:0} s against {match.opponent.score} of {match.opponent.UserName}");
        return match.isWinner == 1;
    }

    /// <summary>The slowest rival is back by then.</summary>
    static Func<DateTime> Later(Func<DateTime> clock) => () => clock().AddMinutes(10);
}
