/*
 * Builds one JSON event from the caller's parameters and the current game counters, signs it with
 * MD5 and posts it. setTestString is the way in: it checks consent and address, has Event build
 * the body, and hands that to HTTPRequest. Event can also be called alone to get the signed text
 * without sending it. The channel name comes from a fixed table, with " other" for an unlisted id.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Brinefang;

/// <summary>Sends single events, signed, to the regional service. No event of this edition takes this way.</summary>
public static class VelkAnalyticsQuick
{
    /// <summary>
    /// Path begins with a slash, which is why the address loses its trailing ones before the two
    /// are joined.
    /// </summary>
    const string Path = "/v4/user_event", AppId = "com.velk.Brinefang";
    const int TimeOut = 15;   // seconds

    /// <summary>By the partner's id.</summary>
    static readonly System.Collections.Frozen.FrozenDictionary<string, string> Channels =
        System.Collections.Frozen.FrozenDictionary.ToFrozenDictionary(new Dictionary<string, string>
        {
            ["3113540031135400"] = "vivo",
            ["3113750031137500"] = "m4399",
            ["3111750031117500"] = "m360",
            ["3111420031114200"] = "taptap",
            ["3111400031114000"] = "meizu",
            ["3111450031114500"] = "wandoujia",
            ["3113790131137901"] = "huawei TV",
            ["3111460031114600"] = "UC",
            ["3111740031117400"] = "kupai",
            ["1079126415749935"] = "xiaomi",
            ["3113860031138600"] = "huawei",
            ["3111700031117000"] = "official",
            ["3111630031116300"] = "oppo",
            ["3111560031115600"] = "huluxia",
            ["3111430031114300"] = "yingyongbao",
        });

    /// <summary>All names begin with a blank.</summary>
    public static string setChanelTypeFun() => " " + Channels.GetValueOrDefault(IAPCNManager.Instance.getChannelID(), "other");

    /// <summary>
    /// Hashes the UTF-8 bytes and gives 32 lowercase hex digits: "abc" becomes
    /// 900150983cd24fb0d6963f7d28e17f72. Upper case would change the signature text.
    /// </summary>
    public static string CreateMD5(string input) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(input)));

    /// <summary>Without an address, and without the player's consent, nothing is sent.</summary>
    public static void setTestString(string productCode, string event_code, IReadOnlyDictionary<string, object?> optParams)
    {
        var address = ServerAddresses.Instance.UserEvents;
        // Consent is asked anew for each event, so a withdrawal takes effect at the next call. An
        // empty address fails the prefix test and returns quietly.
        if (!AgeGateManager.IsAdultWithAnalyticsAllowed() || !address.StartsWith("https://", StringComparison.OrdinalIgnoreCase)) return;
        HTTPRequest.PostJson(address.TrimEnd('/') + Path, Event(productCode, event_code, optParams, ServerAddresses.Instance.UserEventsSecret),
            static _ => { }, static error => VelkLogger.LogError($"上传数据 出错！ 服务器异常{error}"), TimeOut);
    }

    /// <summary>The signature covers the parameters only.</summary>
    public static string Event(string productCode, string event_code, IReadOnlyDictionary<string, object?> optParams, string secret)
    {
        // Months, days and hours are not padded: nine o'clock gives 9:00:00. The invariant culture
        // keeps the calendar and separators the same on all devices.
        var (date, time) = (Clock.Now.ToString("yyyy-M-d", CultureInfo.InvariantCulture), Clock.Now.ToString("H:mm:ss", CultureInfo.InvariantCulture));
        var shark = VelkAnalytics.ActiveShark;
        OrderedDictionary<string, object?> parameters = new()
        {
            ["header_appid"] = AppId,
            ["header_profileid"] = VessickLogin.openidStr,
            ["custom_channel"] = setChanelTypeFun(),
            ["header_serverdate"] = $"{date}T{time}Z",
        };
        // Keys are lowercased, so "Level" and "level" both become custom_level and the later one
        // wins. A caller's "channel" replaces the value set above, while names set below replace
        // the caller's.
        foreach (var (key, value) in optParams) parameters["custom_" + key.ToLowerInvariant()] = value;
        parameters["custom_appversion"] = VelkNativeBinding.GetBundleVersion();
        // A game day of 0 is sent as 1.
        parameters["custom_gameday"] = Math.Max(Counters.m_GameDay, 1);
        parameters["custom_gameloop"] = Counters.m_GameLoopCount;
        parameters["custom_gametime"] = Counters.m_KeepPlayedTime;
        parameters["custom_sessions"] = $"{Counters.m_SessionNum}";
        parameters["custom_shark"] = $"{shark}";
        parameters["custom_sharklevel"] = $"{VelkAnalytics.SharkGrowthLevel}";
        parameters["custom_sharkcount"] = $"{BrinAPI.sharksPlayerOwned}";
        // Ordinal order makes the signature independent of insertion order and culture. The secret
        // is appended after sorting, so it stays last and without a key:
        // custom_a=1&header_b=2&secret. The query runs only at the Join below, so a parameter
        // added before that would still be signed.
        var signed = parameters.OrderBy(static one => one.Key, StringComparer.Ordinal).Select(static one => $"{one.Key}={one.Value}").Append(secret);
        // The event code is normalised here, so "Shop.Open" is sent as "shop_open".
        return SaveJson.Write(new OrderedDictionary<string, object?>
        {
            ["productCode"] = productCode,
            ["event_code"] = event_code.Replace('.', '_').ToLowerInvariant(),
            ["event_params"] = parameters,
            ["event_time"] = $"{date}CST{time}",
            ["sign"] = CreateMD5(string.Join('&', signed)),
        });
    }
}
