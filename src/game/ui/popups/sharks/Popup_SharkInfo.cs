/*
 * Fills a shark's card from its stats and, where the caller asks for it, sells the shark for coins
 * or gems. SetShark must come first: it stores the stats and discount that the rest reads, fills
 * the panel, and calls SetupPrices only when buying. Both buy buttons lead to BuyShark, which
 * works out from the shark's current progress whether to close, buy, or explain the lock through
 * WhyLocked. OnBought closes the card after a successful purchase.
 */
namespace Brinefang;

/// <summary>The card of a shark: how large and deep it gets, and what it likes to eat. It also sells it.</summary>
public class Popup_SharkInfo : UIPopup
{
    public RichLabel m_sharkName = null!, m_description = null!, m_depthValue = null!, m_sizeValue = null!, m_healthValue = null!;

    /// <summary>What only this novelty shark can do.</summary>
    public RichLabel m_specialSharkPowerLabel = null!;
    public Image m_sharkImage = null!, m_cornerIcon = null!;

    /// <summary>Shines behind an evolved form.</summary>
    public SceneObject m_evolveGlow = null!;
    public Image[] m_eats = [];
    public SceneObject m_noEatsText = null!;

    /// <summary>OK where it only informs; the prices and the question about later purchases where it sells.</summary>
    public SceneObject m_okButton = null!, m_buyArea = null!, m_dontAskAgainBox = null!;
    public SceneObject m_checkBoxTick = null!;
    public ButtonAddOns m_coinsButton = null!, m_gemsButton = null!;
    public RichLabel m_coinsLabel = null!, m_gemsLabel = null!;
    public SharkDiscountView m_discountViewCoins = null!, m_discountViewGems = null!;

    SharkStats.Stats m_sharkTypeStats = null!;
    SharkDiscountsManager.SharkDiscount? m_sharkDiscount;
    /// <summary>
    /// The currency the caller asked for, kept for the analytics of the checkbox. SetupPrices may
    /// move the selection to the gem button without changing this.
    /// </summary>
    bool offersGems;

    public SharkDiscountsManager.SharkDiscount? Discount => m_sharkDiscount;

    static SharkStats Sharks => King._Instance._SharkStats;

    public void SetShark(SharkType sharkType, SharkDiscountsManager.SharkDiscount? sharkDiscount, bool isBuying, bool useGems, bool fromOffers)
    {
        (m_sharkTypeStats, m_sharkDiscount, offersGems) = (Sharks.GetStats(sharkType), sharkDiscount, useGems);
        // Writes to the shark's progress and not just to this card, even when the card only
        // informs. It comes before SetupPrices, which reads the stats.
        if (m_sharkTypeStats.isEvolution) m_sharkTypeStats.m_progress.buyLocked = false;
        SetupPanel();
        m_buyArea.SetActive(isBuying);
        // Evolved forms are sold without the question about later purchases, so its box stays
        // hidden for them.
        m_dontAskAgainBox.SetActive(isBuying && !m_sharkTypeStats.isEvolution);
        // Three cases: a selling card has the buy area, an informing card has OK, and a card
        // opened from an offer has neither.
        m_okButton.SetActive(!isBuying && !fromOffers);
        if (isBuying) SetupPrices(useGems);
        else ButtonSelectedForJoystick = m_okButton;
    }

    void SetupPanel()
    {
        var stats = m_sharkTypeStats;
        m_sharkName.Text = stats.LocalisedName;
        m_sharkImage.Sprite = Atlas.GetSharkMuseum(stats.sharkType);
        m_cornerIcon.Sprite = Atlas.GetSharkIcon(stats.sharkType);
        m_evolveGlow.SetActive(stats.isEvolution);
        var unit = Localization.Get("GAME_UNIT_DISTANCE");
        m_depthValue.Text = $"{stats.healthDrainDepthMax}{unit}";
        m_sizeValue.Text = $"{stats.sizeMetresMax}{unit}";
        m_healthValue.Text = $"{stats.healthMax}";
        m_description.Text = stats.LocalisedDescription;
        // The number of slots is fixed by the layout. With 6 slots and 4 foods, slots 0 to 3 get
        // pictures and 4 and 5 are hidden; with 8 foods, the last 2 aren't shown.
        for (var i = 0; i < m_eats.Length; i++)
        {
            m_eats[i].Object.SetActive(i < stats.eatIconsName.Count);
            if (i < stats.eatIconsName.Count) m_eats[i].Sprite = Atlas.GetSharkMuseum(stats.eatIconsName[i]);
        }
        m_noEatsText.SetActive(stats.eatIconsName.Count == 0);
        // Set for every shark, with an empty text where there is no key, so that a card used again
        // doesn't keep the power of the shark before. SharkType.ice gives
        // FE_POPUP_SHARKINFOLAB_ICESHARKPOWER.
        m_specialSharkPowerLabel.Text = PowerKey(stats.sharkType) is { } key ? Localization.Get($"FE_POPUP_SHARKINFOLAB_{key}POWER") : "";
    }

    /// <summary>
    /// The middle part of a text key. It can't be built from the enum name, since some keys add
    /// SHARK, some don't, and horror has SHARK alone. A type without an entry gives null, which
    /// leaves the power label empty.
    /// </summary>
    static string? PowerKey(SharkType shark) => shark switch
    {
        SharkType.horror => "SHARK",
        SharkType.ice => "ICESHARK",
        SharkType.robo => "ROBOSHARK",
        SharkType.pyro => "PYROSHARK",
        SharkType.narwhal => "NARWHALSHARK",
        SharkType.ghost => "GHOSTSHARK",
        SharkType.sharkeleon => "SHARKELEON",
        SharkType.wereshark => "WERESHARK",
        SharkType.cookieCutter => "COOKIECUTTER",
        _ => null,
    };

