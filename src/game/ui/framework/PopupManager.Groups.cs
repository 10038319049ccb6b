namespace Brinefang;

/// <summary>Players see one of several layouts of the store and of the daily reward.</summary>
public partial class PopupManager
{
    /// <summary>Reports how players get to the offer of what they lack.</summary>
    public bool mPopupTopUpEnabled { get; private set; }

    /// <summary>0 to 2.</summary>
    public int ForceShopABTest { get; set; } = 2;

    /// <summary>0 is the popup, 1 to 3 are layouts of the full screen.</summary>
    public int ForceDailyRewardABTest { get; set; }

    public void ApplyRemoteConfig(RemoteConfigManager provider)
    {
        mPopupTopUpEnabled = provider.GetVariableBoolean("Popups.PopupTopUp.Enabled", mPopupTopUpEnabled);
        ForceShopABTest = provider.GetVariableInt("Popups.ABTestIAPShop", 0);
        if (ForceDailyRewardABTest == -1) ForceDailyRewardABTest = provider.GetVariableInt("Popups.ABTestDailyRewardPopup", 0);
    }

    public void GetPopupDailyReward(Action<UIPopup.ECloseAction>? callback)
    {
        if (!Content.Load<SceneObject>(POPUPS_PATH + "Popup_DailyReward")) OfferDailyReward(callback);
        else if (ForceDailyRewardABTest == 0)
        {
            var popup = GetPopup<Popup_DailyReward>(EPopupType.DailyReward);
            if (!popup) return;
            popup.Setup();
            popup.ShowPopup(callback);
        }
        else
        {
            var screen = GetPopup<Popup_DailyReward_Screen>(EPopupType.DailyReward_Screen);
            if (!screen) return;
            screen.Setup(ForceDailyRewardABTest);
            screen.ShowPopup(callback);
        }
    }

    /// <summary>Without a popup of its own: a message with the reward of the day, or with the time until the next one.</summary>
    void OfferDailyReward(Action<UIPopup.ECloseAction>? callback)
    {
        var rewards = DailyRewardManager.Instance;
        if (!rewards.IsDue)
        {
            var wait = Localization.Format("DAILY_TOMORROW", Util.TimeLeftToString2Units(DailyRewardManager.GetSecondsLeftToTomorrow()));
            showMessage("DAILY_TITLE", wait, "STORE_OK", callback, alwaysShowCloseButton: true);
            return;
        }
        var day = rewards.CalcDayToReward();
        var reward = rewards.GetReward(day);
        var isGem = reward.type == GameProgress.Gems;
        var amount = GameProgress.BizLogic.IsAdsFree ? reward.amount * 2 : reward.amount;
        var text = Localization.Format("DAILY_DAY", day, $"{Texts.Number(amount)} {Localization.Get(isGem ? "FE_POPUP_IAP_GEMS" : "FE_POPUP_IAP_COINS")}");
        var popup = showMessage("DAILY_TITLE", text, "DAILY_TAKE", action =>
        {
            if (action == UIPopup.ECloseAction.AcceptButton)
            {
                rewards.GiveRewardAndIncreaseCycle(day, DailyRewardManager.EDailyRewardOrigin.PopupDailyReward, null, GameProgress.BizLogic.IsAdsFree);
                King.SaveGame(uploadToCloudNOW: false);
            }
            callback?.Invoke(action);
        }, alwaysShowCloseButton: true);
        if (Atlas.GetCurrencyIconByAmount(amount, isGem ? CurrencyManager.ECurrencyType.Gems : CurrencyManager.ECurrencyType.Coins) is { } chest) popup.SetImage(chest);
    }
}
