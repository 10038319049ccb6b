/*
 * Plays on a weak device through a quick start and checks the map, the treasure chest and the
 * pause controls during that run. The constructor waits until the run is in play and unpaused, so
 * each test begins with a shark that can swim. Most tests put a Basic Map into the inventory
 * first, since the map button needs it, and then use Press to open or close the map.
 */
namespace Brinefang.Tests;

/// <summary>The map during a run.</summary>
public sealed class MapTests : FlowTest
{
    static Player Shark => GameLogic.ms_player;
    static UIHudButtons Buttons => UIHudManager.Instance.Buttons;

    public MapTests()
    {
        // The tier has to be set before the run starts, since it decides which scenes are loaded.
        Device.Tier = DeviceTier.Low;
        QuickStart.Play(SharkType.reef);
        StepUntil(() => Flow.State == FlowManager.EState.InGame && !App.paused);
        StepSeconds(1);
    }

    /// <summary>
    /// Opens the map or closes it, depending on its state. The wait serves both directions: it ends
    /// when the interface accepts input again and the pause agrees with the map, then three more
    /// frames let things settle.
    /// </summary>
    static void Press()
    {
        Buttons.OnMapButtonClicked();
        StepUntil(() => GUIRoot.Instance.InteractableUI && App.paused == Buttons.IsMapOpened());
        Step(3);
    }

    [Fact]
    public void Map_holds_the_run_and_gives_the_shark_back_as_it_was()
    {
        Assert.False(Buttons.CanShowMap());
        App.ms_InventoryManager.TheInventory.AddItem(new Inventory.Item { m_name = "Basic Map", m_quantity = 1 });
        var (size, turn, place) = (Shark.Transform.LocalScale, Shark.Transform.LocalRotation, Shark.position);
        Press();
        // The shark is drawn larger while the map is open, which is why its size is recorded
        // beforehand and compared after closing.
        Assert.True(Buttons.IsMapOpened() && App.paused && Shark.Transform.LocalScale.X > size.X);
        Press();
        Assert.False(Buttons.IsMapOpened() || App.paused);
        Assert.Equal((size, false), (Shark.Transform.LocalScale, Shark.cachedRigidbody.Kinematic));
        // The game has run on for a few frames since the map closed, so the shark may have drifted
        // a little; a distance of 2 is allowed.
        Assert.InRange(Vector3.Distance(place, Shark.position), 0, 2);
        Assert.False(Scenes.Find("PF_MapCamera"));
    }

    /// <summary>Weak devices lack some gates.</summary>
    [Fact]
    public void Signs_stand_where_their_things_are()
    {
        App.ms_InventoryManager.TheInventory.AddItem(new Inventory.Item { m_name = "Basic Map", m_quantity = 1 });
        var gates = Scenes.FindAllByType<AreaTransitionPortal>().ConvertAll(static gate => gate.Transform.Position);
        var chests = Scenes.FindAllByType<TreasureChest>().ConvertAll(static chest => chest.Transform.Position);
        Press();
        // The check goes from sign to gate: a sign without a gate nearby fails, while a gate
        // without a sign passes.
        foreach (var sign in Scenes.Find("Gates")!.Children) AssertNear(gates, sign);
        AssertNear(chests, Scenes.Find("PF_MapObject_TreasureChest")!);

        // Depth is left out of the comparison, so only X and Y have to agree, to within 10 units.
        static void AssertNear(List<Vector3> things, SceneObject sign) => Assert.Contains(things, thing =>
            Vector2.Distance(new(thing.X, thing.Y), new(sign.Transform.Position.X, sign.Transform.Position.Y)) < 10);
    }

    /// <summary>The camera looks at the chest meanwhile.</summary>
    [Fact]
    public void Nobody_hurts_the_shark_that_waits_for_a_chest()
    {
        var health = Shark.healthPower;
        // Opening the chest takes control from the shark, and in that state an attack of 10 must
        // leave its health exactly as it was.
        TreasureChest.m_Instance!.TryOpenChest();
        Assert.False(Shark.SharkCanMove);
        Shark.Wounds.OnAttackDamage(10, null, Player.DamageBlood.none, countBitten: false);
        Assert.Equal(health, Shark.healthPower);
    }

    [Fact]
    public void A_chest_stays_shut_while_a_gate_takes_the_shark_away()
    {
        // The cinematic state alone makes the difference: the same call is refused before
        // PrepareExitCinematic and succeeds after it.
        Shark.Cinematics.PrepareEnterCinematic();
        TreasureChest.m_Instance!.TryOpenChest();
        Assert.False(TreasureChest.m_Instance.WasOpened);
        Shark.Cinematics.PrepareExitCinematic();
        TreasureChest.m_Instance.TryOpenChest();
        Assert.True(TreasureChest.m_Instance.WasOpened);
    }

    [Fact]
    public void No_key_pauses_within_a_door()
    {
        // The block lasts as long as the object returned by Take is undisposed. Twenty frames
        // would be enough for the pause popup, as the second tap shows, so an unpaused game here
        // means that the key was ignored.
        using (GUIRoot.Instance.Blocked.Take())
        {
            DeviceEvents.Tap(Key.Escape);
            Step(20);
            Assert.False(App.paused);
        }
        DeviceEvents.Tap(Key.Escape);
        Step(20);
        Assert.True(App.paused && PopupManager.Instance.GetCurrentPopup<Popup_Pause>());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Start_pauses_and_goes_on(bool fromMap)
    {
        var pad = new Gamepad("Gamepad");
        DeviceEvents.Plug(pad);
        App.ms_InventoryManager.TheInventory.AddItem(new Inventory.Item { m_name = "Basic Map", m_quantity = 1 });
        if (fromMap) Press();
        // Each press of Start flips the pause. Coming from the map, the first press closes the map
        // but keeps the game paused, so both rows expect the same sequence.
        foreach (var paused in (bool[])[true, false, true])
        {
            DeviceEvents.Pad(pad, PadButton.Start, true);
            // The release matters: without it the next turn would not be a new press.
            DeviceEvents.Pad(pad, PadButton.Start, false);
            Step(25);
            Assert.Equal((paused, false), (App.paused, Buttons.IsMapOpened()));
        }
    }

    [Fact]
    public void A_map_that_runs_offer_is_bought_first()
    {
        GameProgress.BizLogic.mGameMapFlow = GameProgress.BizLogic.EGameMapFlow.AvailableInGame;
        // In this flow the map is not offered at a loop count of 1 but is at 2, even though no map
        // is owned yet.
        Counters.m_GameLoopCount = 1;
        Assert.False(Buttons.CanShowMap());
        Counters.m_GameLoopCount = 2;
        Assert.True(Buttons.CanShowMap());
        App.ms_sharkStats.Currency = 500;
        Buttons.ShowMapButton(true);
        // Without a map in the inventory the button leads to the purchase popup. Buying then opens
        // the map by itself and takes 400 of the 500 coins.
        UIHudManager.Instance.m_hud.m_mapButton!.Get<Button>()!.OnSubmit();
        Step(5);
        Assert.False(Buttons.IsMapOpened());
        Scenes.FindByType<Popup_BuyItem>()!.OnBuyItemClicked();
        StepUntil(() => Buttons.IsMapOpened());
        Assert.Equal((100, true), (App.ms_sharkStats.Currency, MapManager.HasBoughtMapItem("Basic Map")));
    }
}
