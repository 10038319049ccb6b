/*
 * Buys things while a DyingDisk looks at the save folder after each frame, then restarts the game
 * from the states it has gathered. Every test sets up its shark through Start and hands Kill a
 * list of presses and a check. The check runs on a newly started game, so it fetches managers and
 * menus again and asks Paid which of two outcomes to expect. Balances and goods must agree in
 * whichever save was loaded.
 */
namespace Brinefang.Tests;

/// <summary>The program dies after any frame while a shark changes; whoever has paid has it, and nobody else.</summary>
public sealed class KillTests : RestartTest
{
    /// <summary>
    /// Start sets both balances to these, and Paid compares against them, so anything else that
    /// changes a balance during a test would pass for a payment.
    /// </summary>
    const int Coins = 100_000, Gems = 10_000;

    static InventoryManager Inventory => King._Instance._InventoryManager;

    static UIMenu_Main OpenMenu()
    {
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        Step(100);
        while (PopupManager.Instance.GetCurrentPopup<UIPopup>() is var news && news)   // of the day
        {
            news!.OnButtonClose();
            Step(20);
        }
        return menu;
    }

    /// <summary>
    /// Read after a restart, it tells on which side of the payment the loaded save lies.
    /// </summary>
    static bool Paid => (Sharks.Currency, Sharks.PremiumCurrency) != (Coins, Gems);

    /// <summary>Presses a button every 30 frames and tries every state of the disk on a new start.</summary>
    void Kill(Action[] presses, Action check)
    {
        // Puts the unpaid state on the disk before the watching begins, so that the first death
        // already finds the prepared shark and balances.
        King._PersistenceManager.SaveNow(false);
        var disk = new DyingDisk(Folder);
        foreach (var press in presses)
        {
            press();
            // Looking after every frame catches files that are written some frames after the
            // press.
            for (var frame = 0; frame < 30; frame++)
            {
                Step();
                disk.Look();
            }
        }
        // Without a payment each check would expect the unpaid outcome and pass without having
        // tested anything.
        Assert.True(Paid);
        Assert.True(disk.States.Count >= 3, "Too little was written");
        AfterEachDeath(disk, _ => check());
    }

    void Start(SharkType shark)
    {
        Boot();
        Counters.m_GameLoopCount = Counters.m_GameLoopDone = 1;
        (Sharks.Currency, Sharks.PremiumCurrency) = (Coins, Gems);
        (Sharks.GetStats(shark).m_progress.playLocked, Sharks.GetStats(shark).m_progress.buyLocked) = (false, false);
        Sharks.lastPlayedBasicShark = Sharks.currentShark = shark;
    }

    [Fact]
    public void Evolution_is_whole_or_not_there()
    {
        const string Hat = "Sailor Cap";
        Start(SharkType.hammerhead);
        Sharks.GetStats(SharkType.hammerhead).m_progress.sizeLevel = 6;
        Inventory.AddItemToInventory(Hat, 1, autoEquip: true, SharkType.hammerhead);
        var menu = OpenMenu();
        // The two empty presses add 60 frames, in which later writes are still looked at.
        Kill([menu.m_evolve.m_enter.OnButton_Open, () => ((MenuSharkEvo)MenuManager.Instance.GetCurrentMenu!).buyWithGem(), () => { }, () => { }], () =>
        {
            // Unpaid, the plain shark keeps level 6 and the cap; paid, the evolved one must have
            // both.
            var shark = Paid ? SharkType.hammerheadEvolved : SharkType.hammerhead;
            OpenMenu();
            Assert.Equal((shark, shark), (SharksCarouselManager.Instance!.ActiveShark, Sharks.currentShark));
            Assert.Equal((Paid, 6, true), (!Sharks.GetStats(SharkType.hammerheadEvolved).m_progress.playLocked,
                Sharks.GetStats(shark).m_progress.sizeLevel, Inventory.IsEquipped(shark, Hat)));
        });
    }

    [Fact]
    public void Skin_in_new_colours_is_paid_or_not_there()
    {
        const string Skin = "Skin Reef Clownfish";
        Start(SharkType.reef);
        var menu = OpenMenu();
        menu.OnButton_Equip();
        Step(10);
        menu.m_sharkEquip.m_strip.ScrollTo(King._Instance._ShopManager.GetItemFromName(Skin)!);
        Step(60);
        var palette = menu.m_sharkEquip.m_palettePanel;
        // The second press also saves, so colours that are edited but not yet paid for get their
        // chance to reach the disk.
        Kill(
            [
                menu.m_sharkEquip.m_strip.Tiles.Single(static tile => tile.m_shopItem.id == Skin).OnButton_Buy,
                () => { palette.m_colorGrid.OnPartColorClicked(2); palette.m_colorGrid.OnColorClicked(new Color(1, 0, 0)); King.SaveGame(false); },
                palette.OnButton_ConfirmEditedColors,
                () => PopupManager.Instance.GetCurrentPopup<Popup_BuyItem>()!.OnBuyItemClicked(),
                () => GUIRoot.Instance.m_popupsLayer.GetInChildren<InterstitialRewards>()!.OnTap(),
            ],
            () =>
            {
                Assert.Equal((Paid, Paid), (Inventory.HasBoughtItem(Skin), Inventory.IsEquipped(SharkType.reef, Skin)));
                // Part 2, counted from zero, is the third colour, and red of (1, 0, 0) is stored
                // as FF0000.
                if (Paid) Assert.Equal("FF0000", King._Instance._ShopManager.GetItemFromName(Skin)!.m_skinColor3);
            });
    }

    [Fact]
    public void Raised_head_costs_money_and_other_heads_or_nothing()
    {
        Start(SharkType.reef);
        var heads = RixSharkCameraManager.Instance;
        heads.GiveRewardHeadByPub("reef", 2, 1);
        heads.GiveRewardHeadByPub("mako", 1, 1);
        OpenMenu();
        CameraHeadNumAdLevel One(AllHeadNameCate kind) => new(heads.Catalogue[kind], 1, 1);
        Popup_Additive_SharkCamera_Upgrade.Open(One(AllHeadNameCate.reef), One(AllHeadNameCate.reef), One(AllHeadNameCate.mako), static () => { });
        Kill([GUIRoot.Instance.m_popupsLayer.GetInChildren<Popup_Additive_SharkCamera_Upgrade>()!.OnButton_Upgrade], static () =>
        {
            var bag = RixSharkCameraManager.Instance.Bag;
            // Two reef heads and a mako head of level 1 become one reef head of level 2: (2, 1, 0)
            // turns into (0, 0, 1), with nothing in between allowed.
            Assert.Equal(Paid ? (0, 0, 1) : (2, 1, 0),
                (bag.Count(AllHeadNameCate.reef, 1), bag.Count(AllHeadNameCate.mako, 1), bag.Count(AllHeadNameCate.reef, 2)));
        });
    }
}
