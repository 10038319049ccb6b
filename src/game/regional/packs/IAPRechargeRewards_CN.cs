using System.Globalization;

namespace Brinefang;

/// <summary>
/// Prizes for what a player pays in a month: each step once, when the sum reaches it. The server tells the month's window, the
/// store the sum.
/// </summary>
public sealed class IAPRechargeRewards_CN : Asset
{
    public enum RechargeItemType { SharkType, PetType, CurrencyType, ConsumablesType, ItemType }
    public enum ActivityType { NOData, Over, Running, ComingSoon }

    /// <summary>In the order of their sums; the last one is the great prize.</summary>
    public RechargeRewardInfo[] m_iapRechargeRewardsList = [];

    public sealed class RechargeRewardInfo
    {
        public string m_rewardsID = "";

        /// <summary>A shark, a thing from the shop, "Coins" or "Gems".</summary>
        public string m_itemKey = "";
        public int m_itemCount = 1;
        public RechargeItemType m_itemType = RechargeItemType.CurrencyType;

        /// <summary>Of its 3D view: shares of the room that it has, and degrees.</summary>
        public float m_itemScale = 1;
        public Vector3 m_itemPosition, m_itemRotation;

        /// <summary>A shark that is shown as a picture.</summary>
        public bool customIcon;

        /// <summary>For who has it already.</summary>
        public string m_conversionKey = "";
        public int m_conversionCount;

        /// <summary>The sum, in yuan.</summary>
        public int m_rechargeCount;

        string ClaimedKey => field ??= UserDataKey.rechargeClaimedKey(m_rewardsID);

        static int Activity => Math.Max(Window.rechargeID, 1);

        /// <summary>
        /// The activities in which it was taken, like "202611 202612": one that comes back, as after a wrong date, doesn't pay
        /// again. Older saves hold 1, and name the activity apart.
        /// </summary>
        string Taken => RixTool.getUserDataByKey(ClaimedKey, "");

        public bool isClaimed
        {
            get
            {
                var taken = Taken.AsSpan();
                foreach (var one in taken.Split(' '))
                    if (int.TryParse(taken[one], CultureInfo.InvariantCulture, out var activity) &&
                        Activity == (activity > 1 ? activity : Math.Max(RixTool.getUserDataByKey(ActivityKey, 0), 1)))
                        return true;
                return false;
            }
        }

        public void claim() => RixTool.setUserDataByKey(ClaimedKey, $"{Taken} {Activity}".TrimStart());

        /// <summary>`none` for another prize.</summary>
        public SharkType Shark => shark ??= m_itemType == RechargeItemType.SharkType ? Enum.Parse<SharkType>(m_itemKey) : SharkType.none;
        SharkType? shark;

        /// <summary>Null for sharks and currency.</summary>
        public ShopManager.ShopItem? Item =>
            m_itemType is RechargeItemType.SharkType or RechargeItemType.CurrencyType ? null : King._Instance._ShopManager.GetItemFromName(m_itemKey);

        public (Sprite? Picture, string Name) Prize => m_itemType switch
        {
            RechargeItemType.SharkType => (Atlas.GetSharkMuseum(Shark), King._Instance._SharkStats.GetStats(Shark).LocalisedName),
            RechargeItemType.CurrencyType => CurrencyOf(m_itemKey, m_itemCount),
            _ => (Atlas.GetShopItem(m_itemKey), $"{Item!.LocalisedName}{(m_itemCount > 1 ? $" X{m_itemCount}" : "")}"),
        };

        public static (Sprite? Picture, string Name) CurrencyOf(string key, int count) => key == GameProgress.Gems
            ? (RixSprite.Instance.gem(count), $"{count} {Localization.Get("FE_POPUP_IAP_GEMS")}")
            : (RixSprite.Instance.coin(count), $"{count} {Localization.Get("FE_POPUP_IAP_COINS")}");
    }

    const string ActivityKey = "rix.recharge.ID";
    const string UiDate = "yyyy/M/d/H", PartnerDate = "yyyy-MM-dd";

    static RixManager Window => RixManager.Instance;
    static IAPRechargeRewards_CN Authored => RixApp.Instance.rixIAPRechargeReward;

    public static IReadOnlyList<RechargeRewardInfo> Steps => Authored.m_iapRechargeRewardsList;
    public static bool enableRecharge => getRechargeActivityType(out _) == ActivityType.Running;
    public static bool needUpdate => Window.rechargeMinVersion != "";

    /// <summary>The days on which recharging counts, like "2026-12-24".</summary>
    public static string GetStartTime() => Local(Window.rechargeStartTime, PartnerDate);
    public static string GetEndTime() => Local(Window.rechargeEndTime, PartnerDate);
    public static string localDateTimeEndUI => Local(Window.rechargeEndTime, UiDate);
    public static string localDateTimeCloseUI => Local(Window.rechargeCloseTime, UiDate);

    static string Local(long seconds, string format) =>
        TimeZoneInfo.ConvertTimeFromUtc(DateTime.UnixEpoch.AddSeconds(seconds), Clock.Zone).ToString(format, CultureInfo.InvariantCulture);

    /// <summary>Until purchases don't count any more, then until the prizes are gone.</summary>
    public static long SecondsLeft => Math.Max((canCumulate(Now) ? Window.rechargeEndTime : Window.rechargeCloseTime) - Now, 0);

    public static bool canCumulate(long purchaseTime) => purchaseTime >= Window.rechargeStartTime && purchaseTime < Window.rechargeEndTime;

    /// <summary>Coins and gems always do, packs as they say.</summary>
    public static bool Counts(string productIdentifier) =>
        InAppPurchase.Instance.GetByProductId(productIdentifier) is not NamedStoreProduct { NeedCountTowardsRecharge: false };

    static long Now => DateTimeUlti.GetTimeStamp(ServerTimeManager.Instance.Now);

    public static ActivityType getRechargeActivityType(out long secondsToStart)
    {
        secondsToStart = 0;
        if (!ServerTimeManager.Instance.isReady || Window.rechargeStartTime <= 0) return ActivityType.NOData;
        if (Now < Window.rechargeStartTime)
        {
            secondsToStart = Window.rechargeStartTime - Now;
            return ActivityType.ComingSoon;
        }
        return Window.rechargeCloseTime <= 0 ? ActivityType.NOData : Window.rechargeCloseTime < Now ? ActivityType.Over : ActivityType.Running;
    }

    /// <summary>Null while it runs.</summary>
    public static string? WhyNot() => getRechargeActivityType(out var seconds) switch
    {
        ActivityType.Over => Localization.Get("FE_RECHARGE_BTN_TIP02"),
        ActivityType.ComingSoon => Localization.Format("FE_RECHARGE_BTN_TIP01", (int)Math.Ceiling(TimeSpan.FromSeconds(seconds).TotalDays)),
        ActivityType.NOData => Localization.Get("FE_RECHARGE_BTN_TIP00"),
        _ => null,
    };

    /// <summary>The shark is the prize of the last step, and not owned yet.</summary>
    public static bool isLocked(SharkType shark) =>
        shark != SharkType.none && Steps is [.., var last] && last.Shark == shark && King._Instance._SharkStats.GetStats(shark).m_progress.playLocked;
}
