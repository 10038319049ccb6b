/*
 * Maps words that scripts can use to actions that open menus and popups or raise the recharge
 * event. The managers are looked up when an action runs, not when the table is built.
 */
namespace Brinefang;

/// <summary>For scripts.</summary>
static class TaskTricks
{
    /// <summary>
    /// Words match by exact case. Were one listed twice, the later action would silently replace
    /// the earlier.
    /// </summary>
    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>
    {
        ["show Tasks"] = static () => MenuManager.Instance.openDailyShark(),
        ["show Journeys"] = static () => MenuManager.Instance.openMissionDiscovery(),
        ["show Cards"] = static () => MenuManager.Instance.OpenPrivilegeCard(),
        ["show Recharge"] = static () => MenuManager.Instance.OpenRechargePackage(),
        ["paid"] = static () => RixEventManager<RixEvents>.Instance.TriggerEvent(RixEvents.UpdateTotalRechargeCount, [198]),
        ["show FirstPurchase"] = static () => PopupManager.Instance.Regional.DunmoreOpenPopup(PopupManager.EPopupType.DoubleEleven),
        ["show Festival"] = static () => PopupManager.Instance.Regional.DunmoreOpenPopup(PopupManager.EPopupType.SummerCelebration),
    };
}
