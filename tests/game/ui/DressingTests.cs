/*
 * Plays through the wardrobe with mouse, keys or gamepad alone, sending raw input instead of
 * calling menu methods. Use and UseTile turn a wish into input according to the field hand: a
 * click at the button's screen position, or a walk of the focus followed by a confirm. WalkTo asks
 * FirstStep for a direction, taps it and asks again until the focus is there. The fixed steps
 * after each input give popups and scrolling time to settle, so the calls depend on their order.
 */
namespace Brinefang.Tests;

/// <summary>A new player gets a dressed, recoloured and evolved shark with one device alone.</summary>
public sealed class DressingTests : FlowTest
{
    public enum Hand { Mouse, Keys, Gamepad }

    const string Hat = "Sailor Cap", Skin = "Skin Reef Clownfish";

    /// <summary>
    /// One row per direction, with the key and pad button that go that way; up is +Y. FirstStep
    /// returns an index into this table.
    /// </summary>
    static readonly (Vector2 Way, Key Key, PadButton Button)[] Ways =
    [
        (new(1, 0), Key.RightArrow, PadButton.Right), (new(-1, 0), Key.LeftArrow, PadButton.Left),
        (new(0, 1), Key.UpArrow, PadButton.Up), (new(0, -1), Key.DownArrow, PadButton.Down),
    ];

    readonly Gamepad pad = new("Gamepad");
    Hand hand;

    static SharkStats Sharks => King._Instance._SharkStats;
    static InventoryManager Inventory => King._Instance._InventoryManager;
    static UIMenu_Main Menu => (UIMenu_Main)MenuManager.Instance.GetCurrentMenu!;
    static UiInput Focus => UiInput.Current!;

