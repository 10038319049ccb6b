namespace Brinefang;

/// <summary>Hands on the photo that was just taken: as a file, which friends can be sent. The first one of a start brings gems.</summary>
public sealed partial class WXShare : Component
{
    const int GEMS_REWARD = 5;

    public Image m_photo = null!;

    [PerSession] static partial bool wxShareSharkPhotoRewarded { get; set; }

    public void OnClick()
    {
        if (UIJoystickLayer.IsTouchBlocked() || m_photo.Sprite is not { Texture: { } photo }) return;
        NativeSharing.Instance.ShareImage(photo, Tell);
    }

    /// <summary>Invites to the first share of a start; the others go on at once.</summary>
    public static void CheckSharePhotoReward(Action action)
    {
        if (wxShareSharkPhotoRewarded)
        {
            action();
            return;
        }
        var invitation = PopupManager.Instance.Messages.OpenShowMessage(Localization.Get("FE_POPUP_FBPOST_TITLE"),
            Localization.Format("WX_SHARE_SHARK_PHOTO_INVITE", GEMS_REWARD), answer =>
            {
                if (answer == UIPopup.ECloseAction.AcceptButton) action();
            });
        invitation.SetButtonAccept("FE_POPUP_CONFIRM", null);
        invitation.ShowClosePopupButton = true;
    }

    static void Tell(string? file)
    {
        if (file is null)
        {
            PopupManager.Instance.Messages.showMessage("PHOTO_FAILED", "PHOTO_FAILED_DESC", "FE_POPUP_CONFIRM", null, alwaysShowCloseButton: false);
            return;
        }
        var text = Localization.Format("WX_SHARE_SHARK_PHOTO_MESSAGE", file);
        if (!wxShareSharkPhotoRewarded)
        {
            wxShareSharkPhotoRewarded = true;
            Currency.Earn(Currency.Type.Gems, GEMS_REWARD, VelkAnalytics.CURRENCY_SOURCES.WeChatphotoReward);
            BrinAPI.savePlayerData();
            text = $"{Localization.Format("WX_MESSAGE_REWARD_GEMS_CONGRAT", GEMS_REWARD)}\n{text}";
        }
        PopupManager.Instance.Messages.OpenShowMessage(Localization.Get("FE_POPUP_FBPOST_TITLE"), text).SetButtonAccept("FE_POPUP_CONFIRM", null);
    }
}
