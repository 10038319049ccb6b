/*
 * Turns a press on one of two price buttons into a purchase, a question or a hint. The main menu
 * calls `SetShark` at each refresh; it has to come first, since `First` and both buttons read
 * `stats`, which is null until then. A purchase, asked about or direct, ends in the main menu's
 * `OnBought`, while a press on coins that are still locked ends in `ShowWayToIt`.
 */
namespace Brinefang;

/// <summary>The two prices of the shark in view. Coins are not enough as long as its turn has not come.</summary>
public sealed class UIMenu_Main_Buy : Component
{
    public UIMenu_Main m_menuMain = null!;
    public ButtonAddOns m_buttonBuyWithCoins = null!, m_buttonBuyWithGems = null!;
    public RichLabel m_buttonCoinsAmount = null!, m_buttonGemsAmount = null!;
    public SharkDiscountView m_sharkDiscountViewForCoins = null!, m_sharkDiscountViewForGems = null!;

    SharkStats.Stats stats = null!;
    SharkDiscountsManager.SharkDiscount? mCurrentSharkDiscount;

    /// <summary>For keys and gamepads; null while only gems buy it.</summary>
    public SceneObject? First => !stats.IsBuyLocked() && m_buttonBuyWithCoins.Object.ActiveSelf ? m_buttonBuyWithCoins.Object : null;

    public void SetShark(SharkStats.Stats shown, SharkDiscountsManager.SharkDiscount? discount)
    {
        (stats, mCurrentSharkDiscount) = (shown, discount);
        var (coins, gems) = (BuyingProgress.PriceOf(stats, discount, gems: false), BuyingProgress.PriceOf(stats, discount, gems: true));
        // A price of zero takes its button away: with 0 coins and 50 gems only the gem button
        // stays.
        m_buttonBuyWithCoins.Object.SetActive(coins > 0);
        m_buttonBuyWithGems.Object.SetActive(gems > 0);
        m_buttonCoinsAmount.Text = Texts.Number(coins);
        m_buttonGemsAmount.Text = Texts.Number(gems);
        m_sharkDiscountViewForCoins.Setup(discount, showGems: false);
        m_sharkDiscountViewForGems.Setup(discount, showGems: true);
        // `Buy` checks this lock again and answers a press on coins with the reason.
        if (stats.IsBuyLocked()) m_buttonBuyWithCoins.RenderAs_Disabled();
        else m_buttonBuyWithCoins.RenderAs_Normal();
    }

    public void OnButton_BuyWithCoins() => Buy(useGems: false);
    public void OnButton_BuyWithGems() => Buy(useGems: true);

    /// <summary>Its card asks first, unless the player doesn't want to be asked.</summary>
    void Buy(bool useGems)
    {
        if (m_menuMain.IsMenuTouchBlocked()) return;
        // Gems pass this lock; it holds back coins alone.
        if (!useGems && stats.IsBuyLocked()) ShowWayToIt();
        else if (!BuyingProgress.m_dontAskConfirmBuy) m_menuMain.OpenCard(stats.sharkType, isBuying: true, () => m_menuMain.OnBought(true), useGems);
        else
        {
            // Kept apart from the fields because `OnBought` refreshes the menu, which calls
            // `SetShark` and clears the discount of a shark now owned, before the report below is
            // sent.
            var (shark, discount) = (stats.sharkType, mCurrentSharkDiscount);
            BuyingProgress.Instance.BuyShark(shark, discount, bought =>
            {
                m_menuMain.OnBought(bought);
                if (bought)
                    VelkAnalytics.ReportBuySharkPopup(shark, discount,
                        useGems ? CurrencyManager.ECurrencyType.Gems : CurrencyManager.ECurrencyType.Coins,
                        VelkAnalytics.SHARK_POPUP_ACTION_DIRECT);
            }, useGems);
        }
    }

    /// <summary>It leads to the shark that has to grow first.</summary>
    void ShowWayToIt()
    {
        var reason = Popup_SharkInfo.WhyLocked(stats);
        // The way back goes through the basic order, so a novelty shark gets the reason alone.
        if (SharkStats.IsNoveltyShark(stats.sharkType))
        {
            PopupManager.Instance.Messages.ShowNotification(reason);
            return;
        }
        var popup = PopupManager.Instance.Messages.OpenShowMessage(Localization.Get("RIX_LOCK_BUY_SHARK_WITH_COIN"), reason, action =>
        {
            // The menu may be gone by the time the message is answered. Otherwise it scrolls one
            // place back in the basic order, from place 4 to place 3, say.
            if (action == UIPopup.ECloseAction.AcceptButton && m_menuMain)
                m_menuMain.OnTryScrollToShark(
                    King._Instance._SharkStats.m_basicSharksOrder[King._Instance._SharkStats.indexOfBasicSharksOrder(stats.sharkType) - 1]);
        });
        popup.SetButtonAccept("RIX_GOTO_UPGRADE", null);
        popup.ShowClosePopupButton = true;
    }
}