    [Theory]
    [InlineData(Hand.Mouse)]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Gamepad)]
    public void By_one_device(Hand device)
    {
        hand = device;
        // The pad is plugged in before the boot, so the game starts with it present.
        if (hand == Hand.Gamepad) DeviceEvents.Plug(pad);
        Boot();
        GameProgress.BizLogic.m_userInCleanGroup = true;
        (Sharks.Currency, Sharks.PremiumCurrency) = (100_000, 10_000);
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        Step(75);

        Use("Wear");
        UseTile(Category.Hat, Hat);
        Use("Buy");
        TakeReward();
        UseTile(Category.Misc, "Basic Map");   // more maps are on offer then, in other tiles
        Use("Buy");
        TakeReward();
        // After the purchase the focus must be back on the category, from which the next walk
        // starts.
        if (hand != Hand.Mouse) Assert.Equal(Bar(Category.Misc).Object, Focus.Selected);
        UseTile(Category.Skins, Skin);
        foreach (var button in (string[])["Color3", "Confirm", "Buy"]) Use(button);
        TakeReward();
        Assert.True(Inventory.IsEquipped(SharkType.reef, Hat) && Inventory.IsEquipped(SharkType.reef, Skin));
        // Color3 is the button of grid colour 3, and it must have gone to the skin's first colour.
        Assert.Equal(Menu.m_sharkEquip.m_palettePanel.m_colorGrid.m_gridColors[3], King._Instance._ShopManager.GetItemFromName(Skin)!.SkinColor1);

        if (hand == Hand.Mouse) Use("Close");
        else Tap(Key.Escape, PadButton.East);
        // Every name is looked up again after the steps of the press before, so the second ForGems
        // is whichever button of that name answers by then.
        foreach (var button in (string[])["Next", "Next", "ForGems", "ForGems", "Evolution", "BuyForGems"]) Use(button);
        Step(60);
        Assert.Equal((SharkType.hammerheadEvolved, true), (SharksCarouselManager.Instance!.ActiveShark, Sharks.GetStats(SharkType.hammerhead).IsEvolved));
    }

    /// <summary>They began at whatever button was first in the menu.</summary>
    [Fact]
    public void Keys_go_on_at_the_price_of_a_skin_after_a_click_and_after_a_no()
    {
        // The field hand is left at its default, Mouse, so Use and UseTile click here and just the
        // taps below come from the keyboard.
        Boot();
        Sharks.Currency = 1_000;
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        Step(75);
        Use("Wear");
        UseTile(Category.Skins, Skin);
        // Enter opens the purchase, Escape refuses it and Enter must open it again, which works
        // only if the focus stayed on the skin's price.
        foreach (var (key, asks) in ((Key, bool)[])[(Key.Enter, true), (Key.Escape, false), (Key.Enter, true)])
        {
            DeviceEvents.Tap(key);
            Step(75);
            Assert.Equal(asks, PopupManager.Instance.GetCurrentPopup<Popup_BuyItem>() is not null);
        }
    }

    /// <summary>Whatever is hit, in whatever state: no error, nothing is paid twice, and the menu still answers.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Frantic_clicks(int seed)
    {
        hand = Hand.Mouse;
        // The seed makes a failing run repeatable.
        var random = new Random(seed);
        Boot();
        GameProgress.BizLogic.m_userInCleanGroup = BuyingProgress.m_dontAskConfirmBuy = true;
        (Sharks.Currency, Sharks.PremiumCurrency) = (3_000, 200);
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        Step(30);
        for (var clicks = 0; clicks < 700; clicks++)
        {
            // The buttons are collected anew for each click because menus and popups come and go.
            // Play and Quit are left out, as they would lead away from the menus under test.
            var buttons = GUIRoot.Instance.GetAllInChildren<Button>().Where(static one => one.Answers && one.Name is not ("Play" or "Quit")).ToArray();
            if (buttons.Length > 0) DeviceEvents.Click(ToScreen(buttons[random.Next(buttons.Length)]));
            // Waiting 1 to 11 frames lets clicks fall into the middle of animations and openings.
            Step(random.Next(1, 12));
            Assert.True(Sharks.Currency >= 0 && Sharks.PremiumCurrency >= 0);
            if (MenuManager.Instance.CurrentMenuType != MenuManager.EMenuType.Main) MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        }
        Step(75);
        // Popups may be stacked, so Escape is repeated; 20 tries end the loop if one refuses to
        // close, and the assertion below then fails.
        for (var tries = 0; PopupManager.Instance.IsPopupOpen && tries < 20; tries++)
        {
            DeviceEvents.Tap(Key.Escape);
            Step(40);
        }
        Assert.False(PopupManager.Instance.IsPopupOpen || Menu.IsMenuTouchBlocked());
    }

    static Vector2 ToScreen(Selectable button) => GUIRoot.Instance.m_menusLayer.GetInParents<UiCanvas>()!.ToScreen(button.Rect.Centre);

    void TakeReward()
    {
        if (hand == Hand.Mouse) DeviceEvents.Click(Device.ScreenSize / 2);
        else Tap(Key.Enter, PadButton.South);
        Step(40);
    }

    /// <summary>
    /// The bar's buttons stand in the order of m_categoriesOrder, so a category's index there finds
    /// its button.
    /// </summary>
    static Button Bar(Category category) =>
        Menu.m_sharkEquip.m_categoriesBar[ShopManager.m_categoriesOrder.ToList().IndexOf(category)].GetButton();

    void UseTile(Category category, string item)
    {
        var bar = Bar(category);
        if (hand == Hand.Mouse) Use(bar);
        else WalkTo(bar);
        // The strip needs these steps to scroll to the category; before that the wanted item may
        // have no tile.
        Step(60);
        var tile = Menu.m_sharkEquip.m_strip.Tiles.Single(one => one.m_shopItem.id == item);
        if (hand != Hand.Mouse)
        {
            WalkTo(tile.Get<Button>()!);
            // Going up from the tile must lead back to its own category. Use below then walks down
            // to the tile again.
            Tap(Key.UpArrow, PadButton.Up);
            Assert.Equal(bar.Object, Focus.Selected);   // not the nearest category, to which the strip would run off
        }
        // The mouse hits the buy button on the tile, while keys and gamepad confirm the tile
        // itself.
        Use(hand == Hand.Mouse ? tile.m_buttonBuy.Get<Button>()! : tile.Get<Button>()!);
    }

    /// <summary>
    /// Takes the last match that answers, which passes over buttons of the same name that are
    /// covered or disabled. Without a match the result is null and the test fails on its first use.
    /// </summary>
    void Use(string name) => Use(GUIRoot.Instance.GetAllInChildren<Button>().FindLast(one => one.Name == name && one.Answers)!);

    void Use(Selectable button)
    {
        if (hand == Hand.Mouse) DeviceEvents.Click(ToScreen(button));
        else
        {
            WalkTo(button);
            Tap(Key.Enter, PadButton.South);
        }
        Step(75);   // until popups are open and menus take the next click
    }

    void Tap(Key key, PadButton button)
    {
        if (hand == Hand.Keys) DeviceEvents.Tap(key);
        else
        {
            // A pad button is pressed and released with a step between, so that the game sees it
            // held for a frame. Callers come here with keys or gamepad, not with the mouse.
            DeviceEvents.Pad(pad, button, true);
            Step();
            DeviceEvents.Pad(pad, button, false);
        }
        Step(10);
    }

    /// <summary>By the shortest way.</summary>
    void WalkTo(Selectable target)
    {
        if (!Focus.Selected) Tap(Ways[0].Key, Ways[0].Button);   // shows where one is
        // The way is worked out again after each tap, since the strip may scroll and change the
        // neighbours. More than 30 taps count as going in circles.
        for (var steps = 0; Focus.Selected != target.Object; steps++)
        {
            Assert.True(steps < 30, $"{target.Name} is never reached");
            var way = FirstStep(Focus.Selected!, target.Object);
            Assert.True(way >= 0, $"No way from {Focus.Selected!.Name} to {target.Name}");
            Tap(Ways[way].Key, Ways[way].Button);
        }
    }

    /// <summary>Not over the purse, which would pass other categories on its way. -1 when there is none.</summary>
    static int FirstStep(SceneObject from, SceneObject to)
    {
        // A breadth-first search over the neighbours of the focus. Each queued place carries the
        // first direction taken from the start, so a target reached by down and then right returns
        // 3, the index of down. The set of known places keeps loops from running for ever.
        var (known, next) = (new HashSet<SceneObject> { from }, new Queue<(SceneObject At, int First)>([(from, -1)]));
        while (next.TryDequeue(out var place))
        {
            if (place.At == to) return place.First;
            for (var i = 0; i < Ways.Length; i++)
                if (place.At.Get<Selectable>()!.Neighbour(Ways[i].Way) is var beside && beside &&
                    !beside!.GetInParents<UICurrency>() && known.Add(beside.Object))
                    next.Enqueue((beside.Object, place.First < 0 ? i : place.First));
        }
        return -1;
    }
}
