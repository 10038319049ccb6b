/*
 * Names the popups that PopupManager can be asked for. A caller passes the name together with the
 * component it expects, as IAP goes with Popup_IAP_Store and MessagePopup with Popup_Message, so
 * the two have to match. Values count up from Options = 0 in the order written, and a name put in
 * the middle shifts those after it.
 */
namespace Brinefang;

public partial class PopupManager
{
    public enum EPopupType
    {
        Options, Pause, DailyReward, ResultsScreen, MissionsView, MessagePopup, LanguageSelection, LegalText, AgeGate,
        AgeGate_Confirm, AgeGate_GDPR, ShowControlsOrCalibration, CloudSaveLogin, CloudSaveOrLocalSave,
        CloudSavePlatformSelection, LiveEventInfo, LiveEventLeaderboard, LiveEventReward, IAP, IAP_TopUp,
        IAP_InProgress, NewsInterstitial, NewsPromotion, NewsOffer, SharkInfo, SharkInfo_Screen, SharkDiscountInfo,
        GameInterstitial_RateUs, GameInterstitial_EnableCloudSave, GameInterstitial_SpecialSharkUnlocked, BuyItem,
        DiscoveryPack, AdsFreeOffer, GrowthWeekendInterstitial, BuySharkUpgrades, Options_More_Settings,
        Options_Support, SharkInvadersChallengesInfo, SharkInvadersSeasonReward, SharkInvadersSeasonOver,
        SharkInvadersConfig, AdsTargeted, BattlePassRewards, GGJamRewards, GGJ_Info, IncomingReward, BuyBattlePass,
        BattlePassInfo, IAP_Store_Screen, IAP_Store_Window, Accessory_Set, GameRunRecovery, DailyReward_Screen,
        GGJamRewards_2023, GGJ_2023_Tips, SharkEvolve, DebugAskUserToLogin, SummerCelebration, DoubleEleven, TrophyRoad, Help, Ticket,
    }
}
