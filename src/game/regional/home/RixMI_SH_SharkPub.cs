namespace Brinefang;

/// <summary>The room of the pub: three tasks, and the table at which a shark gets ready for one.</summary>
public sealed class RixMI_SH_SharkPub : HomeRoomPage
{
    public RixMI_SH_SharkPubView[] m_pubViews = [];
    public RichLabel m_lab_RefreshCost = null!;

    /// <summary>Grey when there is nothing to replace; a click then says why.</summary>
    public ButtonAddOns m_refresh = null!;

    /// <summary>All that makes room while a shark gets ready.</summary>
    public SceneObject m_root = null!;
    public RixMI_SP_SharkEquip m_SP_SharkEquip = null!;
    public SoundSource m_clink = null!, m_door = null!;

    int waited;

    static SharkPub Pub => RixSharkHomeManager.Instance.Pub;
    protected override HomeRoom Room => Pub;
    protected override HomeTexts Texts => HomeTexts.Pub;

    public override void Init()
    {
        base.Init();
        var tasks = Pub.GetSlots();
        for (var i = 0; i < m_pubViews.Length; i++) m_pubViews[i].Init(this, i, tasks[i]);
        m_lab_RefreshCost.Text = Keel.Texts.Number(Pub.RefreshCost);
        if (Pub.RefreshCost > 0) m_refresh.RenderAs_Normal();
        else m_refresh.RenderAs_Disabled();
        waited = Pub.Waiting;
        if (m_SP_SharkEquip.Task is { } task && !tasks.Contains(task)) CloseTask();   // a new day has taken it away
        OnUpdate();
    }

    /// <summary>Glasses clink when somebody comes back.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (Pub.Waiting <= waited) return;
        Play(m_clink);
        Home.Refresh();
    }

    static void Play(SoundSource sound)
    {
        if (!King._Instance._SoundPlayer.IsSoundMuted) sound.Play();
    }

    public void OnButton_PubRefresh()
    {
        if (Home.IsMenuTouchBlocked()) return;
        var price = Pub.RefreshCost;
        if (price == 0) BrinAPI.showNotification(Localization.Get(Pub.IsFullForToday ? "HOME_FULL_TODAY" : Texts.NothingToRefresh));
        else BuyingProgress.Instance.UpsellWithCoins(price, VelkAnalytics.ETopUpOrigin.BuyItem, paid =>
        {
            if (!paid || Pub.RefreshCost != price) return;   // a new day has brought others while coins were bought
            Pub.RefreshRewards();
            if (this) Home.Refresh();
        });
    }

    // Getting ready

    public void OpenTask(SharkPubTaskReward task)
    {
        m_root.SetActive(false);
        Home.ShowFrame(false);
        m_SP_SharkEquip.OpenEquipPanel(task);
    }

    public void CloseTask()
    {
        m_SP_SharkEquip.CloseEquipPanel();
        m_root.SetActive(true);
        Home.ShowFrame(true);
    }

    public override bool GoesBack()
    {
        if (m_SP_SharkEquip.Task is null) return false;
        VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.itemsshop_close);
        CloseTask();
        return true;
    }

    /// <summary>The shark leaves. The player goes on with one that is at home.</summary>
    public void StartTask(SharkPubTaskReward task, int pets, int equipments)
    {
        Pub.StartTask(task, pets, equipments);
        IdleSharks.ChooseOneAtHome();
        BrinAPI.savePlayerData();
        Play(task.mComplete ? m_clink : m_door);
        CloseTask();
        Home.Refresh();
    }
}

/// <summary>Who is at home: neither at work nor on a journey.</summary>
public static class IdleSharks
{
    static SharkStats Sharks => King._Instance._SharkStats;

    public static bool IsExploring(SharkType shark) => RixManager.Instance.missionDiscovery.isExploring(SharkStats.GetBasicSharkFromEvolved(shark));
    public static bool IsAtHome(SharkType shark) => !RixSharkHomeManager.Instance.SharkIsInPub(shark) && !IsExploring(shark);

    /// <summary>Of the usual row.</summary>
    public static SharkType Mightiest =>
        Sharks.m_basicSharksOrder.LastOrDefault(static one => Sharks.Unlocks.IsSharkOwned(one) && Sharks.Unlocks.isSelectable(one) && IsAtHome(one),
            SharkType.reef);

    /// <summary>Whoever was to swim next and is away now gives way to the mightiest one at home.</summary>
    public static void ChooseOneAtHome()
    {
        if (IsAtHome(Sharks.currentShark)) return;
        Sharks.currentShark = Mightiest;
        Sharks.Current.RefreshCurrentSharkStats();
    }
}
