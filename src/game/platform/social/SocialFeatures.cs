namespace Brinefang;

[Pending("no scores or achievements are posted")]
public class SocialFeatures
{
    /// <summary>Always calls back, on a later frame.</summary>
    public static void Auth_InBootTime(Action<bool> callback) => SocialPlatform.InstanceForFeatures.Login(callback, silent: false);
    public static void Leaderboard_UpdateScore(int score) { }
    public static void Achievements_SetAsCompleted(string achievementId) { }
    public static void Achievements_FlushAll() { }
    public static void Achievements_OpenWindow() { }
}
