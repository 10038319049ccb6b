/*
 * Feeds the reward road of the base page with the honor, level and pass that GGJManager's Road
 * keeps; the page holds no progress of its own. A purchase first leaves a mark in the inventory.
 * Refresh then starts with TakeDeliveries, which swaps such marks for the pass or a pack's honor
 * and gems, and draws afterwards. Each HonorPackView shows one pack and passes its click to the
 * page, which gives a free pack at once and sends a paid one through the store.
 */
using static Brinefang.GGJManager;
using Reward = Brinefang.LiveEventCollectablesManager.LiveEventCollectables.Reward;

namespace Brinefang;

/// <summary>The road of the invaders: honor comes from beaten invaders and from three packs, and opens rewards.</summary>
public sealed class HonorRoadPage : RewardRoadPage
{
    /// <summary>One for each level of the road.</summary>
    const string PassOfLevel = "com.kolvar.brin.zhibazhilu.lv";

    public RichLabel m_honor = null!, m_additiveHonor = null!;
    public MenuPanel m_honorPanel = null!;

    /// <summary>How the road works.</summary>
    public MenuPanel m_info = null!;
    public SceneObject m_getHonorHint = null!;
    public HonorPackView[] m_packs = [];

    static HonorRoad Road => GGJManager.Instance.Road;

    protected override RewardTrack Free => Road.GetInvaderRewards();
    protected override RewardTrack Extra => Road.GetInvaderIapRewards();
    protected override int FreeReady => Road.GetInvaderRewardIndex(Road.AllHonor);
    protected override int ExtraReady => Road.GetInvaderIAPRewardIndex(Road.AllHonor);
    protected override bool HasPass => Road.HasPass;
    /// <summary>
    /// At level 2 the id ends in lv2. Price, purchase and delivery all use it, so they agree only
    /// while the level stays the same.
    /// </summary>
    protected override string PassProduct => $"{PassOfLevel}{Road.CurrentRewadIndex}";
    protected override float Progress => Road.GetCurentInvaderRewardPorgress(Road.AllHonor);
    protected override int Needed(int step) => Road.GetCurrentNeedHonor(step);
    protected override RunKind CreateRun() => new InvadersRun("invaderRoad");

    protected override void Give(Reward reward, Transform from, bool isNormal) =>
        LiveEventCollectablesManager.Instance.GiveRewardBYInvader(reward, from, isNormal);

    public override void Refresh()
    {
        // Has to come first: its deliveries can raise the honor and mark packs as taken, and the
        // lines below show both.
        base.Refresh();
        m_honor.Text = Texts.Number(Road.AllHonor);
        m_additiveHonor.Text = Road.AdditiveHonor > 0 ? $"+{Texts.Number(Road.AdditiveHonor)}" : "";
        var hasFreeHonor = !Road.IsPackTaken(GetHonorPanelType.domiRoad_1);
        m_getHonorHint.SetActive(hasFreeHonor);
        // ExtraReady doesn't ask for the pass, so open rewards behind an unbought one keep the
        // hint, too.
        if (!hasFreeHonor && FreeReady == 0 && ExtraReady == 0) RixModeSelectPage.ForgetHint();
        foreach (var pack in m_packs) pack.Refresh(Road.IsPackTaken(pack.m_kind), pack.m_product == "" ? "" : Price(pack.m_product));
    }

    /// <summary>Also what was bought before the game ended, or before the season did.</summary>
    protected override void TakeDeliveries()
    {
        // HasPass is tested first because Take uses up the mark; a pass bought while one is held
        // stays in the inventory.
        if (!Road.HasPass && Take(PassProduct))
        {
            Road.TakePass();
            King.SaveGame(uploadToCloudNOW: false);
        }
        foreach (var pack in m_packs)
            if (pack.m_product != "" && !Road.IsPackTaken(pack.m_kind) && Take(pack.m_product)) GetHonor(pack);
    }

    static bool Take(string product)
    {
        if (Product(product)?.Goods.ShopItems.FirstOrDefault() is not { } mark || !King._Instance._InventoryManager.HasBoughtItem(mark.ID)) return false;
        // Adding -1 uses up one mark, so one purchase isn't delivered twice.
        King._Instance._InventoryManager.AddItemToInventory(mark.ID, -1, autoEquip: false, SharkType.none);
        return true;
    }

    /// <summary>
    /// Doesn't check whether the pack was taken, so callers must; a second call would add the honor
    /// again.
    /// </summary>
    void GetHonor(HonorPackView pack)
    {
        Road.TakePack(pack.m_kind, pack.m_honor);
        LiveEventCollectablesManager.Instance.GiveGemsBYGetHonorPanel(pack.m_gems, pack.m_honor, pack.Transform, pack.m_kind == GetHonorPanelType.domiRoad_1);
        King.SaveGame(uploadToCloudNOW: false);
    }

    public void OnButton_OpenGetHonor()
    {
        if (!King.ShouldIgnoreButtonClick()) m_honorPanel.Open();
    }

    public void OnButton_GetHonor(HonorPackView pack)
    {
        if (King.ShouldIgnoreButtonClick() || Road.IsPackTaken(pack.m_kind)) return;
        if (pack.m_product != "")
        {
            // Nothing is given yet: after a purchase, Buy's Refresh finds the mark and calls
            // GetHonor.
            Buy(pack.m_product);
            return;
        }
        GetHonor(pack);
        Refresh();
    }
}

/// <summary>Honor and gems, once in each season.</summary>
public sealed class HonorPackView : Component
{
    /// <summary>
    /// Picks the pack's keys in the save; two views of one kind would share the taken mark.
    /// </summary>
    public GetHonorPanelType m_kind;
    public int m_honor, m_gems;

    /// <summary>Of the store; empty for the free one.</summary>
    public string m_product = "";
    public RichLabel m_honorText = null!, m_gemsText = null!, m_price = null!;
    public Button m_button = null!;
    public SceneObject m_tick = null!;

    public void Refresh(bool isTaken, string price)
    {
        (m_honorText.Text, m_gemsText.Text) = ($"+{m_honor}", $"+{m_gems}");
        m_price.Text = isTaken ? Localization.Get("RIX_MOD_HONORPACK01_BTN03") : m_product == "" ? Localization.Get("RIX_MOD_HONORPACK01_BTN02") : price;
        // A paid pack without a price from the store can't be clicked.
        m_button.Interactable = !isTaken && (m_product == "" || price != "");
        m_tick.SetActive(isTaken);
    }

    public void OnButton_Get() => GetInParents<HonorRoadPage>()!.OnButton_GetHonor(this);
}
