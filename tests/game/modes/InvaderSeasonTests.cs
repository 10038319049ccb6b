/*
 * Checks the weekly seasons of the invaders: when they change, which wins they keep, how saves are
 * read and how challenges pay. The constructor ties the device clock to the field now, so a test
 * travels in time by assigning it and then lets the manager notice through TryEnableIt,
 * CreateNewSeason or CreateNextSeason. No run is played; the tests write kills and mission steps
 * straight into the manager.
 */
using static Brinefang.SharkInvadersManager;

namespace Brinefang.Tests;

public sealed class InvaderSeasonTests : FlowTest
{
    /// <summary>
    /// A Wednesday at noon, in season 2893.
    /// </summary>
    DateTime now = new(2025, 6, 18, 12, 0, 0, DateTimeKind.Utc);

    static SharkInvadersManager Invaders => SharkInvadersManager.Instance;

    public InvaderSeasonTests()
    {
        Clock.DeviceUtc = () => now;
        Scenes.Load("MainMenu");
    }

    /// <summary>
    /// Seasons are whole weeks counted from the first Monday after the Unix epoch. The second case
    /// lies 19719 days after it, and 19719 / 7 = 2817.
    /// </summary>
    [Theory]
    [InlineData("1970-01-18T23:59:59", 1, 0)]
    [InlineData("2024-01-01T00:00:00", 2817, 7 * 24 - 1)]
    [InlineData("2025-06-18T12:00:00", 2893, 4 * 24 + 11)]
    public void Seasons_change_on_Mondays(string date, int season, int hoursLeft)
    {
        now = DateTime.SpecifyKind(DateTime.Parse(date, System.Globalization.CultureInfo.InvariantCulture), DateTimeKind.Utc);
        Invaders.TryEnableIt();
        // Half a second later a full week has only 7 * 24 - 1 whole hours left, and the first case
        // is still just inside its season.
        now = now.AddSeconds(0.5);
        Assert.Equal((season, hoursLeft, false), (Invaders.mCurrentSeasonId, (int)Invaders.GetSeasonTimeSpan().TotalHours, Invaders.IsSeasonOver()));
    }

    [Fact]
    public void The_record_ends_with_its_season_and_outlives_a_clock_that_was_ahead()
    {
        Invaders.TryEnableIt();
        Invaders.mKills.Add(new Invader(3) { mUserWins = 3, mUserLose = 1 });
        Invaders.mKills.Add(new Invader(5) { mUserLose = 2 });
        var (missions, saved) = (Invaders.Challenges.mMissions, Invaders.Save());
        // Wins less losses over both invaders: (3 - 1) + (0 - 2) = 0.
        Assert.Equal(0, Invaders.GetTotalKillsAmount());

        // Ten weeks back the record stays and gets a new end. One week later it is over: the kills
        // go, while the missions are carried on.
        now = now.AddDays(-70);
        Invaders.TryEnableIt();
        Assert.Equal((2, false), (Invaders.mKills.Count, Invaders.IsSeasonOver()));
        now = now.AddDays(7);
        Assert.True(Invaders.IsSeasonOver());
        Invaders.CreateNewSeason();
        Assert.Equal((0, missions), (Invaders.mKills.Count, Invaders.Challenges.mMissions));

        Invaders.Load(saved);
        Assert.Equal([(3, 3, 1), (5, 0, 2)], Invaders.mKills.Select(static one => (one.mDefIndex, one.mUserWins, one.mUserLose)));
    }

    [Fact]
    public void Season_of_a_clock_that_was_ahead_begins_anew_when_its_time_comes()
    {
        Invaders.TryEnableIt();
        Invaders.mKills.Add(new Invader(3) { mUserWins = 3 });
        // Two weeks back and then forward again: the second step reaches the season in which the
        // three wins were made, and they must not return.
        now = now.AddDays(-14);
        Invaders.TryEnableIt();
        for (var week = 0; week < 2; week++)
        {
            now = now.AddDays(7);
            Invaders.CreateNextSeason();
            Assert.Empty(Invaders.mKills);
        }
    }

    /// <summary>The clock was ahead when it was written, or behind.</summary>
    [Theory]
    [InlineData("""{"CurrentSeasonId":2898,"Resting":{"CurrentSeasonId":2893,"Invaders":1,"Invader[0].DefIndex":3,"Invader[0].UserWins":3}}""")]
    [InlineData("""{"CurrentSeasonId":2880,"CalledBefore":2893,"Invaders":1,"Invader[0].DefIndex":3,"Invader[0].UserWins":3}""")]
    public void Older_saves_know_one_other_season(string save)
    {
        // The clock stands in season 2893. One save is five seasons ahead and keeps 2893 under
        // Resting, the other is thirteen behind and names it in CalledBefore; either way the three
        // wins belong to 2893.
        Invaders.Load(SaveJson.TryRead(save)!);
        Invaders.TryEnableIt();
        Assert.Equal((2893, 3), (Invaders.mCurrentSeasonId, Invaders.GetTotalKillsAmount()));
    }

    [Fact]
    public void A_save_beyond_the_content_is_taken_as_far_as_it_makes_sense()
    {
        // The invader with definition 900 is dropped, the wins of the other are held at 10,000,
        // and the missions stay at three whatever number the save claims.
        Invaders.Load(SaveJson.TryRead("""
            {"CurrentSeasonId":2893,"NemesisSharkDef":900,"Missions":2000000000,"Invaders":2000000000,"Invader[0].DefIndex":900,"Invader[0].UserWins":5,"Invader[1].DefIndex":2,"Invader[1].UserWins":2000000000}
            """)!);
        Invaders.TryEnableIt();
        Assert.Equal((1, 10_000, 3), (Invaders.mKills.Count, Invaders.GetTotalKillsAmount(), Invaders.Challenges.mMissions.Length));
        Assert.NotEqual("", Invaders.Challenges.GetNemesisSharkDef().GetName());
    }

    [Fact]
    public void A_challenge_pays_once_and_is_followed_by_another_of_its_kind()
    {
        Invaders.TryEnableIt();
        var (coins, done) = (Currency.coins, Invaders.Challenges.mMissions[1]);
        Assert.False(Invaders.Challenges.ApplyChallengeRewardRix(1, null));
        done.mStep = done.mTotalSteps;
        // The first call pays and puts a new mission at step 0 in the slot, so the second is
        // refused. The variable done still holds the paid mission, from which the reward is read
        // below.
        Assert.Equal((true, false), (Invaders.Challenges.ApplyChallengeRewardRix(1, null), Invaders.Challenges.ApplyChallengeRewardRix(1, null)));
        Assert.Equal((coins + done.mCoinsToRerward, EChallenge.Nemesis, 0),
            (Currency.coins, Invaders.Challenges.mMissions[1].mChallenge, Invaders.Challenges.mMissions[1].mStep));
    }
}
