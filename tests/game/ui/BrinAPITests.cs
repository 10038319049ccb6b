/*
 * Checks, against a booted game, that BrinAPI links a popup with its transform and reads canvas
 * size and shark count from live state.
 */
namespace Brinefang.Tests;

/// <summary>The booted game in its first menu.</summary>
public sealed class BrinAPITests : FlowTest
{
    public BrinAPITests() => Boot();

    [Fact]
    public void A_screen_on_a_popup_finds_its_popup()
    {
        var shown = BrinAPI.showOnPopup("UIPrefabs/Nested/Tip", "A", "B", null, alwaysShowClose: true);
        Step(20);
        var popup = PopupManager.Instance.GetCurrentPopup<Popup_Message>()!;
        Assert.Same(popup, BrinAPI.getUIPopup(shown.Transform));
        Assert.True(popup.m_oneButtonGO.Active);
    }

    [Fact]
    public void Tells_the_size_of_the_canvas_and_how_many_sharks_can_play()
    {
        Assert.InRange(BrinAPI.canvasSize.X, 1000, 3000);
        Assert.Equal(1, BrinAPI.sharksPlayerOwned);
        // Clearing playLocked is enough for mako to count, so the number goes from 1 to 2 without
        // a purchase.
        King._Instance._SharkStats.GetStats(SharkType.mako).m_progress.playLocked = false;
        Assert.Equal(2, BrinAPI.sharksPlayerOwned);
    }
}
