namespace Brinefang;

/// <summary>Sends lines of the log to the regional server.</summary>
public static class PostTool
{
    public const string Command = "onlog";
    const int MostSeconds = 15;

    /// <summary>With `isConfirm`, the answer decides whether the log may be sent at all.</summary>
    public static void SendPost(string json, bool isConfirm)
    {
        if (ServerAddresses.OfRegional(ServerAddresses.Instance.RegionalLog) is not { } server) return;
        HTTPRequest.PostJson(server + Command, json,
            answer => Confirm(answer == "success" || SettingConfigManager.Instance.isLogServerOK), _ => Confirm(false), MostSeconds);

        void Confirm(bool works)
        {
            if (isConfirm) SettingConfigManager.Instance.isLogServerOK = works;
        }
    }
}
