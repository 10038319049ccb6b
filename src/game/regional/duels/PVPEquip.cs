/*
 * Runs the screen before a duel: setup takes the shark, starts the clock, shows the model and
 * lists the supplies that suit it. OnCreate has to come first, since it builds the rows that setup
 * fills. The play button and the end of the countdown are two ways into the same Start, which lets
 * one through. Purchases go from a tile through Buy to BuyingProgress, and a success refreshes the
 * shown tiles.
 */
using System.Collections;

namespace Brinefang;

/// <summary>A minute for the last supplies before a duel. There is no time for questions: one press buys.</summary>
public class PVPEquip : Menu, IEquipOwner
{
    const int countdownSeconds = 60;

    public SharkLoader sharkLoader = null!;
    public RixCountdownRealtime countdownRealtime = null!;
    public MenuEdit_ItemView m_supply = null!;

    /// <summary>
    /// Set by the first Start and not reset here, so one screen starts one game at most.
    /// </summary>
    bool isStarting;
    Rows<MenuEdit_ItemView> supplies = null!;

    static IReadOnlyList<ShopManager.ShopItem> Shop => King._Instance._ShopManager.m_shopItems;

    protected override void OnCreate()
    {
        base.OnCreate();
        hideBackButton();
        (Shopping, supplies) = (new(this), new(m_supply));
        // The countdown can end under an open popup or a running spinner, so it goes through a
        // coroutine that looks each frame and starts once both are gone.
        countdownRealtime.CountdownComplete += () => Run(StartWhenFree());
    }

    public void setup(SharkType sharkType)
    {
        // Set before the list is rebuilt, because the filter reads it.
        m_currentShark = sharkType;
        countdownRealtime.setCountdownTime(countdownSeconds);
        sharkLoader.showShark(sharkType, RixSharkPosition.center(sharkType));
        RebuildShopItems();
    }

    /// <summary>
    /// Two separate limits, since &amp;&amp; binds before ||: below megalodon both kinds are
    /// listed, at megalodon only the flak jacket, above it neither.
    /// </summary>
    static bool shopItemCanBePopulated(ShopManager.ShopItem item, SharkType shark) =>
        item.itemtype == ItemType.Antidote && shark < SharkType.megalodon || item.itemtype == ItemType.FlakJacket && shark <= SharkType.megalodon;

    IEnumerator StartWhenFree()
    {
        while (BrinAPI.isPopupShowing || BrinAPI.isSpinnerRunning) yield return null;
        Start();
    }

    public void onButtonPlay()
    {
        if (!IsMenuTouchBlocked()) Start();
    }

    /// <summary>The button and the last second may come together.</summary>
    void Start()
    {
        if (isStarting) return;
        isStarting = true;
        BrinAPI.startGame(checkShark: false, new DuelRun());
    }

    protected override void OnBackButtonClicked() { }

    // Things of the shop

    public SharkType m_currentShark { get; private set; }
    public EquipShopping Shopping { get; private set; } = null!;

    /// <summary>There are but two.</summary>
    public bool IsPainted(ShopManager.ShopItem item) => true;
    public bool IsBuilt(ShopManager.ShopItem item) => true;

    public void Buy(MenuEdit_ItemView tile)
    {
        if (!IsMenuTouchBlocked()) BuyingProgress.Instance.BuyAndKeepItem(tile.m_shopItem, null, bought =>
        {
            if (!bought || !this) return;
            UpdateItemsBar();
            RixTipText.show("RIX_BUY_SUCCESS");
        });
    }

    public void RebuildShopItems() =>
        supplies.Show([.. Shop.Where(item => shopItemCanBePopulated(item, m_currentShark))], (tile, item) => tile.Setup(this, item));

    public void UpdateItemsBar()
    {
        foreach (var tile in supplies.Shown) tile.UpdateButton();
    }

    public void Changed() => UpdateItemsBar();
    public void MarkRead(MenuEdit_ItemView tile) =>
        King._Instance._InventoryManager.Interactions.SetShopItemInteractionDescriptionRead(tile.m_shopItem.id, true);
}
