using System.Text.Json;

namespace Brinefang;

/// <summary>Tells the regional log server the steps of granting what was bought, once that server has said that it listens.</summary>
public static class loki_test
{
    /// <summary>Sends the message and the account that it is about, nothing else.</summary>
    public static void SendLog(string logLevel, string logClass, string logName, string logMsg)
    {
        if (SettingConfigManager.Instance is not { hasGetLogState: true, logstate: true, isLogServerOK: true }) return;
        var tag = "Android" + VelkNativeBinding.GetBundleVersion().Replace('.', '_');
        PostTool.SendPost(JsonSerializer.Serialize<string[]>([$"{logMsg}_{{{tag}}}", VessickLogin.openidStr]), isConfirm: false);
    }
}
