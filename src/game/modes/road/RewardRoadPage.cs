using Reward = Brinefang.LiveEventCollectablesManager.LiveEventCollectables.Reward;

namespace Brinefang;

/// <summary>
/// A road of rewards on a page of the season menu: one tile for each step, a button that collects all that is open, and a pass
/// for money that opens the lower row, too.
/// </summary>
public abstract class RewardRoadPage : Component
{
    /// <summary>Shows the first step itself; copies show the others.</summary>
    public RixMI_SDCReward m_tile = null!;
    public Slider m_progress = null!;
    public Button m_collect = null!;
    public UILocalizePro m_collectCaption = null!;

    /// <summary>Until it is bought.</summary>
    public SceneObject m_pass = null!;
    public RichLabel m_passPrice = null!;
    public RewardCollectPanel m_collectPanel = null!;

    Rows<RixMI_SDCReward>? tiles;

    protected abstract RewardTrack Free { get; }
    protected abstract RewardTrack Extra { get; }
    protected abstract int FreeReady { get; }
    protected abstract int ExtraReady { get; }
    protected abstract bool HasPass { get; }
    protected abstract string PassProduct { get; }

    /// <summary>Of the bar, 0 to 1.</summary>
    protected abstract float Progress { get; }
    protected abstract int Needed(int step);
    protected abstract void Give(Reward reward, Transform from, bool isNormal);

    /// <summary>The store has delivered it.</summary>
    protected abstract void TakeDeliveries();

    /// <summary>"" is for free.</summary>
    protected static PackLocalStoreProduct? Product(string id) => id == "" ? null : InAppPurchase.Instance.GetByProductId(id) as PackLocalStoreProduct;

    public virtual void Refresh()
    {
        TakeDeliveries();
        tiles ??= new(m_tile);
        var (free, extra) = (FreeReady, ExtraReady);
        tiles.Show([.. Enumerable.Range(0, Free.Count)], (tile, i) => tile.Setup(Free[i], Extra[i], Needed(i), i < free, i < extra, HasPass));
        m_progress.Value = Progress;
        var sellsPass = !HasPass && Product(PassProduct) is not null;
        m_collect.Interactable = free > 0 || (extra > 0 && (HasPass || sellsPass));
        m_collectCaption.SetKey(free == 0 && extra > 0 && !HasPass ? "RIX_MOD_BTN02" : "RIX_MOD_BTN07");
        m_pass.SetActive(sellsPass);
        m_passPrice.Text = Price(PassProduct);
    }

    protected static string Price(string id) => Product(id)?.RemoteProductInfo?.FormattedPrice ?? "";

    /// <summary>First it shows what there is. When only the pass would bring anything, that is all that it will ever bring.</summary>
    public void OnButton_Collect()
    {
        if (King.ShouldIgnoreButtonClick()) return;
        var (free, extra) = (Open(Free, FreeReady), Open(Extra, ExtraReady));
        m_collectPanel.Show(free, free.Length == 0 && extra.Length > 0 && !HasPass ? Extra.Rewards : extra, HasPass, Price(PassProduct));
    }

    static Reward[] Open(RewardTrack track, int ready) => [.. track.Rewards.Take(ready).Where(static reward => !reward.mGiven)];

    public void OnButton_CollectGet()
    {
        if (King.ShouldIgnoreButtonClick()) return;
        m_collectPanel.OnButton_Close();
        GiveOpen(Free, FreeReady, isNormal: true);
        if (HasPass) GiveOpen(Extra, ExtraReady, isNormal: false);
        King.SaveGame(uploadToCloudNOW: false);
        Refresh();
    }

    void GiveOpen(RewardTrack track, int ready, bool isNormal)
    {
        for (var i = 0; i < ready; i++)
            if (!track[i].mGiven) Give(track[i], tiles!.Shown[i].Transform, isNormal);
    }

    public void OnButton_Play() => GetInParents<RixMenu_HegemonyRoad>()!.Play(CreateRun());
    protected abstract RunKind CreateRun();

    public void OnButton_IapBuy()
    {
        if (!King.ShouldIgnoreButtonClick()) Buy(PassProduct);
    }

    /// <summary>What it brings waits in the inventory, so that nothing is lost if the game ends meanwhile.</summary>
    protected void Buy(string product) => PopupManager.Instance.Store.tryOpenIAP(() =>
    {
        if (Product(product) is not { } pack) return;
        BuyingProgress.Instance.BuyIAP(pack, VelkAnalytics.EIAPOrigin.Rix, result =>
        {
            if (!this || result != BuyingProgress.Result.Purchased) return;
            m_collectPanel.OnButton_Close();
            Refresh();
            if (m_collect.Interactable && GetInParents<UIMenu>() is { } menu && menu.IsOnTop()) menu.ButtonSelectedForJoystick = m_collect.Object;
        });
    });
}

