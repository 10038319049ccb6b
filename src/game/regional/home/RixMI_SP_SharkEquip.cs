/*
 * Lets the player choose babies and things for one task and shows at once what they change in
 * reward and time. OpenEquipPanel sets the task and empties the choice, RebuildShopItems fills the
 * strip, and ShowGain works out the numbers. Wear and Receive only alter the choice; Changed saves
 * and redraws afterwards. OnButton_StartTask hands the task and two counts to the pub's page.
 */
namespace Brinefang;

/// <summary>
/// A shark gets ready for a task: just what helps with it lies there, to be bought and taken along. That is for the way only:
/// its own clothes stay as they are, and so does the shark that the player swims with.
/// </summary>
public sealed class RixMI_SP_SharkEquip : Component, IEquipOwner
{
    static readonly Vector3 Place = new(0, 1.6f, 0);   // in the lagoon

    public SharkLoader m_shark = null!;
    public EquipStrip m_strip = null!;
    public RichLabel m_lab_SharkTaskTitle = null!, m_lab_EqPets = null!, m_lab_EqEquipments = null!;

    /// <summary>What the babies bring, and what the things save, in large numbers.</summary>
    public RichLabel m_lab_Gain = null!, m_lab_Sooner = null!;
    public HomeRewardPicture m_reward = null!;
    public RichLabel m_lab_Amount = null!;

    /// <summary>Keys begin here.</summary>
    public SceneObject m_first = null!;
    public TimeLeftLabel m_lab_Time = null!;

    /// <summary>
    /// Names of what goes along this time, babies and things together. It belongs to this panel and
    /// is not saved; opening the panel empties it.
    /// </summary>
    readonly HashSet<string> taken = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Null while nobody gets ready.</summary>
    public SharkPubTaskReward? Task { get; private set; }

    public SharkType m_currentShark => Task?.mUseShark ?? SharkType.none;
    public EquipShopping Shopping { get; private set; } = null!;

    static SharkPub Pub => RixSharkHomeManager.Instance.Pub;
    static InventoryManager Inventory => King._Instance._InventoryManager;
    static ShopManager Shop => King._Instance._ShopManager;

    protected override void OnCreate() => Shopping = new(this);

    public void OpenEquipPanel(SharkPubTaskReward task)
    {
        // Has to be set before RebuildShopItems, which does nothing without a task.
        Task = task;
        taken.Clear();
        Object.SetActive(true);
        m_lab_SharkTaskTitle.Text = Localization.Format("RIX_HOME_BAR_TASK_TIP25", King._Instance._SharkStats.GetStats(task.mUseShark).LocalisedShortName);
        RebuildShopItems();
        GetInParents<RixMenu_SharkHome>()!.ButtonSelectedForJoystick = m_first;
        VelkAnalytics.ReportItemsShopEntry(task.mUseShark);
    }

    public void CloseEquipPanel()
    {
        // Without a task, a purchase that ends later is still saved by Changed, but nothing is
        // drawn for it.
        Task = null;
        m_shark.destroyShark();
        Object.SetActive(false);
    }

    public void RebuildShopItems()
    {
        if (Task is null) return;   // a new day has ended it while something was bought
        Shop.Order.RebuildShop(basicOnly: false);
        // Things for different parts of the body all lie under the one category Hat.
        m_strip.Show(this, [(Category.Babies, Find(Task.mPets)), (Category.Hat, Find(Task.mEquipments))]);
        ShowGain();
    }

    /// <summary>
    /// A name that the shop doesn't know is logged and left out; the others keep their order.
    /// </summary>
    static ShopManager.ShopItem[] Find(string[] names) => [.. names.Select(Find).OfType<ShopManager.ShopItem>()];

    static ShopManager.ShopItem? Find(string name)
    {
        var item = Shop.GetItemFromName(name);
        if (item is null) VelkLogger.LogError($"ShopItem is null: {name}");
        else EquipItems.MakeGift(item, King._Instance._MissionAchievementsManager.GetTotalNumCompleteMissions());
        return item;
    }

    /// <summary>
    /// The set mixes both kinds, so counting along one of the task's lists tells babies from
    /// things.
    /// </summary>
    int TakenOf(string[] names) => names.Count(taken.Contains);

