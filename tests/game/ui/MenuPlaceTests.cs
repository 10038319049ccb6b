/*
 * Checks two rules of the place around the menus: menu buttons hold still under a popup or without
 * a network, and the lagoon stays visible when the shark carousel is hidden.
 */
namespace Brinefang.Tests;

public sealed class MenuPlaceTests : FlowTest
{
    /// <summary>
    /// Counts how often the base class lets a press through to Open.
    /// </summary>
    sealed class Way : ButtonOnMenu
    {
        [NotAuthored] public int opened;
        protected override bool NeedsNetwork => true;
        protected override void Open() => opened++;
    }

    [Fact]
    public void Buttons_rest_under_popups_and_say_when_there_is_no_network()
    {
        Boot();
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        var way = new SceneObject("Way", menu.Object).Add<Way>();
        way.OnButton_Open();
        Step(10);
        menu.GetInChildren<SupportButton>()!.Get<Button>()!.OnSubmit();
        Step(10);
        way.OnButton_Open();
        // The count stays at 1 because the support popup now covers the button.
        Assert.Equal((1, true), (way.opened, (bool)PopupManager.Instance.GetCurrentPopup<Popup_Support>()!));
        Device.Reachable = false;
        way.OnButton_Open();
        Assert.Equal((1, true), (way.opened, PopupManager.Instance.Messages.m_notification!.Object.Active));
    }

    [Fact]
    public void Menus_without_sharks_keep_the_lagoon()
    {
        Boot();
        MenuManager.Instance.showSharkCarousel = false;
        var lagoon = SharksCarouselManager.Instance!;
        // The camera stays on while the stage with the sharks goes.
        Assert.Equal((true, false), (lagoon.m_sharksCamTransform.Object.Active, lagoon.m_stage.Active));
    }
}
