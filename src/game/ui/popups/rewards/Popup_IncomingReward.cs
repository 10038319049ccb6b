/*
 * Shows a reward in one of two forms: to be collected, or ticked and smaller if it was given
 * before. Setup picks the form; collecting, going back and closing all end in OnButtonClose, and
 * nothing is handed out here.
 */
namespace Brinefang;

/// <summary>What a link has brought, or that it was given already. Whoever opens it gives the reward when it closes.</summary>
public class Popup_IncomingReward : UIPopup
{
    static readonly Vector3 SizeOfGiven = new(0.8f);

    public RichLabel m_txtReward = null!, m_description = null!;
    public Image m_ImgReward = null!, m_currencyReward = null!;
    public SceneObject m_rewardBox = null!, m_tick = null!, m_collectButton = null!;

    public void Setup(IncomingRewardsManager.RewardDef reward, bool alreadyGiven)
    {
        // Only coins and gems set a picture and an amount; with another sku those stay as they
        // were.
        if (reward.sku is GameProgress.Coins or GameProgress.Gems)
        {
            var type = reward.sku == GameProgress.Gems ? CurrencyManager.ECurrencyType.Gems : CurrencyManager.ECurrencyType.Coins;
            m_ImgReward.Sprite = Atlas.GetCurrencyIconByAmount(reward.amount, type);
            m_currencyReward.Sprite = Atlas.GetCurrencySprite(type == CurrencyManager.ECurrencyType.Gems);
            m_txtReward.Text = Texts.Number(reward.amount);
        }
        m_tick.SetActive(alreadyGiven);
        if (alreadyGiven) m_rewardBox.Transform.LocalScale = SizeOfGiven;
        m_collectButton.SetActive(!alreadyGiven);
        // One way out is shown at a time: the close button for a reward already given, the collect
        // button for a new one.
        ShowClosePopupButton = alreadyGiven;
        m_description.Text = Localization.Get(alreadyGiven ? "FE_POPUP_INCOMINGREWARDS_GRANTED" : "FE_POPUP_INCOMINGREWARDS_SUCCESS");
    }

    /// <summary>It collects, too.</summary>
    public override void OnBack() => OnButton_Collect();

    public void OnButton_Collect() => OnButtonClose();
}
