using System.Collections;

namespace Brinefang;

/// <summary>Scores and achievements on their way to where players have their friends. What isn't taken there waits in the save.</summary>
public partial class SocialFeatures
{
    const char Delimiter = '-';
    const float SecondsUntilWindow = 3, SecondsUntilNextFlush = 5, SecondsUntilNextLook = 1;

    [PerSession] public static partial ref int m_bestScore { get; }

    /// <summary>The last one that was refused; 0 for none.</summary>
    [PerSession] public static partial ref int m_unpostedScore { get; }

    static readonly PerSession<List<string>> m_achievementsArray = new(static () => []);
    [PerSession] static partial bool mFlushTaskRunning { get; set; }
    [PerSession] static partial bool mFlushTaskHasQueue { get; set; }

    static List<string> Unposted => m_achievementsArray.Value;
    static SocialPlatform Platform => SocialPlatform.InstanceForFeatures;

    /// <summary>Google's players are asked once. Who has said no is left in peace, who has signed in before is signed in silently.</summary>
    internal const string WasAsked = "PROMPTED_FTE_GPG_SIGN_IN", WasSignedIn = "GOOGLE_PLUS_SIGNED_IN";

    /// <summary>Always calls back. After an answer, what has waited is offered again.</summary>
    public static void Auth_InBootTime(Action<bool> callback)
    {
        var isGoogle = Platform.mSocialPlatform == SocialPlatform.ESocialPlatform.GooglePlay;
        var silent = isGoogle && Preferences.GetInt(WasSignedIn) == 1;
        if (AgeGateManager.IsUserAChild(AgeGateManager.EngineName.StoreFeature, Service) ||
            (isGoogle && !silent && !Platform.IsLogged && Preferences.GetInt(WasAsked) == 1))
            callback(false);
        else if (Platform.IsLogged) callback(true);
        else Platform.Login(success =>
        {
            if (isGoogle)
            {
                Preferences.Set(WasAsked, 1);
                Preferences.Save();
            }
            callback(success);
            if (m_unpostedScore > 0) Leaderboard_UpdateScore(m_unpostedScore);
            Achievements_FlushAll();
        }, silent);
    }

    static AgeGateManager.EngineParam Service => Platform.mSocialPlatform switch
    {
        SocialPlatform.ESocialPlatform.GooglePlay => AgeGateManager.EngineParam.Google,
        SocialPlatform.ESocialPlatform.AmazonCircle => AgeGateManager.EngineParam.Amazon,
        SocialPlatform.ESocialPlatform.AppleGameCenter => AgeGateManager.EngineParam.Apple,
        _ => AgeGateManager.EngineParam.None,
    };

    public static void Leaderboard_OpenWindow()
    {
        if (Device.Reachable) OpenWindow(static () => Show(Platform.ShowLeaderboard));
        else PopupManager.Instance.Messages.OpenShowMessage("", Localization.Get("MGS_ERROR_NO_INTERNET"));
    }

    public static void Leaderboard_UpdateScore(int score)
    {
        m_bestScore = Math.Max(m_bestScore, score);
        Platform.PostScore(score, taken => m_unpostedScore = taken ? 0 : score);
    }

    public static void Achievements_SetAsCompleted(string achievementId)
    {
        if (!Unposted.Contains(achievementId)) Unposted.Add(achievementId);
    }

    /// <summary>One runs and one waits; who comes then is called back at once.</summary>
    public static void Achievements_FlushAll(Action? callback = null)
    {
        if (Unposted.Count == 0 || mFlushTaskHasQueue) callback?.Invoke();
        else King._Instance.Run(Flush(callback));
    }

    /// <summary>From the last one to the first: what comes meanwhile waits for the next time. It costs little where all are refused.</summary>
    static IEnumerator Flush(Action? callback)
    {
        while (mFlushTaskRunning)
        {
            mFlushTaskHasQueue = true;
            yield return Wait.RealSeconds(SecondsUntilNextFlush);
        }
        (mFlushTaskRunning, mFlushTaskHasQueue) = (true, false);
        bool? answer = null;
        Action<bool> hear = taken => answer = taken;
        for (var i = Unposted.Count - 1; i >= 0; i--)
        {
            if (i >= Unposted.Count) continue;   // another save was loaded
            var id = Unposted[i];
            answer = null;
            Platform.PostAchievement(id, hear);
            while (answer is null) yield return Wait.RealSeconds(SecondsUntilNextLook);
            if (answer == true) Unposted.Remove(id);
        }
        mFlushTaskRunning = false;
        callback?.Invoke();
    }

    public static void Achievements_OpenWindow() => OpenWindow(static () => RefreshAchievementsCompleted(static () => Show(Platform.ShowAchievements)));

    /// <summary>For who is signed in, now or after being asked.</summary>
    static void OpenWindow(Action open)
    {
        GUIRoot.Instance.SetSpinner(true);
        if (Platform.IsLogged) open();
        else Platform.Login(success =>
        {
            if (success) open();
            else GUIRoot.Instance.SetSpinner(false);
        }, silent: false);
    }

    static void Show(Action window)
    {
        window();
        King.Wait(SecondsUntilWindow, static () => GUIRoot.Instance.SetSpinner(false), ignoreTimescale: true);
    }

    /// <summary>Offers again what the player has done and the platform lacks.</summary>
    static void RefreshAchievementsCompleted(Action callback) => Platform.ObtainAchievementsStatus(known =>
    {
        if (known is { Count: > 0 })
            foreach (var mission in MissionAchievementsManager.WithAchievements.SelectMany(King._Instance._MissionAchievementsManager.MissionsOf))
                if (mission.Status == MissionStatus.eCompleted && !known.GetValueOrDefault(mission.GetAchievementID))
                    Achievements_SetAsCompleted(mission.GetAchievementID);
        if (known is { Count: > 0 }) Achievements_FlushAll(callback);
        else callback();
    });

    public static string GetUnpostedAchievements() => string.Join(Delimiter, Unposted);

    /// <summary>An empty text changes nothing.</summary>
    public static void SetUnpostedAchievements(string text)
    {
        if (text != "") m_achievementsArray.Value = [.. text.Split(Delimiter).Select(OldAchievementIds.Renew)];
    }
}