    void ShowGain()
    {
        if (Task is not { } task) return;
        var reward = Pub.GetRewardConfig(task.mName)!;
        var (pets, things) = (TakenOf(task.mPets), TakenOf(task.mEquipments));
        // Counts as SharkPub.StartTask does, so the player sees what the task will get. Two babies
        // with a maxMul of 3 give 3 times, shown as 300%. One of three things gives 100 / 3 * 1 =
        // 33 percent, two give 66, and all three give 100, which means no wait.
        var (times, sooner) = (Math.Min(pets + 1, reward.maxMul), SharkPub.PercentSooner(task, things));
        // With two babies to take, none, one and both each have a text of their own; a task
        // without babies has a fourth.
        m_lab_EqPets.Text = Localization.Format(task.mPets.Length == 0 ? "HOME_BAR_NO_PETS" : pets == 0
            ? "RIX_HOME_BAR_TASK_TIP26" : pets < task.mPets.Length ? "RIX_HOME_BAR_TASK_TIP27" : "RIX_HOME_BAR_TASK_TIP47",
            pets, task.mPets.Length, times * 100);
        m_lab_EqEquipments.Text = Localization.Format(things == 0 ? "RIX_HOME_BAR_TASK_TIP28"
            : things < task.mEquipments.Length ? "RIX_HOME_BAR_TASK_TIP29" : "RIX_HOME_BAR_TASK_TIP48",
            things, task.mEquipments.Length, sooner);
        m_lab_Gain.Text = $"{times * 100}%";
        m_lab_Sooner.Text = Localization.Format("HOME_BAR_SOONER", sooner);
        m_reward.Show(reward);
        m_lab_Amount.Text = HomeRewardPicture.Amount(reward, times);
        m_lab_Time.Show(Pub.SecondsWith(task, things));
        // Shows the shark again with a copy of the choice, so that it wears what has just been
        // added or taken off.
        m_shark.showShark(task.mUseShark, Place, [.. taken]);
    }

    // Things of the shop

    public bool IsMenuTouchBlocked() => GetInParents<RixMenu_SharkHome>()!.IsMenuTouchBlocked();
    public bool IsPainted(ShopManager.ShopItem item) => m_strip.IsPainted(item);
    public bool IsBuilt(ShopManager.ShopItem item) => m_strip.IsBuilt(item);
    /// <summary>
    /// Worn means chosen for this task, whatever the inventory says.
    /// </summary>
    public bool IsWorn(ShopManager.ShopItem item) => taken.Contains(item.id);

    /// <summary>
    /// Saved names and shop ids meet in one set, so m_name must match the name in the task's list,
    /// apart from case, to be counted.
    /// </summary>
    public void Wear(Inventory.Item owned, bool on)
    {
        if (on) taken.Add(owned.m_name);
        else taken.Remove(owned.m_name);
    }

    /// <summary>Bought for the way.</summary>
    public void Receive(ShopManager.ShopItem item)
    {
        // Goes to the inventory without being put on a shark; only the choice below takes it
        // along.
        Inventory.AddItemToInventory(item.id, 1, autoEquip: false, SharkType.none);
        taken.Add(item.id);
    }

    public void MarkRead(MenuEdit_ItemView tile) => Inventory.Interactions.SetShopItemInteractionDescriptionRead(tile.m_shopItem.id, true);

    public void UpdateItemsBar()
    {
        foreach (var tile in m_strip.Tiles) tile.UpdateButton();
    }

    public void Changed()
    {
        // Saving comes before the check, so that a purchase is kept even if the panel has closed
        // meanwhile.
        BrinAPI.savePlayerData();
        if (Task is null) return;   // the player left before the reward was taken
        UpdateItemsBar();
        ShowGain();
    }

    // Buttons

    public void OnButton_PreviousCategory() => Turn(m_strip.OnButton_PreviousCategory);
    public void OnButton_NextCategory() => Turn(m_strip.OnButton_NextCategory);

    void Turn(Action scroll)
    {
        if (IsMenuTouchBlocked()) return;
        VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.itemsshop_arrow);
        scroll();
    }

    /// <summary>Everything that the player has.</summary>
    public void OnButton_OnceEquipAll()
    {
        if (IsMenuTouchBlocked()) return;
        // Buys nothing: it picks from both lists what is owned already and adds it to the choice.
        // With nothing owned the choice stays as it was, and a message says so.
        var own = Task!.mPets.Concat(Task.mEquipments).Where(Inventory.HasBoughtItem).ToArray();
        if (own.Length == 0) BrinAPI.showNotification(Localization.Get("HOME_BAR_TAKE_NOTHING"));
        taken.UnionWith(own);
        UpdateItemsBar();
        ShowGain();
    }

    public void OnButton_StartTask()
    {
        // Only the counts are handed over, not the names: babies decide how much the shark brings,
        // things how soon it is back.
        if (!IsMenuTouchBlocked()) GetInParents<RixMI_SH_SharkPub>()!.StartTask(Task!, TakenOf(Task!.mPets), TakenOf(Task.mEquipments));
    }
}
