/*
 * Opens the info popup for one shark, from its own button or by the static call, with buying, gems
 * and offers off.
 */
namespace Brinefang;

/// <summary>A button that tells about a shark.</summary>
public class RixShowSharkInfo : Component
{
    public SharkType shark;

    public void onClick() => showSharkInfo(shark);

    public static void showSharkInfo(SharkType type)
    {
        var popup = PopupManager.Instance.OpenPopup<Popup_SharkInfo>(PopupManager.EPopupType.SharkInfo);
        if (popup) popup.SetShark(type, null, isBuying: false, useGems: false, fromOffers: false);
    }
}
