using static Brinefang.PopupManager;

namespace Brinefang;

/// <summary>Opens popups that take a long way to reach, to look at them: `2 show Store`.</summary>
public static class PopupTricks
{
    static PopupManager Popups => PopupManager.Instance;

    public static IReadOnlyDictionary<string, Action> All { get; } = new Dictionary<string, Action>
    {
        ["show Store"] = static () => Popups.Store.OpenIAPStore(EIAPTab.Gems, VelkAnalytics.EIAPStoreOrigin.MenuButton),
        ["show DailyReward"] = static () => Popups.GetPopupDailyReward(null),
        ["show Upgrades"] = static () => Show<Popup_BuySharkUpgrades>(EPopupType.BuySharkUpgrades, static popup => popup.Setup(SharkType.reef)),
        ["show SharkInfo"] = static () => ShowShark(SharkType.greatWhite, isBuying: false),
        ["show BuyShark"] = static () => ShowShark(SharkType.ice, isBuying: true),
        ["show BuyItem"] = static () => Show<Popup_BuyItem>(EPopupType.BuyItem, static popup => popup.Setup(King._Instance._ShopManager.GetItemFromName("Antidote")!)),
        ["show Evolve"] = static () => Show<Popup_SharkEvolve>(EPopupType.SharkEvolve, static popup => popup.Setup(SharkType.hammerhead, null)),
        ["show Recovery"] = static () => Show<Popup_GameRunRecovery>(EPopupType.GameRunRecovery, static popup => popup.Setup(12345, 754, 2, 678, 3, tokens: -1, multiplier: 1)),
    };

    static void ShowShark(SharkType shark, bool isBuying) =>
        Show<Popup_SharkInfo>(EPopupType.SharkInfo, popup => popup.SetShark(shark, null, isBuying, useGems: false, fromOffers: false));

    static void Show<T>(EPopupType type, Action<T> setUp) where T : UIPopup
    {
        var popup = Popups.GetPopup<T>(type);
        if (!popup) return;
        setUp(popup);
        popup.ShowPopup(null);
    }
}
