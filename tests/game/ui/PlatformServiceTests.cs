/*
 * Exercises sign-in, leaderboards, the tracking question, stored tokens and the screen plug by
 * putting fakes in place of the device's services or calling the native receivers directly.
 * PlayGames keeps a sign-in open until the test calls Answer, which lets a test act while others
 * wait. Google wraps that fake and installs it for SocialFeatures, so it has to run before any of
 * those calls. The constructor boots the game for each test.
 */
namespace Brinefang.Tests;

/// <summary>Services of other devices, which nothing on a desktop leads to.</summary>
public sealed class PlatformServiceTests : FlowTest
{
    sealed class PlayGames : IPlayGames
    {
        public readonly List<string> asked = [];
        /// <summary>
        /// Holds one callback only, so a second Authenticate before the answer would replace the
        /// first. Answer needs an Authenticate before it.
        /// </summary>
        Action<bool>? waiting;

        public bool IsAuthenticated { get; private set; }
        public string UserId => "g1";
        public string UserName => "Anna";
        public string? ServerAuthCode { get; private set; }

        public void Authenticate(bool silent, Action<bool> callback)
        {
            asked.Add(silent ? "silently" : "openly");
            waiting = callback;
        }

        public void Answer(bool success)
        {
            // Set before the callback runs, so that whoever is called already finds the new state.
            IsAuthenticated = success;
            waiting!(success);
        }

        public void SignOut() => IsAuthenticated = false;
        public void RequestServerAuthCode() => ServerAuthCode = "code";
        public void ReportScore(int score, string leaderboard, Action<bool> callback) => callback(true);
        public void ReportProgress(string achievement, double percent, Action<bool> callback) => callback(true);
        /// <summary>
        /// One identifier is in the map given by Google and one isn't, to show what becomes of
        /// achievements the game doesn't know.
        /// </summary>
        public void LoadAchievements(Action<IReadOnlyDictionary<string, bool>?> callback) =>
            callback(new Dictionary<string, bool> { ["id1"] = true, ["unknown"] = true });
        public void ShowLeaderboard(string leaderboard) => asked.Add(leaderboard);
        public void ShowAchievements() { }
    }

    readonly PlayGames playGames = new();

    public PlatformServiceTests() => Boot();

    SocialPlatform Google() =>
        SocialPlatform.InstanceForFeatures = new SocialPlatform_Google(playGames,
            new Dictionary<string, string> { ["MS_A"] = "id1", ["MS_B"] = "id2" }, "scores");

    [Fact]
    public void Two_who_sign_in_at_once_share_the_answer_and_get_credentials()
    {
        var heard = "";
        var google = Google();
        google.Login(success => heard += $"1{success} ", silent: false);
        // Asks silently while the open sign-in is still pending. It joins that one, which is why
        // "openly" is the only request noted.
        google.GetCredentials((_, who) => heard += $"{who?.socialID} {who?.accessToken} {who?.expiry}", silent: true);
        playGames.Answer(true);
        Step(2);
        Assert.Equal(("1True g1 code 900", "openly"), (heard, string.Join(' ', playGames.asked)));
        // MS_C has no identifier in the map, so the answer is false although the fake accepts
        // every report.
        google.PostAchievement("MS_C", known => Assert.False(known));
        // The identifier id1 is turned back into MS_A, and the unknown one is dropped.
        google.ObtainAchievementsStatus(static status => Assert.Equal(["MS_A"], status!.Keys));
    }

    [Theory]
    [InlineData(0, 0, "openly")]
    [InlineData(1, 0, "")]   // has said no
    [InlineData(1, 1, "silently")]
    public void Play_Games_is_offered_once(int wasAsked, int wasSignedIn, string expected)
    {
        Preferences.Set(SocialFeatures.WasAsked, wasAsked);
        Preferences.Set(SocialFeatures.WasSignedIn, wasSignedIn);
        Google();
        var answer = "";
        SocialFeatures.Auth_InBootTime(success => answer = $"{success}");
        // In the refused case nobody has called Authenticate, so there is no callback to answer.
        // The player's callback must still hear False.
        if (expected != "") playGames.Answer(false);
        Assert.Equal(("False", expected, 1), (answer, string.Join(' ', playGames.asked), Preferences.GetInt(SocialFeatures.WasAsked)));
    }

