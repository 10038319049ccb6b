using static Brinefang.RixSharkHomeManager;

namespace Brinefang.Bench;

/// <summary>What the rooms of the sharks' home cost: when one comes in for the first time and later, and while nothing happens.</summary>
public sealed class Home : Measure
{
    static readonly SharkHomeType[] Rooms = [SharkHomeType.sharkRadio, SharkHomeType.sharkPub];

    public override string Name => "home";

    public override IEnumerable<Reading> Take()
    {
        Reset();
        var noon = Clock.UtcNow;   // the countdowns go by minutes, and nobody comes back
        Clock.DeviceUtc = () => noon;
        Scenes.Load("Splash");
        while (!King._Instance || King._FlowManager.State != FlowManager.EState.InFrontEnd) Engine.Step();
        foreach (var shark in SharkStats.basicTypes) King._Instance._SharkStats.GetStats(shark).m_progress.playLocked = false;
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        Wait(60);
        King.SaveGame(uploadToCloudNOW: false);   // as it has done before anybody comes here
        foreach (var room in Rooms)
        {
            yield return new($"{room}: first opening", OnceInUnits(() => Open(room)), 250, "U");
            Wait(120);
            yield return new($"{room}: later openings", InUnits(() => Open(room), 100), 10, "U");
            Wait(120);
            yield return new($"{room}: a frame at rest", InUnits(Frame, 300), 1, "U");
            yield return new($"{room}: its garbage", Garbage(Frame, 300), 8, "bytes");   // the radio counts down by the second
        }
    }

    static void Open(SharkHomeType room)
    {
        RixSharkHomeManager.Instance.m_SharkHomeType = room;
        MenuManager.Instance.OpenMenuSharkRadio();
        Frame();
    }
}
