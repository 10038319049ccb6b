/*
 * Opens and closes the map scene beside the run, and offers the map for sale where it has yet to
 * be bought. OnButtonMapClicked is the way in for both directions: it flips m_isMapOpened, sets
 * busy and starts LoadMap or UnloadMap, which run over several frames and clear busy as their last
 * step. LoadMap has LayOutShark turn the shark into a sign and keep its former state in the
 * m_original fields. UnloadMap has PickUpShark put that state back, so whatever one changes the
 * other must undo.
 */
using System.Collections;

using static Brinefang.GameProgress.BizLogic;

namespace Brinefang;

/// <summary>Opens and closes the map of the main sea: a scene of its own over the run, which stands still meanwhile.</summary>
public sealed class MapManager
{
    const string Scene = "Map", Item = "Basic Map";
    const float LengthFromNear = 12, LengthFromAfar = 44;   // units, at least; large enough to be found among the signs

    /// <summary>It is being opened or closed; until that is done the key does nothing.</summary>
    bool busy;
    Scene? scene;
    SceneObject m_mapObj = null!;
    Vector3 m_originalVelocity, m_originalSharkScale;
    Quaternion m_originalSharkRot;
    readonly List<(SceneObject Part, int Layer)> m_originalLayers = [];

    /// <summary>
    /// Turns with the click, so it is already true while the scene still loads and already false
    /// while it is being taken away.
    /// </summary>
    public bool m_isMapOpened { get; private set; }

    static Player Shark => GameLogic.ms_player;
    static UIHudManager Hud => UIHudManager.Instance;

    public static bool HasBoughtMapItem(string name) => App.ms_InventoryManager.GetItemQuantity(name) > 0;

    public bool CanShowMap()
    {
        if (FlowManager.IsEventRun || InputManager.Instance.IsRemote) return false;
        if (AreaTransitionManager.Instance is { } areas && areas.currentArea != AreaTransitionManager.Area.MainMap) return false;
        return HasBoughtMapItem(Item) || mGameMapFlow == EGameMapFlow.AvailableForFree || IsOffered;
    }

    /// <summary>
    /// With mGameMapAvailableInGameSinceGameRun at 3, a count of 2 gives no offer and a count of 3
    /// does.
    /// </summary>
    static bool IsOffered => mGameMapFlow == EGameMapFlow.AvailableInGame && Counters.m_GameLoopCount >= mGameMapAvailableInGameSinceGameRun;

    public void OnButtonMapClicked()
    {
        if (busy) return;
        if (!m_isMapOpened && IsOffered && !HasBoughtMapItem(Item))
        {
            // Comes before busy is set, so an offer that is declined leaves the key working.
            Offer();
            return;
        }
        busy = true;
        m_isMapOpened = !m_isMapOpened;
        if (m_isMapOpened) StartMap();
        else King._Instance.Run(UnloadMap());
    }

    void Offer()
    {
        var (item, popup) = (King._Instance._ShopManager.GetItemFromName(Item)!,
            PopupManager.Instance.GetPopup<Popup_BuyItem>(PopupManager.EPopupType.BuyItem));
        if (!popup) return;
        popup.Setup(item);
        popup.ShowPopup(action =>
        {
            if (action == UIPopup.ECloseAction.AcceptButton) BuyingProgress.Instance.BuyAndKeepItem(item, null, OpenBought);
        });
        App.AddToPauseStack(popup.Object);

        void OpenBought(bool bought)
        {
            // Goes through the click again, which passes the offer once the inventory holds the
            // item.
            if (bought) OnButtonMapClicked();
        }
    }

    void StartMap()
    {
        VelkAnalytics.Run.m_nbMapUsed++;
        VelkAnalytics.ReportMapUsed(Shark.position.X, Shark.position.Y);
        ShowHud(false);
        SwitchEars(false);
        King._Instance.Run(LoadMap());
    }

    static void ShowHud(bool on)
    {
        if (UIHudManager.ScreenMessage is { } messages) messages.Object.SetActive(on);
        Hud.Abilities.HideAbilityButton(!on);
        Hud.EnableTouch(on);
        Hud.Buttons.ShowMissionsButton(on);
    }

    static void SwitchEars(bool on) => GameLogic.ms_gameCamera.Get<SoundListener>()!.Enabled = on;

