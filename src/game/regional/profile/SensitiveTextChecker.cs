using Velk.Server;

namespace Brinefang;

/// <summary>Has one name checked by the regional partner.</summary>
public class SensitiveTextChecker
{
    const float MostSeconds = 15;
    const string Fine = "0", Fault = "1";

    string asked = "";
    Action<Error?>? checkCallback;

    static RixEventManager<RixEvents> Events => RixEventManager<RixEvents>.Instance;

    /// <summary>Answers once. Without an error the name is fine; a partner who says nothing for too long has a fault.</summary>
    public void check(string text, Action<Error?> callback)
    {
        (asked, checkCallback) = (text, callback);
        Events.RegisterEvent(RixEvents.UpdatePlayerUserName, OnVerdict);
        IAPCNManager.Instance.EditNickName(text);
        King.Wait(MostSeconds, () =>
        {
            if (checkCallback == callback) Answer(Fault);   // else it was about an earlier name
        }, ignoreTimescale: true);
    }

    /// <summary>One about another name may be late.</summary>
    void OnVerdict(RixEvents _, object?[]? verdict)
    {
        if (verdict?[0] is UsernameCallbackData data && (data.nickName == asked || data.status == Fault)) Answer(data.status);
    }

    void Answer(string status)
    {
        if (checkCallback is not { } callback) return;
        checkCallback = null;
        Events.DeregisterEvent(RixEvents.UpdatePlayerUserName, OnVerdict);
        callback(status == Fine ? null : new Error(Localization.Get(status == Fault ? "FE_CLOUDSAVE_LOGIN_ERROR_Velk.Server.UnknownError" : "RIX_BANTXT_TIP")));
    }
}
