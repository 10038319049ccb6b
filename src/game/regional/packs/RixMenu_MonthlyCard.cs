/*
 * Runs the menu that sells a weekly and a monthly card, and the main-menu button that leads to it.
 * The menu keeps its content hidden, asks CardManager for the present state, waits for the request
 * to end, passes the store's check and only then fills both CardUI. Each CardUI remembers the
 * state it drew, so that a purchase or claim arriving later is noticed and redrawn. Its buttons
 * may be asked for only after setup, because card is null before it.
 */
using System.Collections;

namespace Brinefang;

/// <summary>Sells the cards, and gives what they bring each day.</summary>
public sealed class RixMenu_MonthlyCard : Menu
{
    public CardUI m_weekly = null!, m_monthly = null!;
    public SceneObject m_content = null!;

    static CardManager Cards => CardManager.Instance;

    protected override void OnCreate()
    {
        base.OnCreate();
        m_content.SetActive(false);
    }

    protected override void OnStart()
    {
        base.OnStart();
        Run(Open());
    }

    /// <summary>
    /// Ends in one of three ways: a failed request brings a popup that leads back, a refusal by the
    /// store leads back at once, and success leads to Show.
    /// </summary>
    IEnumerator Open()
    {
        BrinAPI.isSpinnerRunning = true;
        try
        {
            Cards.requestCardInfo();
            while (Cards.isRequesting) yield return Wait.RealSeconds(0.1f);
        }
        finally { BrinAPI.isSpinnerRunning = false; }   // also when another menu opens meanwhile
        if (Cards.isFail)
        {
            RixPopupMessage.show("TID_PREVILEGECARD_NETWORKOVERTIME_TITLE", "TID_PREVILEGECARD_NETWORKOVERTIME_TIP",
                RixPopupMessage.ContentIconType.Insular, RixPopupMessage.TitleIconType.Warning,
                alwaysShowCloseButton: true, onCloseCallback: _ => GoBack(), acceptButton: "WX_CONFIRM");
            yield break;
        }
        // The store may answer after the menu has gone, so that is tested again before Show
        // touches its objects.
        PopupManager.Instance.Store.tryOpenIAP(() => { if (this) Show(); }, _ => GoBack());
    }

    void Show()
    {
        m_weekly.setup(1438, Cards.cardWeekly);
        m_monthly.setup(1867, Cards.cardMonthly);
        m_content.SetActive(true);
        LeadKeysTo([m_weekly.ClaimButton, m_monthly.ClaimButton, m_weekly.BuyButton, m_monthly.BuyButton]);
    }

    /// <summary>After a press, never to something that costs money.</summary>
    internal void LeadKeysOn() => LeadKeysTo([m_weekly.ClaimButton, m_monthly.ClaimButton]);

    internal static void GoBack() => MenuManager.Instance.backMain(SharkType.none, isSharkDiscount: false);

    protected override void OnBackButtonClicked()
    {
        if (!IsMenuTouchBlocked()) GoBack();
    }
}

/// <summary>One card: what it brings in all and each day, and its price, or what can be taken today.</summary>
public sealed class CardUI : Component
{
    /// <summary>
    /// Must name a PackLocalStoreProduct that InAppPurchase knows: setup reads product.Goods at
    /// once and throws on null.
    /// </summary>
    public string productID = "";
    public RichLabel m_name = null!, m_gain = null!, m_daily = null!, m_total = null!, m_sale = null!, m_price = null!, m_remaining = null!;
    public SceneObject m_buy = null!, m_claim = null!;
    public UILocalizePro m_claimLabel = null!;

    CardType card = null!;
    PackLocalStoreProduct product = null!;
    (bool IsThere, bool IsTaken) shown;

    RixMenu_MonthlyCard Menu => GetInParents<RixMenu_MonthlyCard>()!;

    /// <summary>None where there is nothing to take, or to buy.</summary>
    public SceneObject? ClaimButton => card.canClaim ? m_claim : null;
    public SceneObject? BuyButton => card.hasCard ? null : m_buy;

    public void setup(int percent, CardType type)
    {
        card = type;
        product = (PackLocalStoreProduct)InAppPurchase.Instance.GetByProductId(productID)!;
        var days = card.totalDays;
        m_gain.Text = $"+{product.Goods.Gems}";
        m_daily.Text = Localization.Format("CARD_DAILY", Texts.Number(card.dailyCoins), card.dailyGems, CardType.dailyLevels);
        // The gems of the purchase count once, the daily ones for every day: with 30 days, 100
        // gems a day and 300 at once it says 100 * 30 + 300 = 3300. Coins and levels come by the
        // day alone.
        m_total.Text = Localization.Format("CARD_TOTAL", Texts.Number(card.dailyCoins * days),
            card.dailyGems * days + product.Goods.Gems, CardType.dailyLevels * days);
        m_sale.Text = Localization.Format("TID_PREVILEGECARD_SALE_PERCENT", percent);
        m_price.Text = product.RemoteProductInfo?.FormattedPrice ?? "";
        refreshBuy();
    }