    /// <summary>
    /// Shows both prices, whichever currency was asked for. The parameter only decides which button
    /// a gamepad starts on, and the two cases below can overrule it.
    /// </summary>
    void SetupPrices(bool useGems)
    {
        var (coins, gems) = (BuyingProgress.PriceOf(m_sharkTypeStats, m_sharkDiscount, gems: false),
            BuyingProgress.PriceOf(m_sharkTypeStats, m_sharkDiscount, gems: true));
        m_discountViewCoins.Setup(m_sharkDiscount, showGems: false);
        m_discountViewGems.Setup(m_sharkDiscount, showGems: true);
        m_coinsLabel.Text = Texts.Number(coins);
        m_gemsLabel.Text = Texts.Number(gems);
        m_checkBoxTick.SetActive(BuyingProgress.m_dontAskConfirmBuy);
        // An evolved form may be sold in one currency only, so a button without a price above 0 is
        // hidden. Gems are selected first: 0 coins and 80 gems leave just the gem button, while
        // two prices show both with gems selected.
        if (m_sharkTypeStats.isEvolution)
        {
            m_coinsButton.Object.SetActive(coins > 0);
            m_gemsButton.Object.SetActive(gems > 0);
            useGems = gems > 0;
        }
        else if (m_sharkTypeStats.IsBuyLocked())
        {
            // A locked shark can still be bought for gems, so the selection goes there. BuyShark
            // answers a press on coins with the reason for the lock.
            m_coinsButton.RenderAs_Disabled();
            useGems = true;
        }
        ButtonSelectedForJoystick = (useGems ? m_gemsButton : m_coinsButton).Object;
    }

    public void OnButton_BuyWithCoins() => BuyShark(useGems: false);
    public void OnButton_BuyWithGems() => BuyShark(useGems: true);

    /// <summary>
    /// The order of the cases matters. A shark that can already be played must not be paid for
    /// again, so that is tested first. Evolved forms come next because they have their own purchase
    /// call, which takes the price. For the others, gems pass the buy lock and coins don't.
    /// </summary>
    void BuyShark(bool useGems)
    {
        if (King.ShouldIgnoreButtonClick()) return;
        var stats = m_sharkTypeStats;
        if (!stats.m_progress.playLocked) Close(ECloseAction.PopupXButton);   // it has come another way since the card opened
        else if (stats.isEvolution)
            BuyingProgress.Instance.BuyEvolvedShark(stats.sharkType, m_sharkDiscount,
                OnBought, BuyingProgress.PriceOf(stats, m_sharkDiscount, useGems), useGems);
        else if (useGems || !stats.IsBuyLocked()) BuyingProgress.Instance.BuyShark(stats.sharkType, m_sharkDiscount, OnBought, useGems);
        else PopupManager.Instance.Messages.ShowNotification(WhyLocked(stats));
    }

    void OnBought(bool bought)
    {
        // A refused or failed purchase leaves the card open for another try. The card may also be
        // gone by the time the answer comes.
        if (!bought || !this) return;
        Close(ECloseAction.AcceptButton);
    }

    /// <summary>A novelty shark wants a score, the others the shark before them and its evolved forms.</summary>
    internal static string WhyLocked(SharkStats.Stats shark)
    {
        if (SharkStats.IsNoveltyShark(shark.sharkType)) return Localization.Format("TID_UNLOCK_GET_SHARK_SCORE", Texts.Number(shark.unlockSpecialSharkAtScore));
        var names = new List<string>();
        // Walks back from the shark through the basic order, collecting evolved forms until it has
        // also added the first one that isn't evolved. In the order A, A2, A3, B, asking for B
        // collects A3, A2, A. The first shark in the order has nothing before it, so the list
        // stays empty.
        for (var at = Sharks.indexOfBasicSharksOrder(shark.sharkType) - 1; at >= 0; at--)
        {
            var before = Sharks.GetStats(Sharks.m_basicSharksOrder[at]);
            names.Add(before.LocalisedShortName);
            if (!before.isEvolution) break;
        }
        // With fewer than two names there are no evolved forms in between, and the plain text will
        // do. Otherwise the last name is the base form: A3, A2, A becomes the list of A3 and A2,
        // followed by A on its own.
        return names.Count < 2 ? Localization.Get("TID_LEVELUP_PREVIOUS_SHARK")
            : Localization.Format("TID_LEVELUP_PREVIOUS_SHARK_EVOLUTIONS", Localization.List(names.SkipLast(1)), names[^1]);
    }

    /// <summary>
    /// The choice is a static flag of BuyingProgress, so it holds for later cards too and not just
    /// for this shark. It is saved at once, without demanding an immediate upload.
    /// </summary>
    public void OnCheckBox_Clicked()
    {
        BuyingProgress.m_dontAskConfirmBuy = !BuyingProgress.m_dontAskConfirmBuy;
        m_checkBoxTick.SetActive(BuyingProgress.m_dontAskConfirmBuy);
        VelkAnalytics.ReportBuySharkPopup(m_sharkTypeStats.sharkType, m_sharkDiscount,
            offersGems ? CurrencyManager.ECurrencyType.Gems : CurrencyManager.ECurrencyType.Coins, VelkAnalytics.SHARK_POPUP_ACTION_CHECK_BOX);
        King.SaveGame(uploadToCloudNOW: false);
    }
}
