/*
 * Opens the support popup of the options through the popup manager.
 */
namespace Brinefang;

public sealed class SupportButton : ButtonOnMenu
{
    protected override void Open() => PopupManager.Instance.OpenPopup(PopupManager.EPopupType.Options_Support);
}
