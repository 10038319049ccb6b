namespace Brinefang;

/// <summary>What the partner says about a name: "0" lets it pass.</summary>
public sealed record UsernameCallbackData(string status, string reset, string nickName, string phone, string desc);

/// <summary>Hears the partner's answers, and tells them on as `RixEvents`.</summary>
[Pending("no answer is told on")]
public class RixOrbelPlayerReceiver : RixMonoSingleton<RixOrbelPlayerReceiver>
{
    public void GiftExchangeSucceededCallback(string packName) { }
    public void GiftExchangeFailedCallback(string error) { }

    /// <summary>"1" for a video that failed, "2" for one seen to its end, "3" for one that was closed.</summary>
    public void ShowVideoADCallback(string result) { }
}
