/*
 * Runs a menu button whose state hangs on one flag in the save, which Read copies into `claimed`
 * and into the caption. Open leads to the gift window or, once the gift is claimed, to a reminder
 * of the skin. From the gift window a named player goes on to Claim, and anyone else to the login
 * flow of RixKidsValidate. Claim pays out, sets the flag, saves, and then shows the rewards, the
 * skin and its shark one after the other.
 */
namespace Brinefang;

/// <summary>A gift for those who give their real name: once for each save.</summary>
public sealed class AutonymRewardBtn : ButtonOnMenu
{
    const SharkType sharkOfRewardSkin = SharkType.greatWhite;
    const string ClaimedKey = "rix.antiaddiction.claim";

    public UILocalizePro textLocalize = null!;

    bool claimed;

    static RixKidsValidate Policy => RixKidsValidate.Instance;
    /// <summary>
    /// False as long as there is no RixKidsValidate, so the button then counts nobody as named.
    /// </summary>
    static bool IsNamed => Policy && RixKidsValidate.DisableOrAutonym;
    static bool IsSharkAhead => King._Instance._SharkStats.GetStats(sharkOfRewardSkin).m_progress.playLocked;
    static InventoryManager Inventory => King._Instance._InventoryManager;

    /// <summary>What there is to win, with its pictures.</summary>
    public static IEnumerable<RixTipItemView.TipItem> Items => Policy.m_antiAddictionRewardList.Select(static reward => reward.Sku == GameProgress.Coins
        ? new RixTipItemView.TipItem($"{reward.Count} {Localization.Get("FE_POPUP_IAP_COINS")}",
            Atlas.GetCurrencyIconByAmount(reward.Count, CurrencyManager.ECurrencyType.Coins))
        : new(King._Instance._ShopManager.GetItemFromName(reward.Sku)!.LocalisedName, Atlas.GetShopItem(reward.Sku)));

    /// <summary>Afterwards it reminds of the skin, as long as its shark isn't there.</summary>
    public override bool IsShown => Policy && RixKidsValidate.RewardEnable &&
        (!claimed || MenuManager.Instance.GetCurrentMenu is UIMenu_Main { CurrentShark: sharkOfRewardSkin } && IsSharkAhead);

    /// <summary>
    /// Counts only a gift that can be had right now: an unclaimed one gives 0 until the player is
    /// named, then 1, and 0 again after Claim.
    /// </summary>
    public override int Waiting => !claimed && IsNamed ? 1 : 0;

    protected override void OnCreate()
    {
        base.OnCreate();
        Read();
    }

    /// <summary>
    /// Must run after each change of the flag, or caption, Waiting and Open go by the old state.
    /// </summary>
    void Read()
    {
        claimed = RixTool.getUserDataByKey(ClaimedKey, false);
        textLocalize.SetKey(claimed ? "RIX_REALNAME_REWARD_SHARKSKIN_ICONGOT" : "RIX_REALNAME_REWARD_TITLE");
    }

    protected override void Open()
    {
        if (claimed) ShowSkin(null);
        else RixKidsRewardPopup.show("RIX_REALNAME_REWARD_TITLE", IsNamed ? "RIX_REALNAME_REWARD_READY" : "RIX_KID_NO_NET_C", messageDown: null,
            IsNamed ? "RIX_ANTIADD_POPUP_MSG4_2" : "RIX_VISITORMODE_BTN2", cancelButton: null, alwaysShowCloseButton: true, answer =>
            {
                // Only the X means no; every other way of closing goes on. IsNamed is asked anew
                // here, so the state at the answer decides, not the one the window's texts were
                // chosen by.
                if (answer == UIPopup.ECloseAction.PopupXButton) return;
                if (IsNamed) Claim();
                else Policy.StartFlow(silent: false);
            }, RixPopupMessage.TitleIconType.None);
    }

    /// <summary>Gift and note go into one save.</summary>
    void Claim()
    {
        // The window may have stood open for a while, so the flag is read from the save once more;
        // a gift already claimed ends here and isn't paid twice.
        Read();
        if (claimed) return;
        foreach (var reward in Policy.m_antiAddictionRewardList)
            if (reward.Sku == GameProgress.Coins) Currency.Earn(Currency.Type.Coins, reward.Count, VelkAnalytics.CURRENCY_SOURCES.RealNameReward);
            else
            {
                Inventory.AddItemToInventory(reward.Sku, reward.Count, autoEquip: true, sharkOfRewardSkin);
                if (IsSharkAhead) Inventory.SetEquipped(sharkOfRewardSkin, reward.Sku, true);   // one goes and looks at it next
            }
        // Has to stand before savePlayerData: noted only afterwards, the gift could be in the save
        // while the flag is not, and could be claimed again.
        RixTool.setUserDataByKey(ClaimedKey, true);
        BrinAPI.savePlayerData();
        VelkAnalytics.ReportLiveEventPrizeCollected("realname", "realnamereward", "package", 1, "realnamepackage", 0);
        Read();
        // The skin's message opens when the rewards are closed, and the scroll to the shark
        // follows when that message closes, whichever button did it.
        RixTipReward.show(Items, static () => ShowSkin(static _ =>
        {
            if (MenuManager.Instance.GetCurrentMenu is UIMenu_Main menu) menu.OnTryScrollToShark(sharkOfRewardSkin);   // the first menu has the reef shark only
        }));
    }

    static void ShowSkin(Action<UIPopup.ECloseAction>? onClose)
    {
        var popup = PopupManager.Instance.Messages.OpenShowMessage(Localization.Get("RIX_REALNAME_REWARD_SHARKSKIN_UITITLE"),
            Localization.Get(IsSharkAhead ? "RIX_REALNAME_REWARD_SHARKSKIN_DESC" : "REALNAME_SKIN_FITS"), onClose);
        // Takes the last reward for the skin, so the order of the list matters, and Last throws on
        // an empty one. Without a picture the message shows its text alone.
        if (Atlas.GetShopItem(Policy.m_antiAddictionRewardList.Last().Sku) is { } picture) popup.SetImage(picture);
        // The first menu has no row to look at
        popup.SetButtonAccept(MenuManager.Instance.GetCurrentMenu is UIMenu_Main ? "RIX_REALNAME_REWARD_SHARKSKIN_UIBTN" : "STORE_OK", null);
    }
}
