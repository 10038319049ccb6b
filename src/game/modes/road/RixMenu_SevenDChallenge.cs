using Reward = Brinefang.LiveEventCollectablesManager.LiveEventCollectables.Reward;

namespace Brinefang;

/// <summary>Seven days of cleaning up, from the first visit on: garbage opens rewards. What is open can still be taken afterwards.</summary>
public sealed class RixMenu_SevenDChallenge : RewardRoadPage
{
    const string SEVENDAY_CHALLENTE_TIME = "SEVENDAY_CHALLENTE_TIME", Pass = "com.kolvar.brin.qiritiaozhan";

    public RichLabel m_timeLeft = null!, m_garbage = null!;
    public SceneObject m_play = null!;

    long secondsShown = -1;

    static GGJManager CleanUp => GGJManager.Instance;

    static DateTime SEVEND_FINISH_Time => RixPlayerPrefHelper.getUserDataByKey(SEVENDAY_CHALLENTE_TIME, DateTime.MinValue);

    public static TimeSpan TimeLeft => SEVEND_FINISH_Time - ServerTimeManager.Instance.Now;
    public static bool IsOpen => TimeLeft > TimeSpan.Zero;

    /// <summary>The first question opens the seven days.</summary>
    public static bool CalCanPlaySevenDChallenge()
    {
        if (SEVEND_FINISH_Time == DateTime.MinValue) RixPlayerPrefHelper.setUserDataByKey(SEVENDAY_CHALLENTE_TIME, ServerTimeManager.Instance.Now.AddDays(7));
        return IsOpen;
    }

    static bool IsPassBought => Product(Pass)?.Goods.ShopItems.FirstOrDefault() is { } mark && King._Instance._InventoryManager.HasBoughtItem(mark.ID);

    /// <summary>Rewards that can be taken.</summary>
    public static int Waiting => !AppConfig.savingTheOceanOpen ? 0 : CleanUp.Rewards.mRewards_CN.Waiting(CleanUp.Rewards.GetRewardIndex()) +
        (IsPassBought ? CleanUp.Rewards.mIapRewards.Waiting(CleanUp.Rewards.GetIAPRewardIndex()) : 0);

    protected override RewardTrack Free => CleanUp.Rewards.mRewards_CN;
    protected override RewardTrack Extra => CleanUp.Rewards.mIapRewards;
    protected override int FreeReady => CleanUp.Rewards.GetRewardIndex();
    protected override int ExtraReady => CleanUp.Rewards.GetIAPRewardIndex();
    protected override bool HasPass => IsPassBought;
    protected override string PassProduct => IsOpen ? Pass : "";
    protected override float Progress => Math.Min((float)CleanUp.TotalGarbageCollected / Math.Max(CleanUp.Rewards.GarbageForAll, 1), 1);
    protected override int Needed(int step) => CleanUp.Rewards.GetAmountGarbageToCollectToGiveRewardRix(step);
    protected override RunKind CreateRun() => new CleanUpRun("GGJ7Days");

    protected override void Give(Reward reward, Transform from, bool isNormal) => LiveEventCollectablesManager.Instance.GiveRewardGGJ(reward, from, isNormal);

    /// <summary>Its mark stays in the inventory: there is one such week for each player.</summary>
    protected override void TakeDeliveries() { }

    public override void Refresh()
    {
        base.Refresh();
        m_play.SetActive(IsOpen);
        m_garbage.Text = CleanUp.Rewards.ProgressText;
    }

    protected override void OnUpdate()
    {
        var left = TimeLeft;
        if ((long)left.TotalSeconds == secondsShown) return;
        secondsShown = (long)left.TotalSeconds;
        m_timeLeft.Text = left > TimeSpan.Zero ? $"{left.Days}天{left.Hours}时{left.Minutes}分{left.Seconds}秒后结束" : Localization.Get("FE_EVENT_TIME_ENDED");
        if (m_play.ActiveSelf && !IsOpen) Refresh();   // nothing more is played for or sold
    }

    /// <summary>A picture of the garbage so far.</summary>
    public void ShowChallengeInfo()
    {
        if (!King.ShouldIgnoreButtonClick()) BrinAPI.showOnPopup("GUIPrefabs/Popup_Additive_SDCMessage", "RIX_MOD_TIP04", null, alwaysShowClose: true);
    }
}

/// <summary>A tube that fills with garbage, and an arrow at its height.</summary>
public sealed class Popup_Additive_SDCMessage : Component
{
    public SceneObject[] m_trashTubeParts = [];
    public UiRect m_amountArrow = null!;

    /// <summary>Of the arrow, when the tube is empty and full.</summary>
    public float m_lowest = -47, m_highest = 50;

    protected override void OnStart()
    {
        var progress = Math.Clamp(GGJManager.Instance.GetBarProgress(), 0, 1);
        m_amountArrow.AnchoredPosition = m_amountArrow.AnchoredPosition with { Y = Maths.Lerp(m_lowest, m_highest, progress) };
        for (var i = 0; i < m_trashTubeParts.Length; i++) m_trashTubeParts[i].SetActive(i <= (int)((m_trashTubeParts.Length - 1) * progress));
    }
}