    [Fact]
    public void Scores_open_for_who_signs_in_and_the_spinner_goes_in_a_paused_game_too()
    {
        Google();
        Device.Reachable = false;
        SocialFeatures.Leaderboard_OpenWindow();
        Assert.False(GUIRoot.Instance.IsSpinnerEnabled());   // a message says why

        Device.Reachable = true;
        SocialFeatures.Leaderboard_OpenWindow();
        playGames.Answer(true);
        // Game time stands still from here, so the spinner can only go if its end doesn't depend
        // on scaled time.
        Clock.Scale = 0;
        Assert.Equal("openly scores", string.Join(' ', playGames.asked));
        Assert.True(GUIRoot.Instance.IsSpinnerEnabled());
        StepUntil(static () => !GUIRoot.Instance.IsSpinnerEnabled());
    }

    /// <summary>
    /// Answers at once with a refusal and counts the questions. After the first, the permission no
    /// longer passes as never requested.
    /// </summary>
    sealed class Asking : AppTrackingTransparency
    {
        public int asked;
        public override bool PermissionNeverRequested => asked == 0;

        public override void RequestAuthorization(Action<AppTrackingTransparencyStatus> finished)
        {
            asked++;
            finished(AppTrackingTransparencyStatus.Denied);
        }
    }

    /// <summary>
    /// Both calls must go on in each case, whether or not the question is put. It comes only after
    /// the age gate and with marketing accepted, and then once for the two calls.
    /// </summary>
    [Theory]
    [InlineData(AppTrackingTransparencyManager.EZone.AfterAgeGate, true, 1)]
    [InlineData(AppTrackingTransparencyManager.EZone.AfterAgeGate, false, 0)]
    [InlineData(AppTrackingTransparencyManager.EZone.AfterVideoAd, true, 0)]
    public void Who_waits_for_the_question_about_tracking_always_goes_on(AppTrackingTransparencyManager.EZone zone, bool likesOffers, int asked)
    {
        var (system, called) = (new Asking(), 0);
        AgeGateManager.Instance.MarketingTickState = likesOffers;
        AppTrackingTransparencyManager.Instance.att = system;
        AppTrackingTransparencyManager.Instance.CheckForAdsTracking(zone, null, () => called++);
        AppTrackingTransparencyManager.Instance.CheckForAdsTracking(zone, null, () => called++);
        Assert.Equal((2, asked), (called, system.asked));
    }

    [Fact]
    public void Tokens_of_the_publisher_are_kept_apart_and_protected()
    {
        var file = Path.Combine(Device.DataDirectory, "protected.json");
        // Opened before the token is saved, so that the file read below is the one it goes to.
        ProtectedTexts.Open(file);
        var toolkit = TrevmobileToolkit.Instance;
        toolkit.trevmobileAccessToken_save(TrevmobileToolkit.TrevservicesEnvironment.UAT, "secret-token");
        // The token saved for UAT must not show up under environment 0, which gives an empty text.
        Assert.Equal(("", "secret-token"), (toolkit.trevmobileAccessToken_get(0),
            toolkit.trevmobileAccessToken_get(TrevmobileToolkit.TrevservicesEnvironment.UAT)));
        Assert.DoesNotContain("secret-token", File.ReadAllText(file));
        // A new toolkit object has to arrive at the same device identifier.
        Assert.Equal(toolkit.trevaneDeviceUniqueId(), new TrevmobileToolkit().trevaneDeviceUniqueId());
        // Runs the routine by hand, one frame for each of its steps, until it ends and the time is
        // known.
        for (var waiting = toolkit.network_countryAndTime_init(); waiting.MoveNext();) Step();
        Assert.True(toolkit.network_time > 0);
    }

    [Fact]
    public void A_run_waits_when_the_screen_is_unplugged()
    {
        ChooseEmptySea();
        PlayARun();
        Step(5);
        VelkNativeReceiver.OnHdmiPlug("1");
        // Neither "1" nor a text that means nothing here may pause the run. Only "0" does.
        VelkNativeReceiver.OnHdmiPlug("?");
        Step(3);
        Assert.False(App.paused);
        VelkNativeReceiver.OnHdmiPlug("0");
        StepUntil(static () => App.paused);
    }
}
