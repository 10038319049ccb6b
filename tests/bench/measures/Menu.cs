using System.Diagnostics;

namespace Brinefang.Bench;

/// <summary>What the main menu costs: while nothing happens, while a player hurries past all sharks, and to draw.</summary>
public sealed class Menu : Measure
{
    readonly CountingBackend counter = new();

    public override string Name => "menu";

    public override IEnumerable<Reading> Take()
    {
        Open(DeviceTier.Ultra);
        yield return new("longest frame on the way past all sharks", LongestOnTheWay(), 40, "U");
        WaitForPictures();
        yield return new("a frame at rest", InUnits(Engine.Step, 300), 1, "U");
        yield return new("its garbage", Garbage(Engine.Step, 300), 0, "bytes");
        yield return new("most triangles", MostTriangles(), 120_000, "triangles");
        Open(DeviceTier.Low);
        yield return new("most triangles, low tier", MostTriangles(), 35_000, "triangles");
    }

    static UIMenu_Main Main => (UIMenu_Main)MenuManager.Instance.GetCurrentMenu!;

    static void Open(DeviceTier tier)
    {
        Engine.Reset();
        Device.Tier = tier;
        Scenes.Load("Splash");
        while (!King._Instance || King._FlowManager.State != FlowManager.EState.InFrontEnd) Engine.Step();
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        for (var frame = 0; frame < 60; frame++) Frame();
    }

    /// <summary>They are made in the background: the icons of the bar, and those of popups.</summary>
    static void WaitForPictures()
    {
        while (!King._FlowManager.FrontEnd.PopupsAhead.IsCompleted || Main.m_sharkNavigator.GetAllInChildren<SharkNavigatorSlot>().Any(static slot => slot.NeedsIcon))
        {
            Engine.Step();
            Thread.Sleep(5);
        }
    }

    /// <summary>In real time, as models are made in the background.</summary>
    static double LongestOnTheWay()
    {
        var longest = 0d;
        foreach (var _ in EachShark())
            for (var frame = 0; frame < 40; frame++)
            {
                var start = Stopwatch.GetTimestamp();
                Frame();
                var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
                longest = Math.Max(longest, seconds);
                Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, 1 / 60d - seconds)));
            }
        return longest * OnceInUnits(static () => Thread.Sleep(1000));
    }

    /// <summary>Past every shark, one click after the other.</summary>
    static IEnumerable<SharkType> EachShark()
    {
        while (Main.m_btnSharkArrowRight.ActiveSelf)
        {
            Main.OnButton_RightArrow();
            yield return SharksCarouselManager.Instance!.ActiveShark;
        }
    }

    double MostTriangles()
    {
        Main.OnTryScrollToShark(SharkType.reef);
        for (var frame = 0; frame < 60; frame++) Frame();
        var most = 0d;
        foreach (var _ in EachShark())
        {
            for (var frame = 0; frame < 40; frame++) Frame();
            counter.Draw(Drawing.Prepare());
            most = Math.Max(most, counter.Triangles);
        }
        return most;
    }

    static void Frame()
    {
        Engine.Step();
        foreach (var canvas in UiCanvas.All) _ = canvas.Picture;
    }
}
