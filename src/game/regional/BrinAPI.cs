namespace Brinefang;

/// <summary>What the regional screens ask of the rest of the game.</summary>
public class BrinAPI
{
    /// <summary>While it turns, nothing can be clicked.</summary>
    public static bool isSpinnerRunning { get => GUIRoot.Instance.IsSpinnerEnabled(); set => GUIRoot.Instance.SetSpinner(value); }

    /// <summary>A toast counts, too.</summary>
    public static bool isPopupShowing => PopupManager.Instance.IsPopupShowing();

    public static Vector2 canvasSize => GUIRoot.Instance.m_menusLayer.Get<UiRect>()!.Size;

    /// <summary>Evolved forms count in place of their base.</summary>
    public static int sharksPlayerOwned =>
        Sharks.AllStats.Count(static stats => !stats.m_progress.playLocked && Sharks.Unlocks.isSelectable(stats));

    static SharkStats Sharks => King._Instance._SharkStats;

    /// <summary>With `checkShark`, a shark that the player lacks gives way to the last one played, and one that is away to one at home.</summary>
    public static void startGame(bool checkShark, RunKind? kind = null)
    {
        if (checkShark && Sharks.GetStats(Sharks.currentShark).m_progress.playLocked) Sharks.currentShark = Sharks.lastPlayedBasicShark;
        if (checkShark) IdleSharks.ChooseOneAtHome();
        King._Instance.Run(King._FlowManager.RunStart.LaunchGamePlay_fromLoadingTips(kind));
    }

    public static void modifyFontSize(RichLabel label, float size)
    {
        label.AutoSize = false;
        label.Size = size;
    }

    public static void savePlayerData() => King.SaveGame(uploadToCloudNOW: false);
    public static bool ignoreButtonDoubleClick() => King.ShouldIgnoreButtonClick();

    /// <summary>`text` is localised already.</summary>
    public static void showNotification(string text) => PopupManager.Instance.Messages.ShowNotification(text);

    /// <summary>A popup around the template at `path`; gives what was made of it.</summary>
    public static SceneObject showOnPopup(string path, string titleKey, Action<UIPopup.ECloseAction>? onClose, bool alwaysShowClose) =>
        PutInto(PopupManager.Instance.Messages.showMessage(titleKey, "", onClose, alwaysShowClose), path);

    public static SceneObject showOnPopup(string path, string titleKey, string buttonKey, Action<UIPopup.ECloseAction>? onClose,
        bool alwaysShowClose) =>
        PutInto(PopupManager.Instance.Messages.showMessage(titleKey, "", buttonKey, onClose, alwaysShowClose), path);

    public static SceneObject showOnPopup(string path, string titleKey, string acceptKey, string cancelKey, Action<UIPopup.ECloseAction>? onClose,
        bool alwaysShowClose) =>
        PutInto(PopupManager.Instance.Messages.showMessage(titleKey, "", acceptKey, cancelKey, onClose, alwaysShowClose), path);

    static SceneObject PutInto(UIPopup popup, string path)
    {
        var content = Content.Load<SceneObject>(path)!.Instantiate(popup.Content.Object);
        if (content.Find("Buy") is var buy && buy) popup.ButtonSelectedForJoystick = buy;   // else Enter would close a pack
        return content;
    }

    /// <summary>The popup that something lies in.</summary>
    public static UIPopup getUIPopup(Transform inContent) => inContent.Object.GetInParents<UIPopup>(inactiveToo: true)!;

    /// <summary>Greys something out.</summary>
    public static void setColorFXRamp(UIColorFX colorFX, bool on)
    {
        if (colorFX.colorRampEnabled != on) colorFX.colorRampEnabled = on;
    }

    public static bool isFlakJacketEquipable(SharkType shark, ShopManager.ShopItem item) =>
        shark <= SharkType.megalodon && item.itemtype == ItemType.FlakJacket && item.IsPurchased();
}