    /// <summary>The store may approve a purchase, and the server tell that it has paid, when nobody waits for it any more.</summary>
    protected override void OnUpdate()
    {
        // A purchase turns (false, false) into (true, false), which no longer equals shown. While
        // another menu lies on top, shown keeps its old value, so the change is not lost but drawn
        // once this menu is on top again.
        if (shown == (card.hasCard, card.claimed) || !Menu.IsOnTop()) return;
        if (card.HasNews) card.request();   // tells the server
        refreshBuy();
        Menu.LeadKeysOn();
    }

    void refreshBuy()
    {
        // Noted before the return below: if a card ran out and shown stayed (true, true), OnUpdate
        // would redraw on every frame.
        shown = (card.hasCard, card.claimed);
        m_buy.SetActive(!card.hasCard);
        m_claim.SetActive(card.hasCard);
        m_remaining.Object.SetActive(card.hasCard);
        if (!card.hasCard) return;
        m_claim.Get<Button>()!.Interactable = !card.claimed;
        m_claimLabel.SetKey(card.claimed ? "TID_LOGIN_REWARD_HAS_CLAIMED" : "TID_LOGIN_REWARD_CLAIM");
        m_remaining.Text = Localization.Format("TID_PREVILEGECARD_LEFTDAY", card.remainingDays);
    }

    public void OnButton_Buy()
    {
        if (Menu.IsMenuTouchBlocked()) return;
        BuyingProgress.Instance.BuyIAP(product, VelkAnalytics.EIAPOrigin.Rix, result =>
        {
            if (result != BuyingProgress.Result.Purchased) return;
            card.request();   // tells the server
            // The request above goes out even if the card has left the screen; only the drawing
            // needs it alive.
            if (!this) return;
            refreshBuy();
            Menu.LeadKeysOn();
            RixTipReward.show([new($"{Localization.Get("FE_POPUP_IAP_GEMS")}X{product.Goods.Gems}", RixSprite.Instance.gem(product.Goods.Gems))],
                null, isBought: true);
        }, new(card.BoughtKey, new Dictionary<string, int>()));
    }

    public void OnButton_Claim()
    {
        if (!Menu.IsMenuTouchBlocked()) claimReward();
    }

    void claimReward()
    {
        BrinAPI.isSpinnerRunning = true;
        // A missing confirmation has two meanings. With claimed still false the player may try
        // again; with claimed true nothing is said here, and OnUpdate redraws because shown still
        // holds false.
        card.requestClaim(confirmed =>
        {
            // The spinner belongs to BrinAPI and not to this card, so it goes off before the test
            // below; a card that is gone would otherwise leave it turning.
            BrinAPI.isSpinnerRunning = false;
            if (!this) return;
            if (confirmed) ShowTaken();
            else if (!card.claimed) tipRetry();   // else the first try had brought it after all
        });
    }

    void ShowTaken()
    {
        refreshBuy();
        Menu.LeadKeysOn();
        RixTipReward.show(
        [
            new($"{Localization.Get("FE_POPUP_IAP_COINS")}X{card.dailyCoins}", RixSprite.Instance.coin(card.dailyCoins)),
            new($"{Localization.Get("FE_POPUP_IAP_GEMS")}X{card.dailyGems}", RixSprite.Instance.gem(card.dailyGems)),
            new(Localization.Get("RIX_SHARK_LEVEL_UP"), RixSprite.Instance.sharkLevelUp),
        ], null);
    }

    /// <summary>
    /// Only the accept button tries again, and another failure comes back here; every other way to
    /// close it leaves the menu.
    /// </summary>
    void tipRetry() => RixPopupMessage.show("TID_PREVILEGECARD_NETWORKOVERTIME_TITLE", "TID_PREVILEGECARD_NETWORKOVERTIME_TIP",
        RixPopupMessage.ContentIconType.Insular, RixPopupMessage.TitleIconType.Warning, onCloseCallback: answer =>
        {
            if (answer == UIPopup.ECloseAction.AcceptButton) claimReward();
            else RixMenu_MonthlyCard.GoBack();
        }, acceptButton: "MSG_ERROR_LOAD_RETRY", cancelButton: "MSG_ERROR_LOAD_GIVEUP");
}

/// <summary>Leads to the cards from the main menu. Its mark is there until the first visit, then whenever something can be taken.</summary>
public sealed partial class CardButton : ButtonOnMenu
{
    [PerSession] static partial bool hasBeenThere { get; set; }

    public override bool IsShown => Counters.m_GameLoopCount >= 3;
    /// <summary>
    /// Before the first visit a count of 0 becomes 1, while 2 stays 2; afterwards the manager's
    /// count stands as it is.
    /// </summary>
    public override int Waiting => hasBeenThere ? CardManager.Instance.Waiting : Math.Max(CardManager.Instance.Waiting, 1);
    public override bool InvitesOnly => !CardManager.Instance.hasReward;
    protected override bool NeedsNetwork => true;

    protected override void OnStart()
    {
        // Without a visit or news nothing is requested here: the mark shows anyway, and the menu
        // makes its own request when it opens.
        if (hasBeenThere || CardManager.Instance.HasNews) CardManager.Instance.requestCardInfo();
    }

    protected override void Open()
    {
        hasBeenThere = true;
        MenuManager.Instance.OpenPrivilegeCard();
    }
}
