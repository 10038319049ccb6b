using System.Text.Json;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>
/// Orders for the server of the maker's accounts: who has signed in, and codes to exchange for packs. This edition names no such
/// server, so nothing is sent.
/// </summary>
public static partial class AccountOrders
{
    enum OrderType { Login = 2, Redeem = 5 }

    /// <summary>The preference with the codes of the last half hour, and when each was used.</summary>
    const string redeemCodeUseedKeyData = "redeemCodeUseedKeyData";
    const double SecondsRemembered = 1800;
    const int LastGoodCode = 299, MostSeconds = 50;

    /// <summary>Tells this start from others.</summary>
    [PerSession] static partial string? macStr { get; set; }

    /// <summary>After each sign-in.</summary>
    public static void SendPostToLoginServer() => Send(OrderType.Login, "", static answer => VelkLogger.LogInfo(IsGood(answer) ? "登录成功" : "登录出错"));

    /// <summary>The answer comes like that of the partner: as an event with the pack, or with what went wrong.</summary>
    public static void getRedeemCodeInfoServer(string code)
    {
        if (UsedCodes().ContainsKey(code)) failedFun("RedeemCode used");
        else Send(OrderType.Redeem, code, answer => TakePack(code, answer));
    }

    static void Send(OrderType type, string password, Action<Record> callback)
    {
        if (ServerAddresses.Instance.Accounts is "" || ServerAddresses.OfRegional(ServerAddresses.Instance.Accounts) is not { } server) return;
        var order = new Record
        {
            ["OrderType"] = (int)type,
            ["Token"] = $"{RixPVPManager.Instance.UserID}_brin",
            ["PassWord"] = password,
            ["MacSting"] = macStr ??= $"{Guid.NewGuid()}",
            ["coin"] = 0,
            ["gem"] = 0,
            ["GameData"] = null,
            ["lastLoginTime"] = 0,
            ["userName"] = "",
            ["verNum"] = 1,
        };
        HTTPRequest.PostJson(server, SaveJson.Write(order), text => callback(SaveJson.TryRead(text) ?? []),
            static error => VelkLogger.LogInfo($"发送post请求失败{error}"), MostSeconds);
    }

    static bool IsGood(Record answer) => answer.GetValueOrDefault("recode") is long and <= LastGoodCode;

    internal static void TakePack(string code, Record answer)
    {
        var request = answer.GetValueOrDefault("request") as string ?? "";
        if (!IsGood(answer) || SaveJson.TryRead(request)?.GetValueOrDefault("brinGiftPackName") is not string { Length: > 0 } pack)
        {
            failedFun(request);
            return;
        }
        var used = UsedCodes();
        used[code] = Clock.Now;
        Preferences.Set(redeemCodeUseedKeyData, JsonSerializer.Serialize(used));
        RixOrbelPlayerReceiver.Instance.GiftExchangeSucceededCallback(pack);
    }

    static void failedFun(string request) => RixOrbelPlayerReceiver.Instance.GiftExchangeFailedCallback(request switch
    {
        "RedeemCode non-existent" or "RedeemCode use failed" => "兑换码不存在",
        "RedeemCode used" => "兑换码已被使用",
        _ => Localization.Get("RIX_REDEEM_ERROR_CODE"),
    });

    static Dictionary<string, DateTime> UsedCodes()
    {
        try
        {
            var used = JsonSerializer.Deserialize<Dictionary<string, DateTime>>(
                Preferences.GetText(redeemCodeUseedKeyData) is { Length: > 0 } text ? text : "{}") ?? [];
            return used.Where(static one => Math.Abs((Clock.Now - one.Value).TotalSeconds) < SecondsRemembered).ToDictionary();
        }
        catch (JsonException) { return []; }
    }

    /// <summary>A code that a server without an address would take, and the same one again.</summary>
    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>
    {
        ["show Exchange"] = static () =>
        {
            const string code = "BRINEFANG";
            GiftCodes.Instance.Expect(code);
            if (UsedCodes().ContainsKey(code)) getRedeemCodeInfoServer(code);
            else TakePack(code, new() { ["recode"] = 200L, ["request"] = """{"brinGiftPackName":"oldStarter"}""" });
        },
    };
}
