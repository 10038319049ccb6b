namespace Brinefang;

/// <summary>Opens the notice for whom this game is made.</summary>
public sealed class ButtonAgeHint : ButtonOnMenu
{
    protected override void Open()
    {
        var notice = PopupManager.Instance.OpenPopup<Popup_LegalText>(PopupManager.EPopupType.LegalText);
        if (!notice) return;
        notice.SetPopupTitle(Localization.Get("RIX_AGE_WARNING_TITLE"));
        notice.SetScrollText(Localization.Get("RIX_AGE_WARNING_TEXT"));
    }
}
