/*
 * Maps script phrases to actions that open a page or window of the home directly, without the
 * checks on network time and owned sharks in RixHomeButton.Enter.
 */
using static Brinefang.RixSharkHomeManager.SharkHomeType;

namespace Brinefang;

/// <summary>For scripts: rooms of the home, also for those who have no hammerhead yet.</summary>
static class HomeTricks
{
    /// <summary>
    /// The level window gets a fixed 3, where HomeRoomPage.OnCollected passes the room's own level.
    /// </summary>
    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>
    {
        ["show Home"] = static () => Show(sharkRadio),
        ["show Pub"] = static () => Show(sharkPub),
        ["show Camera"] = static () => Show(sharkCamera),
        ["show HomeLevel"] = static () => RixMenu_SharkHome.ShowPopWnd<Popup_Additive_Upgrade>(Localization.Get(HomeTexts.Radio.UpgradeTitle), null)
            .Setup(RixSharkHomeManager.Instance.Radio, HomeTexts.Radio, 3),
        ["show PubMessage"] = static () => Popup_Additive_SharkPubWnds.Open(Popup_Additive_SharkPubWnds.PubPopupType.NotHavedShark, SharkType.tiger, null),
    };

    static void Show(RixSharkHomeManager.SharkHomeType page)
    {
        // Set before the menu opens, as in RixHomeButton.Enter.
        RixSharkHomeManager.Instance.m_SharkHomeType = page;
        MenuManager.Instance.OpenMenuSharkRadio();
    }
}
