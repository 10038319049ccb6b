namespace Brinefang;

[Pending("no account is connected")]
public class SocialFeatures
{
    /// <summary>Always calls back, on a later frame.</summary>
    public static void Auth_InBootTime(Action<bool> callback) => MainThread.Post(() => callback(false));
    public static void Leaderboard_UpdateScore(int score) { }
    public static void Achievements_SetAsCompleted(string achievementId) { }
    public static void Achievements_FlushAll() { }
    public static void Achievements_OpenWindow() { }
}
