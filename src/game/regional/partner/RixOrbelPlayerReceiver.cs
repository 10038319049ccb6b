namespace Brinefang;

/// <summary>What the partner says about a name: "0" lets it pass, "1" is a fault of the partner's, anything else forbids it.</summary>
public sealed record UsernameCallbackData(string status, string reset, string nickName, string phone, string desc)
{
    public override string ToString() =>
        $"status:{status ?? "null"}, reset:{reset ?? "null"}, nick:{nickName ?? "null"}, phone:{phone ?? "null"}, desc:{desc ?? "null"}";
}

/// <summary>Hears the partner's answers, and tells them on as `RixEvents`.</summary>
public class RixOrbelPlayerReceiver : RixMonoSingleton<RixOrbelPlayerReceiver>
{
    /// <summary>The partner has taken the player's first score.</summary>
    public const string SubmitScoreKey = "SubmitScore";

    const string ServerFault = "1";

    static RixEventManager<RixEvents> Events => RixEventManager<RixEvents>.Instance;

    /// <summary>One character for the verdict, then the name.</summary>
    public void checkWordCallback(string verdict)
    {
        if (verdict == "") verdict = ServerFault;
        Events.TriggerEvent(RixEvents.UpdatePlayerUserName, new UsernameCallbackData(verdict[..1], "", verdict[1..], "", ""));
    }

    public void SubmitRankScoreCallback(string json)
    {
        if (SaveJson.TryRead(json)?.GetValueOrDefault("status") is "0") Preferences.Set(SubmitScoreKey, 1);
    }

    /// <summary>`packName` is what the code brings.</summary>
    public void GiftExchangeSucceededCallback(string packName) => Events.TriggerEvent(RixEvents.GiftExchangeSucceeded, packName);
    public void GiftExchangeFailedCallback(string error) => Events.TriggerEvent(RixEvents.GiftExchangeFailed, error);

    /// <summary>"1" for a video that failed, "2" for one seen to its end, "3" for one that was closed; "0" says nothing yet.</summary>
    public void ShowVideoADCallback(string result)
    {
        if (result != "0") Events.TriggerEvent(RixEvents.ShowVideoADEnd, result switch
        {
            "1" => new AdResult(AdResultType.Failure, "SaveMe Failed"),
            "2" => new AdResult(AdResultType.Success, "SaveMe Success"),
            "3" => new AdResult(AdResultType.Error, "SaveMe closed"),
            _ => new AdResult(AdResultType.Failure, "Defaut"),
        });
    }

    public void QuitGameCallback(string packageName) => King.quitGame();

    /// <summary>The player has left the account: the next one signs in.</summary>
    public void LogoutSuccessCallback(string message)
    {
        if (RixKidsValidate.Instance) RixKidsValidate.Instance.OnLogout();
    }
}
