/*
 * Shows one step of the recharge prizes and pays it out. Init draws the state anew each time, but
 * the prize only when the step has changed. A press on the receive button goes through Claim,
 * which marks the step, gives the prize or its conversion and reports it; then the player's data
 * is saved once, the popup is told and the menu refreshed. Claim is static and touches no row, so
 * it can also claim a step that another row shows.
 */
using static Brinefang.IAPRechargeRewards_CN;

namespace Brinefang;

/// <summary>One step: its prize, and what is still missing.</summary>
public sealed class RixRechargePackageItem : Component
{
    const string unlockSharkSource = "Recharge";

    public RichLabel m_textName = null!, m_notRecvText = null!;
    public PrizeView m_item = null!;

    /// <summary>What a thing does for its wearer.</summary>
    public RichLabel m_itemInfo = null!;
    public SceneObject m_btnInfo = null!, m_canRecv = null!, m_hasRecv = null!, gold = null!;

    RechargeRewardInfo step = null!;

    Menu_RechargePackage Menu => GetInParents<Menu_RechargePackage>()!;
    static InventoryManager Inventory => King._Instance._InventoryManager;
    static ShopManager Shop => King._Instance._ShopManager;

    public void Init(RechargeRewardInfo info, int total, SharkStage previews)
    {
        if (step != info) ShowPrize(info, previews);
        // Exactly one state is shown: claimed, ready or still missing. With 60 paid of 100 the
        // text gives both numbers; at 100 the prize is ready, since the limit itself counts.
        var canTake = !info.isClaimed && total >= info.m_rechargeCount;
        m_canRecv.SetActive(canTake);
        gold.SetActive(canTake);
        m_hasRecv.SetActive(info.isClaimed);
        m_notRecvText.Object.SetActive(!info.isClaimed && !canTake);
        m_notRecvText.Text = Localization.Format("RIX_RECHARGE_RECV_COUNT", total, info.m_rechargeCount);
    }

    void ShowPrize(RechargeRewardInfo info, SharkStage previews)
    {
        step = info;
        m_btnInfo.SetActive(step.m_itemType != RechargeItemType.CurrencyType);
        m_textName.Text = step.Prize.Name;
        // Emptied first because TellEffects is not waited for; the last step's text would stay
        // until the new one is there.
        m_itemInfo.Text = "";
        _ = TellEffects();
        m_item.Show(step, previews);
    }

    async Task TellEffects()
    {
        await Task.Yield();   // their templates may have to be loaded
        // Reads step after the wait, so a row that got another step meanwhile tells about the new
        // one.
        if (this && step.Item is { } item) m_itemInfo.Text = Shop.GetGameplayEffectsForShopItem(item)?.GetItemText() ?? "";
    }

    public void OnInfoButtonClick()
    {
        if (Menu.IsMenuTouchBlocked()) return;
        if (step.Item is { } item) Popup_BuyItem.TellAbout(item);
        else RixShowSharkInfo.showSharkInfo(step.Shark);
    }

    /// <summary>Gives, marks and saves in one go: neither a second click nor a crash pays twice. An evolved shark brings its plain form.</summary>
    public void OnRecvButtonClick()
    {
        if (Menu.IsMenuTouchBlocked() || step.isClaimed) return;
        var taken = new Queue<(RechargeRewardInfo, bool)>([(step, Claim(step))]);
        if (step.Shark != SharkType.none && SharkStats.GetBasicSharkFromEvolved(step.Shark) is var plain && plain != step.Shark)
        {
            // Where a step holds the plain shark, that step is claimed too, whatever its own
            // limit, and joins the popup; if it was claimed before, nothing happens. Without such
            // a step the shark is unlocked directly and is not queued for the popup.
            if (Steps.FirstOrDefault(one => one.Shark == plain) is not { } first) RixTool.UnlockShark(plain, unlockSharkSource);
            else if (!first.isClaimed) taken.Enqueue((first, Claim(first)));
        }
        BrinAPI.savePlayerData();
        Popup_RixGetRechargeReward.show(taken);
        Menu.RefreshItemInfo();
    }

    /// <summary>True when the player has it already, and gets something else.</summary>
    static bool Claim(RechargeRewardInfo step)
    {
        step.claim();
        var isConversion = !GivePrize(step);
        if (isConversion) AddCurrency(step.m_conversionKey, step.m_conversionCount);
        VelkAnalytics.ReportLiveEventPrizeCollected("RechargeSystem", "Recharge", $"{step.m_itemType}", step.m_itemCount, step.m_itemKey, step.m_rechargeCount);
        RixTracking.IAPPackClick($"{step.m_itemKey}_{step.m_itemCount}", "RechargeSystemCollected", "RechargeSystem");
        return isConversion;
    }

    /// <summary>
    /// False means that the player had it already and nothing was given, so that Claim pays the
    /// conversion instead. Currency never comes to that.
    /// </summary>
    static bool GivePrize(RechargeRewardInfo step)
    {
        switch (step.m_itemType)
        {
            case RechargeItemType.CurrencyType:
                AddCurrency(step.m_itemKey, step.m_itemCount);
                return true;
            case RechargeItemType.SharkType:
                return RixTool.UnlockShark(step.Shark, unlockSharkSource);
            default:
                // One piece is enough to count as owned, even if the step would bring more.
                if (Inventory.GetItemQuantity(step.m_itemKey) > 0) return false;
                Inventory.AddItemToInventory(step.m_itemKey, step.m_itemCount, autoEquip: true, SharkType.none);
                return true;
        }
    }

    static void AddCurrency(string key, int count)
    {
        if (key != "") Currency.Earn(key == GameProgress.Gems ? Currency.Type.Gems : Currency.Type.Coins, count, VelkAnalytics.CURRENCY_SOURCES.Recharge);
    }
}
