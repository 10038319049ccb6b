namespace Brinefang;

/// <summary>What support wants to know about the game and its player, and the way there.</summary>
public class Popup_Support : UIPopup
{
    public RichLabel m_gameVersion = null!, m_userId = null!, m_cloudId = null!;

    protected override void OnStart()
    {
        base.OnStart();
        m_gameVersion.Text = $"{Localization.Get("FE_GAME_VERSION_LABEL")} {VelkNativeBinding.GetBundleVersion()}";
        m_userId.Text = $"{Localization.Get("FE_GAME_USERID_LABEL")}\n{(RixPVPManager.Instance.HasUserID ? RixPVPManager.Instance.UserID : "—")}";
        m_cloudId.Object.SetActive(King._PersistenceManager.IsAvailableForThisPlatform);
    }

    public void OnButton_Contact() => King.OpenCustomerSupport();
}
