using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>Takes lines of the log, as far as the settings want any.</summary>
public sealed class LogServer : ServerSubject
{
    public bool WantsLogs;

    public override IEnumerable<ServerCommand> Commands =>
    [
        new(HttpVerb.Get, SettingConfigManager.SETTING_CONFIG,
            _ => new Record { [SettingConfigManager.Product] = new Record { ["logstate"] = WantsLogs ? "1" : "0" } }),
        new(HttpVerb.Post, PostTool.Command, static _ => "success"),
    ];
}
