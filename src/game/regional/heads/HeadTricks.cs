/*
 * Gives scripts words that fill the bag with sample heads or open a head screen directly. The
 * words for the camera's screens go through Open, which brings up the home on the camera page and
 * then presses the same button handler a player would.
 */
namespace Brinefang;

/// <summary>For scripts: some heads of each sort, and their screens.</summary>
static class HeadTricks
{
    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>
    {
        ["heads"] = GiveSome,
        ["show Heads"] = static () => Open(static camera => camera.OnButton_ShowHeads()),
        ["show RaiseHeads"] = static () => Open(static camera => camera.OnButton_UpgradeHeads()),
        ["show ChooseHead"] = static () => Open(static camera => camera.OnButton_SetHeads()),

        // No button of the game leads to these
        ["show UpdateName"] = static () => Popup_UpdateName.Open(needPVPUI: true),
        ["show ProfileSettings"] = static () => BtnProfileSettings.createOn(GUIRoot.Instance.m_menusLayer),
        ["show ProfileCard"] = static () => ShowCard(static card => card.set("利牙", "head3_tiger", 3, (int)AllHeadNameCate.kraken, 4)),
        ["show UnknownCard"] = static () => ShowCard(static card => card.reset()),
    };

    static void ShowCard(Action<ProfileInfo> fill)
    {
        var card = BrinAPI.showOnPopup("UIPrefabs/Heads/ProfileCard", "", null, alwaysShowClose: true).Get<ProfileInfo>()!;
        card.GetInParents<Popup_Message>()!.SetSize(new(700, 760));
        fill(card);
    }

    /// <summary>
    /// Skips each kind whose number leaves 2 when divided by 3, so some stay missing. For example,
    /// mako (2) is left out, while hammerhead (3) passes 1 + 3 % 4 = 4 and 1 + 3 % 5 = 4.
    /// </summary>
    static void GiveSome()
    {
        foreach (var kind in Enum.GetValues<AllHeadNameCate>())
            if ((int)kind % 3 != 2)
                RixSharkCameraManager.Instance.GiveRewardHeadByPub(kind == AllHeadNameCate.nHead ? "nHead_2" : $"{kind}", 1 + (int)kind % 4, 1 + (int)kind % 5);
    }

    /// <summary>
    /// The page type is set before the menu opens. If no menu is current afterwards, nothing is
    /// pressed.
    /// </summary>
    static void Open(Action<RixMI_SH_SharkCamera> press)
    {
        RixSharkHomeManager.Instance.m_SharkHomeType = RixSharkHomeManager.SharkHomeType.sharkCamera;
        MenuManager.Instance.OpenMenuSharkRadio();
        if (MenuManager.Instance.GetCurrentMenu is { } home) press(home.GetInChildren<RixMI_SH_SharkCamera>()!);
    }
}