/// <summary>One step: what all get, how much it takes, and what the pass adds.</summary>
public sealed class RixMI_SDCReward : Component
{
    public RoadRewardView m_free = null!, m_extra = null!;
    public RichLabel m_amount = null!;
    public Image m_mark = null!;
    public Color m_reached, m_ahead;

    public void Setup(Reward free, Reward extra, int needed, bool canGet, bool canGetExtra, bool hasPass)
    {
        m_amount.Text = Texts.Number(needed);
        m_mark.Color = canGet || free.mGiven ? m_reached : m_ahead;
        m_free.Show(free, canGet, isLocked: false);
        m_extra.Show(extra, canGetExtra, isLocked: !hasPass);
    }
}

/// <summary>One reward of a road: ahead, waiting, or taken. A click tells what a thing is good for.</summary>
public sealed class RoadRewardView : Component
{
    public Image m_rewardIcon = null!;
    public RichLabel m_rewarName = null!;
    public SceneObject m_tick = null!, m_lock = null!, m_stars = null!;
    public Button m_button = null!;
    public Color m_colorCollected;

    ShopManager.ShopItem? item;

    public void Show(Reward reward, bool canGet, bool isLocked)
    {
        var (sku, amount) = reward.Shown;
        item = King._Instance._ShopManager.GetItemFromName(sku);
        (m_rewardIcon.Sprite, m_rewarName.Text) = Atlas.Reward(sku, amount);
        m_rewardIcon.Color = reward.mGiven ? m_colorCollected : Color.White;
        m_tick.SetActive(reward.mGiven);
        m_lock.SetActive(isLocked && !reward.mGiven);
        m_stars.SetActive(canGet && !reward.mGiven);
        m_button.Interactable = item is not null;
    }

    public void OnButton_Info()
    {
        if (item is not null && !King.ShouldIgnoreButtonClick()) Popup_BuyItem.TellAbout(item);
    }
}

/// <summary>Lists what a click is about to bring, and what the pass would add.</summary>
public sealed class RewardCollectPanel : MenuPanel
{
    public RewardLine m_free = null!, m_extra = null!;
    public RichLabel m_extraTitle = null!, m_price = null!;
    public SceneObject m_get = null!, m_buy = null!, m_nothing = null!;

    Rows<RewardLine>? free, extra;

    public void Show(IReadOnlyList<Reward> open, IReadOnlyList<Reward> openWithPass, bool hasPass, string passPrice)
    {
        if (open.Count + openWithPass.Count == 0) return;
        (free ??= new(m_free)).Show(Sum(open), static (line, reward) => line.Show(reward.Sku, reward.Amount));
        (extra ??= new(m_extra)).Show(Sum(openWithPass), static (line, reward) => line.Show(reward.Sku, reward.Amount));
        m_nothing.SetActive(open.Count == 0);
        m_extraTitle.Text = Localization.Get(hasPass ? "RIX_MOD_TITLE06" : "RIX_MOD_TITLE08");
        m_get.SetActive(open.Count > 0 || hasPass);
        m_buy.SetActive(!hasPass && passPrice != "");
        m_price.Text = Localization.Format("RIX_MOD_BTN05", passPrice);
        m_firstButton = m_get.ActiveSelf ? m_get : m_buy;
        Open();
    }

    public void OnButton_Get() => Page.OnButton_CollectGet();
    public void OnButton_Buy() => Page.OnButton_IapBuy();
    RewardRoadPage Page => GetInParents<RewardRoadPage>()!;

    /// <summary>Coins and gems in one line each, then the things.</summary>
    static (string Sku, int Amount)[] Sum(IReadOnlyList<Reward> rewards) =>
        [.. rewards.Select(static reward => reward.Shown)
            .GroupBy(static one => one.Sku).Select(static group => (group.Key, group.Sum(static one => one.Amount)))
            .OrderBy(static one => one.Key switch { GameProgress.Coins => 0, GameProgress.Gems => 1, _ => 2 })];
}

public sealed class RewardLine : Component
{
    public Image m_icon = null!;
    public RichLabel m_text = null!;

    public void Show(string sku, int amount) => (m_icon.Sprite, m_text.Text) = Atlas.Reward(sku, amount);
}
