/*
 * Runs the camera page of the home: it fills three photos from the bag, the choices and the
 * catalogue, and opens a full screen from each. Open loads a screen on first use, hides the photos
 * and lets the screen draw itself; CloseScreen brings the photos back. The field `open` says which
 * state the page is in, and Init leaves the photos alone while it is set.
 */
namespace Brinefang;

/// <summary>The camera's room: three photos on a line, each of which leads to what the player can do with heads.</summary>
public sealed class RixMI_SH_SharkCamera : SharkHomePage
{
    const string Screens = "UIPrefabs/Heads/";

    public SceneObject m_root = null!;

    /// <summary>The head to be raised next, the player, and the best catch.</summary>
    public HeadPhoto m_upgrade = null!, m_set = null!, m_show = null!;

    /// <summary>
    /// Screens by prefab name, kept after closing so that each is instantiated once and only
    /// refreshed by InitPanel later.
    /// </summary>
    readonly Dictionary<string, HeadScreen> screens = [];
    HeadScreen? open;
    SceneObject? cameFrom;

    static RixSharkCameraManager Heads => RixSharkCameraManager.Instance;

    public override string Title => Localization.Get("HOME_CAMERA_TITLE");

    /// <summary>There is something to raise.</summary>
    public override int Waiting => Heads.IsOpen && Heads.Upgrades.All().Any(static one => one.IsReady) ? 1 : 0;

    public override SceneObject? First => m_upgrade.GetInChildren<Button>() is { } button ? button.Object : null;

    /// <summary>
    /// The profile can change while the page stands, so the player's photo listens for it; the
    /// handler is removed again on destruction.
    /// </summary>
    protected override void OnCreate() => PlayerProfile.Instance.Changed += ShowPlayer;
    protected override void OnDestroy() => PlayerProfile.Instance.Changed -= ShowPlayer;

    public override void Init()
    {
        if (open || !Heads.IsOpen) return;
        ShowNextUpgrade();
        ShowPlayer();
        ShowBest();
    }

    void ShowNextUpgrade()
    {
        var all = Heads.Upgrades.All();
        // Prefers a head whose materials are all there, then the first in the order of All. It is
        // null only when that list is empty, and the photo then shows its empty side.
        var next = all.FirstOrDefault(static one => one.IsReady) ?? all.FirstOrDefault();
        if (next is null) m_upgrade.Show(null, 0, "", "");
        else
            m_upgrade.Show(next.Head, next.m_level, Localization.Get(next.IsReady ? "RIX_HOME_PHOTO_TIP01" : "RIX_HOME_PHOTO_TIP02"),
                HeadChoices.GetHeadPropertyDesc(next.Head.PropertiesAt(next.m_level), needColor: true, neednewline: true), next.IsReady);
    }

    /// <summary>The server may have taken a new name or face.</summary>
    void ShowPlayer()
    {
        // Changed can fire at a time when heads aren't open, so this needs its own check beside
        // the one in Init.
        if (!Heads.IsOpen) return;
        var face = Heads.Choices.Face;
        m_set.Show(face, Heads.Bag.RecordOf(face.m_nameId), PlayerProfile.Instance.userName, Heads.Bag.Kinds == 0
            ? Localization.Get("HEADS_CHOOSE_EMPTY") : HeadChoices.GetHeadPropertyDesc(Heads.Choices.Bonus, needColor: true, neednewline: true));
    }

    void ShowBest()
    {
        // Takes the first recorded head in the order of OfSharks, so that order decides what
        // counts as best. Without any, the photo gets no head and no text.
        var best = Heads.Catalogue.OfSharks.FirstOrDefault(static head => Heads.Bag.RecordOf(head.m_nameId) > 0);
        var level = best is null ? 0 : Heads.Bag.RecordOf(best.m_nameId);
        m_show.Show(best, level,
            best is null ? "" : Localization.Format("HEADS_COLLECTED", Heads.Bag.Kinds, Heads.Catalogue.OfSharks.Count()), best?.m_name ?? "");
    }

    public void OnButton_UpgradeHeads() => Open("RixSharkCamera_UpgradeHeads");
    public void OnButton_SetHeads() => Open("RixSharkCamera_SetHead");
    public void OnButton_ShowHeads() => Open("RixSharkCamera_ShowHeads");

    void Open(string name)
    {
        if (Home.IsMenuTouchBlocked() || !Heads.IsOpen) return;
        if (!screens.TryGetValue(name, out var screen))
            screens[name] = screen = Content.Load<SceneObject>(Screens + name)!.Instantiate(Object).Get<HeadScreen>()!;
        // Remembered before the photos are hidden, so that CloseScreen can put the selection back
        // on the button that was pressed.
        cameFrom = GUIRoot.Instance.Selected;
        ShowScreen(screen);
        screen.InitPanel();
    }

    /// <summary>
    /// Null means the photos. The room's root and the home's frame show exactly when no screen is
    /// open.
    /// </summary>
    void ShowScreen(HeadScreen? screen)
    {
        if (open) open.Object.SetActive(false);
        open = screen;
        if (open) open.Object.SetActive(true);
        m_root.SetActive(!open);
        Home.ShowFrame(!open);
    }

    /// <summary>Back to the photos.</summary>
    public void CloseScreen()
    {
        // `open` has to be cleared before the refresh, because Init returns at once while a screen
        // is open.
        ShowScreen(null);
        Home.Refresh();
        if (cameFrom) Home.ButtonSelectedForJoystick = cameFrom;
    }

    public override bool GoesBack()
    {
        if (!open) return false;
        // The screen may use the step itself; only when it has none left does it close. True tells
        // the caller that the step was used, false that the photos were already showing.
        if (!open.GoesBack()) CloseScreen();
        return true;
    }
}
