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
        var popup = GetPopup<Popup_DailyReward>(EPopupType.DailyReward);
        if (!popup) return;
        popup.Setup();
        popup.ShowPopup(callback);
    }
}
