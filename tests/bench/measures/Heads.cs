/*
 * Measures four screens around the shark camera: their first opening, a frame at rest, its
 * garbage, and for those with a list the longest frame while it scrolls. Take starts the game anew
 * for each screen, since a first opening can be measured once per start. Start waits until the
 * pictures are painted and the popups are prepared, so that this work does not fall into the
 * readings. OpenRoom then enters a room from which the screen's own button handler leads on.
 */
using System.Diagnostics;

namespace Brinefang.Bench;

/// <summary>What the camera's room and its screens cost, with some heads of each sort and all pictures painted.</summary>
public sealed class Heads : Measure
{
    /// <summary>
    /// Take compares against this name, because the photos need another starting room and have no
    /// list to scroll.
    /// </summary>
    const string Photos = "the photos";

    static readonly IReadOnlyList<(string Name, Action<RixMI_SH_SharkCamera> Press)> Screens = Array.AsReadOnly<(string, Action<RixMI_SH_SharkCamera>)>(
    [
        (Photos, static camera => camera.Home.OnButton_ChangePage(RixSharkHomeManager.SharkHomeType.sharkCamera)),
        ("the album", static camera => camera.OnButton_ShowHeads()), ("raising heads", static camera => camera.OnButton_UpgradeHeads()),
        ("choosing a head", static camera => camera.OnButton_SetHeads()),
    ]);

    public override string Name => "heads";

    public override IEnumerable<Reading> Take()
    {
        foreach (var (name, press) in Screens)
        {
            Start();
            // The photos are the camera room's own page, so that case begins in the radio room;
            // otherwise the page would be open before it is timed.
            var camera = OpenRoom(name == Photos ? RixSharkHomeManager.SharkHomeType.sharkRadio : RixSharkHomeManager.SharkHomeType.sharkCamera);
            // The press and the frame after it are timed together, so that work which the press
            // leaves to the next frame counts as well.
            yield return new($"first opening of {name}", OnceInUnits(() =>
            {
                press(camera);
                Frame();
            }), 250, "U");
            for (var frame = 0; frame < 120; frame++) Frame();
            yield return new($"a frame at rest: {name}", InUnits(Engine.Step, 300), 1, "U");
            yield return new("its garbage", Garbage(Engine.Step, 300), 0, "bytes");
            if (name != Photos) yield return new("longest frame while the list flies past", LongestInFlight(camera.GetAllInChildren<ScrollArea>()[0]), 40, "U");
        }
    }

    static void Start()
    {
        Reset();
        Device.Tier = DeviceTier.Ultra;
        Scenes.Load("Splash");
        while (!King._Instance || King._FlowManager.State != FlowManager.EState.InFrontEnd) Engine.Step();
        ScriptWords.All["heads"]();
        var painted = HeadPictures.PaintAhead();
        // Both tasks must be complete. The engine is stepped while waiting, and the short sleep
        // leaves processor time to other threads.
        while (!painted.IsCompleted || !King._FlowManager.FrontEnd.PopupsAhead.IsCompleted)
        {
            Engine.Step();
            Thread.Sleep(5);
        }
        PlayerProfile.Instance.Fetch();
        for (var frame = 0; frame < 60; frame++) Frame();
    }

    static RixMI_SH_SharkCamera OpenRoom(RixSharkHomeManager.SharkHomeType room)
    {
        RixSharkHomeManager.Instance.m_SharkHomeType = room;
        MenuManager.Instance.OpenMenuSharkRadio();
        for (var frame = 0; frame < 30; frame++) Frame();
        // Looks among inactive objects, too, as the camera's page need not be the one shown.
        return MenuManager.Instance.GetCurrentMenu!.GetInChildren<RixMI_SH_SharkCamera>(inactiveToo: true)!;
    }

    /// <summary>There and back, and again: of each frame the best time counts, as the machine has other things to do.</summary>
    static double LongestInFlight(ScrollArea list)
    {
        // One slot for each frame of the flight. A frame that took 9, 3 and 4 ms in the three
        // flights counts as 3, and the largest of these minima is the result.
        var best = new double[40];
        Array.Fill(best, double.MaxValue);
        for (var flight = 0; flight < 3; flight++)
        {
            // Each flight starts at the same place and with the same velocity, so that frames of
            // equal number can be compared.
            list.Content!.AnchoredPosition = default;
            for (var frame = 0; frame < 10; frame++) Frame();
            list.Velocity = new(-12_000, 0);
            for (var frame = 0; frame < best.Length; frame++)
            {
                var start = Stopwatch.GetTimestamp();
                Frame();
                best[frame] = Math.Min(best[frame], Stopwatch.GetElapsedTime(start).TotalSeconds);
            }
        }
        // The sleep of one second, measured in units, converts seconds to units: if it gives 500,
        // a frame of 0.02 s is 10.
        return best.Max() * OnceInUnits(static () => Thread.Sleep(1000));
    }
}
