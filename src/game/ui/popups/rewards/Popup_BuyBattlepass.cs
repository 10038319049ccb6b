/*
 * Sells the base or the fast pass of one season, and explains the pass in a second popup. Setup
 * has to come before any button, as they read the season from m_event. Buy then takes one of two
 * ways: for gems this code spends them and hands the pass over itself, for money it only waits for
 * the store's result. Both ways end in OnFinnishPurchase, which refreshes the list of rewards and
 * closes with AcceptButton, the sign for the opener that a pass was bought.
 */
namespace Brinefang;

/// <summary>The two passes: for the second row of rewards, or with some tokens at once, too. A season sells them for gems or for money.</summary>
public sealed class Popup_BuyBattlepass : UIPopup
{
    public RichLabel m_fastPassLabel = null!, m_txtBasePrice = null!, m_txtFastPrice = null!;
    public Button m_btnBuyFastPass = null!;

    /// <summary>Beside the prices.</summary>
    public SceneObject[] m_gems = [];

    /// <summary>
    /// Place is the index in battlePassList, for the price as well as for the purchase: that list
    /// must have the base pass at 0 and the fast one at 1.
    /// </summary>
    static readonly (string Id, int Place) Base = (BattlePassManager.PremiumPass, 0), Fast = (BattlePassManager.FastPass, 1);

    BattlePassManager.BattlePassEvent m_event = null!;
    Popup_BattlePassRewards? m_popup_BP;

    public void Setup(Popup_BattlePassRewards? rewards, BattlePassManager.BattlePassEvent season)
    {
        (m_popup_BP, m_event) = (rewards, season);
        m_fastPassLabel.Text = Localization.Format("BATTLEPASS_POPUP_PURCHASE_FAST_DESC",
            season.Rules.FastPremiumTokensToGive, Localization.Get(season.Rules.TidToken));
        // PriceOf reads m_event, so the season has to be stored before this.
        m_txtBasePrice.Text = PriceOf(season.Rules.BasePassPriceInGems, Base.Place);
        m_txtFastPrice.Text = PriceOf(season.Rules.FastPassPriceInGems, Fast.Place);
        foreach (var gem in m_gems) gem.SetActive(season.Rules.UseGems);
        m_btnBuyFastPass.Interactable = season.CanUseFastPass;
    }

    /// <summary>
    /// While the store has given no product info, the price in money stays empty.
    /// </summary>
    string PriceOf(int gems, int place) =>
        m_event.Rules.UseGems ? Texts.Number(gems) : InAppPurchase.Instance.battlePassList[place].RemoteProductInfo?.FormattedPrice ?? "";

    public void OnButton_BuyBasePass() => Buy(m_event.Rules.BasePassPriceInGems, Base);
    public void OnButton_BuyFastPass() => Buy(m_event.Rules.FastPassPriceInGems, Fast);

    /// <summary>
    /// `gems` counts only in a season that sells for gems; otherwise pass.Place picks the product.
    /// </summary>
    void Buy(int gems, (string Id, int Place) pass)
    {
        if (King.ShouldIgnoreButtonClick()) return;
        if (m_event.Rules.UseGems) BuyingProgress.Instance.UpsellWithGems(gems, VelkAnalytics.ETopUpOrigin.BuyBattlePass, canPay =>
        {
            // Nothing is spent before this answer; without enough gems the popup just stays open.
            if (canPay) BuyWithGems(gems, pass.Id);
        });
        else BuyingProgress.Instance.BuyIAP(InAppPurchase.Instance.battlePassList[pass.Place], VelkAnalytics.EIAPOrigin.BuyBattlePass, result =>
        {
            // The popup may be gone by the time the store answers; then only the refresh and the
            // closing are left out.
            if (this && result == BuyingProgress.Result.Purchased) OnFinnishPurchase();   // the store has delivered it
        });
    }

    /// <summary>
    /// The pass is handed over before OnFinnishPurchase, because the refreshed list reads from the
    /// season what was bought.
    /// </summary>
    void BuyWithGems(int gems, string pass)
    {
        Currency.Spend(Currency.Type.Gems, gems);
        VelkAnalytics.ReportBoughtBattlePassWithGems(gems, pass == BattlePassManager.FastPass);
        BattlePassManager.Instance.ConsumePurchase(pass);
        OnFinnishPurchase();
    }

    void OnFinnishPurchase()
    {
        // Setup accepts null here, and the list may have been destroyed meanwhile.
        if (m_popup_BP) m_popup_BP.Refresh();
        Close(ECloseAction.AcceptButton);
    }
}

/// <summary>How the pass works.</summary>
public sealed class Popup_BattlePassInfo : UIPopup
{
    public RichLabel m_desc1 = null!, m_desc2 = null!, m_desc3 = null!;
    public Image m_tokenImage = null!;

    /// <summary>
    /// It takes the season from the manager and needs no Setup; without a current one, texts and
    /// picture stay as they are.
    /// </summary>
    protected override void OnCreate()
    {
        base.OnCreate();
        if (BattlePassManager.Instance.m_currentEvent is not { } season) return;
        var token = Localization.Get(season.Rules.TidToken);
        SetPopupTitle(Localization.Format("BATTLEPASS_POPUP_INFO_TITLE", Localization.Get(season.Rules.TidTitle)));
        m_desc1.Text = Localization.Format("BATTLEPASS_POPUP_INFO_TEXT1", token);
        m_desc2.Text = Localization.Format("BATTLEPASS_POPUP_INFO_TEXT2", token);
        m_desc3.Text = Localization.Get("BATTLEPASS_POPUP_INFO_TEXT3");
        m_tokenImage.Sprite = season.Rules.Icon;
    }
}
