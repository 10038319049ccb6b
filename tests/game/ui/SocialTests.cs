namespace Brinefang.Tests;

public sealed class SocialTests : FlowTest
{
    /// <summary>Takes nothing before it is open, and never the achievement called "Odd".</summary>
    sealed class Friends : SocialPlatform
    {
        public bool open;
        public int score;

        public override void Login(Action<bool> callback, bool silent) => callback(open);
        public override void PostAchievement(string achievementId, Action<bool> callback) => callback(open && achievementId != "Odd");

        public override void PostScore(int points, Action<bool> callback)
        {
            if (open) score = points;
            callback(open);
        }
    }

    [Fact]
    public void What_the_platform_refuses_waits_in_the_save_for_the_next_sign_in()
    {
        Boot();
        var friends = new Friends();
        SocialPlatform.InstanceForFeatures = friends;
        // Names are joined by hyphens, and two of them are kept under another name. The empty list
        // after it erases nothing, and completing "Odd" again doesn't list it twice.
        SocialFeatures.SetUnpostedAchievements("MS_Survival1-Odd-MS_CrabClearance");
        SocialFeatures.SetUnpostedAchievements("");
        SocialFeatures.Achievements_SetAsCompleted("Odd");
        SocialFeatures.Leaderboard_UpdateScore(700);
        var called = 0;
        SocialFeatures.Achievements_FlushAll(() => called++);
        Step(2);
        King.SaveGame(false);
        Step(15);
        var saved = King._PersistenceManager.rixPersistenceData;
        Assert.Equal((1, "MS_SURVIVAL_1_NAME-Odd-MS_CRAB_CEARANCE_NAME", 700),
            (called, SocialFeatures.GetUnpostedAchievements(), SocialFeatures.m_unpostedScore));
        Assert.Equal(SocialFeatures.GetUnpostedAchievements(), saved["VelkSocial.unpostedAchievements"]);

        // From here on just "Odd" is refused, so it alone keeps waiting.
        friends.open = true;
        SocialFeatures.Auth_InBootTime(static _ => { });
        Step(2);
        Assert.Equal(("Odd", 700, 0), (SocialFeatures.GetUnpostedAchievements(), friends.score, SocialFeatures.m_unpostedScore));
    }
}
