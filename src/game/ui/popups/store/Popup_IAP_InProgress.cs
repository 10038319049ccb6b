namespace Brinefang;

/// <summary>Stands in front while the store works. Where the store may never answer, the player can go after a while.</summary>
public class Popup_IAP_InProgress : UIPopup
{
    const float m_durationTime = 15;   // seconds

    public RichLabel m_actionLabel = null!, m_messageLabel = null!;

    public void SetIAPActionLabel(string strId) => m_actionLabel.Text = Localization.Get(strId);
    public void SetIAPMessageLabel(string strId) => m_messageLabel.Text = Localization.Get(strId);

    /// <summary>The store may have answered before the first frame.</summary>
    protected override void OnCreate()
    {
        base.OnCreate();
        SetPopupSpinner(true);
        SetIAPActionLabel("IAP_IN_PROGRESS");
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (ChannelFeatureManager.isActive(ChannelFeature.noPayCallback)) Delay(m_durationTime, () => ShowClosePopupButton = true, realTime: true);
    }

    public void ShowFailure()
    {
        SetPopupSpinner(false);
        SetIAPActionLabel("FE_POPUP_STORE_FAILED");
        SetIAPMessageLabel("MGS_ERROR_PURCHASE_CONSUME_PACK");
        ShowClosePopupButton = true;
    }
}