    IEnumerator LoadMap()
    {
        // Held across the wait for the scene and released when the routine ends.
        using var blocked = GUIRoot.Instance.Blocked.Take();
        var loading = Scenes.LoadSlowly(Scene, beside: true);
        yield return loading;
        // Taken right after the wait, while the new scene is the last in the list; UnloadMap needs
        // it later.
        scene = Scenes.Loaded[^1];
        App.RemoveWorldOfOtherTiers();   // signs of gates that it lacks
        InputManager.Instance.Fingers.ResetTouch();
        m_mapObj = Scenes.Find("map")!;
        App.AddToPauseStack(m_mapObj);
        if (HasBoughtMapItem("Treasure Map")) App.ms_spawnerManager.MissionShells.SpwanMissionShellsInMap();
        else Scenes.Find("CollectableItems")!.SetActive(false);

        var view = GameLogic.ms_gameCamera.Transform.Position;
        var camera = Scenes.Find("PF_MapCamera")!.Transform;
        // X and Y follow the game's camera, while the map's camera keeps its own Z.
        camera.Position = view with { Z = camera.Position.Z };
        SceneFog.Enabled = false;
        if (UIHudManager.ScreenMessage is { } messages) messages.DesactivateAllTexts();
        // Needs m_mapObj, whose layer the parts of the shark take on.
        LayOutShark();
        busy = false;
    }

    /// <summary>It lies on the map like a sign.</summary>
    void LayOutShark()
    {
        // Read while the body still moves by physics, before it is made kinematic.
        m_originalVelocity = Shark.velocity;
        Shark.cachedRigidbody.Kinematic = true;
        (m_originalSharkScale, m_originalSharkRot) = (Shark.Transform.LocalScale, Shark.Transform.LocalRotation);
        Shark.Transform.LocalRotation = Quaternion.Identity;
        // The longest mesh in X, with the shark's own scale divided out, gives its length at scale
        // 1. A mesh of 4 at scale 1.5 gives 6 / 1.5 = 4, so the sign's scale is 12 / 4 = 3 from
        // near and 44 / 4 = 11 from afar. At a length of 20 the near scale would be 0.6 and is
        // held at 1.
        var length = Shark.GetAllInChildren<Model>()
            .Max(static part => part.Mesh is { } mesh ? mesh.Bounds.Size.X * part.Transform.Scale.X : 0) / m_originalSharkScale.X;
        var sign = Shark.Add<MapObjectResizer>();
        sign.m_scaleMinOrtho = new(MathF.Max(LengthFromNear / length, 1));
        sign.m_scaleMaxOrtho = new(MathF.Max(LengthFromAfar / length, 1));
        foreach (var part in Shark.GetAllInChildren<Renderer>())
        {
            m_originalLayers.Add((part.Object, part.Object.Layer));
            part.Object.Layer = m_mapObj.Layer;   // the map's camera sees nothing else
        }
        Shark.Clips.ActivateSnakeMovement(false);
    }

    IEnumerator UnloadMap()
    {
        SceneFog.Enabled = true;
        SwitchEars(true);
        App.RemoveFromPauseStack(m_mapObj);
        PickUpShark();
        App.ms_spawnerManager.MissionShells.RemoveMissionShellsFromMap();
        if (scene is not null) Scenes.Unload(scene);
        ShowHud(true);
        // Keeps busy set for one more frame, so a click in the frame of the closing does nothing.
        yield return null;
        busy = false;
    }

    /// <summary>Under water it has to gather speed again.</summary>
    void PickUpShark()
    {
        // Gone at once and before the scale is put back, because its update would set the scale
        // for the map again.
        EngineObject.DestroyNow(Shark.Get<MapObjectResizer>());
        (Shark.Transform.LocalScale, Shark.Transform.LocalRotation) = (m_originalSharkScale, m_originalSharkRot);
        // A part can have been destroyed since the map was opened; it is passed over.
        foreach (var (part, layer) in m_originalLayers)
            if (part) part.Layer = layer;
        // Without this the next opening would add its layers to the old ones.
        m_originalLayers.Clear();
        Shark.cachedRigidbody.Kinematic = false;
        if (Shark.position.Y > GameLogic.WaterHeight) Shark.velocity = m_originalVelocity;
        Shark.Clips.ActivateSnakeMovement(true);
    }
}
