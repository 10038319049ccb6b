/*
 * Holds the dates and counters of the player's past for a session, shared by whoever reads or
 * changes them through BizLogic.Past.
 */
namespace Brinefang;

public static partial class GameProgress
{
    public static partial class BizLogic
    {
        /// <summary>Dates and counters that only the save and later screens use.</summary>
        public sealed class History
        {
            /// <summary>
            /// Only m_lastSaved starts at the present; the others start at DateTime.MinValue, so
            /// spans measured from them are huge until they are set.
            /// </summary>
            public DateTime m_lastSaved = Clock.Now, m_lastPlayed, m_firstGame, m_lastIAPDone, m_dailyRewardLastCollected;
            public int DailyRewardCounter, DailyRewardTotalConsecutiveDays, m_evolveScreenVisits, m_facebookLikePrompts;
            public int m_twitterFollowPrompts, m_numHighscoreAchieved, m_storeVisits, m_adsStartedCount;
            public int m_adsSessionsWithAnyAdShownCount, m_lastGameRunRecovered;
            public bool ControlsGGJShown, m_hasEverUnlockedRirevLab, SpecialSharkLabAlert, mCloudSaveBonusRewarded;
        }

        static readonly PerSession<History> history = new(static () => new());
        /// <summary>
        /// Hands out the session's one object, so Counters can write m_lastIAPDone straight into
        /// it.
        /// </summary>
        public static History Past => history.Value;
    }
}
