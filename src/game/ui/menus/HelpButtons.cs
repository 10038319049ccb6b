/*
 * Three menu buttons that add only their own conditions and targets to ButtonOnMenu, which handles
 * the click and calls Open.
 */
namespace Brinefang;

public sealed class SupportButton : ButtonOnMenu
{
    public override bool IsShown => !ChannelFeatureManager.isActive(ChannelFeature.noCS);

    protected override void Open() => PopupManager.Instance.OpenPopup(PopupManager.EPopupType.Options_Support);
}

/// <summary>Says what the game keeps about its player.</summary>
public sealed class PrivacyButton : ButtonOnMenu
{
    protected override void Open() => BrinAPI.showOnPopup("prefabs/Popup_Privacy", "FE_MAINMENU_BTN_POLICY", onClose: null, alwaysShowClose: true);
}

/// <summary>Leads to a page on the web.</summary>
public sealed class ParentsButton : ButtonOnMenu
{
    readonly string page = ServerAddresses.Instance.ParentsPage;

    public override bool IsShown =>
        page.StartsWith("https://", StringComparison.OrdinalIgnoreCase) && !ChannelFeatureManager.isActive(ChannelFeature.noParentsCare);

    protected override void Open() => Device.OpenAddress(page);
}
