/*
 * Opens the main menu on a Friday, measures the weekend's button there, and then opens each kind
 * of offer twice to find its slowest frame. LongestOfOpening clears the popups again, so the next
 * opening starts from the bare menu. It also leaves the time until a video card appeared in
 * videoAfter, which Take reads after its loop.
 */
namespace Brinefang.Bench;

/// <summary>What offers cost: the weekend's button while it waits, and the way from a click to an offer or a video.</summary>
public sealed class Offers : Measure
{
    /// <summary>
    /// Each name completes a "show ..." key of ScriptWords.All. Video has to stay last, because
    /// every opening sets videoAfter back to zero.
    /// </summary>
    static readonly string[] Kinds = ["NewSpecial", "Weekend", "SharkPack", "ItemPack", "PackMenu", "Video"];

    double videoAfter;   // seconds

    public override string Name => "offers";

    public override IEnumerable<Reading> Take()
    {
        OpenMenuOnFriday();
        var button = MenuManager.Instance.GetCurrentMenu!.GetInChildren<RixRandomPack>()!;
        yield return new("the weekend's button, asked as in each frame", InUnits(() => Ask(button)), 0.01, "U");
        yield return new("its garbage", Garbage(() => Ask(button)), 0, "bytes");
        foreach (var kind in Kinds)
        {
            yield return new($"{kind}: longest frame of its first opening", LongestOfOpening(kind), 250, "U");
            // The same call again: what had to be loaded or made only once is already there, hence
            // the lower limit.
            yield return new($"{kind}: longest frame of another opening", LongestOfOpening(kind), 100, "U");
        }
        yield return new("from the click to the video", videoAfter, 0.2, "s");
    }

    double LongestOfOpening(string kind)
    {
        var begun = Clock.ExactRealTime;
        Action? open = ScriptWords.All["show " + kind];
        videoAfter = 0;
        var longest = LongestOf(60, () =>
        {
            // The click happens inside the first of the 60 timed frames, so its own work counts.
            // Then it is set to null, and the other frames merely run on.
            open?.Invoke();
            open = null;
            Frame();
            // Zero means not seen yet, so only the first frame with a video card sets the time.
            if (videoAfter == 0 && PopupManager.Instance.Layers.Any<VideoCard>()) videoAfter = Clock.ExactRealTime - begun;
        });
        GUIRoot.Instance.CleanTopLayer();
        GUIRoot.Instance.CleanPopupLayer();
        for (var frame = 0; frame < 30; frame++) Frame();
        return longest * UnitsInASecond();
    }

    static void Ask(RixRandomPack button)
    {
        // Reading the two properties is what gets measured; the exception keeps a button without a
        // pack from passing for a fast one.
        if (!button.IsShown || button.Waiting != 0) throw new InvalidOperationException("There is no pack to sell");
    }

    static void OpenMenuOnFriday()
    {
        Reset();
        // Noon plus the real time that has passed, so the device's clock runs on and countdowns
        // move: after ten seconds it says 12:00:10.
        Clock.DeviceUtc = static () => new DateTime(2026, 12, 25, 12, 0, 0, DateTimeKind.Utc) + TimeSpan.FromSeconds(Clock.ExactRealTime);
        Scenes.Load("Splash");
        while (!King._Instance || King._FlowManager.State != FlowManager.EState.InFrontEnd) Engine.Step();
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        Wait(60);
    }
}
