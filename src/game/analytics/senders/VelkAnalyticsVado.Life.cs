/*
 * Builds the session, loading, localisation, miscellaneous and device events, and hands them to
 * SendEvent as a name with key/value pairs. What the caller knows arrives as arguments; the rest
 * is read from shared state such as Currency, Device.Profile and PlatformUtils at the moment of
 * the call. The methods keep nothing between calls and don't depend on one another, so they can be
 * called in any order.
 */
using System.Globalization;

namespace Brinefang;

/// <summary>Events of the program and its device.</summary>
public sealed partial class VelkAnalyticsVado
{
    /// <summary>
    /// The day counts arrive as text and leave as text, while the balances, FriendBonus and friends
    /// stay numbers. The balances are those at the time of the call, not at the start of the
    /// session.
    /// </summary>
    public override void ReportRetentionCounters(string spenderType, string gameDay, string realDay, string daysInARow, string shark, string sharkProgression,
        int FriendBonus, bool loggedInFacebook, int facebookFriends) => SendEvent("Retention.SessionStart", new()
        {
            ["GameDay"] = gameDay,
            ["SharkProgression"] = sharkProgression,
            ["DayInARow"] = daysInARow,
            ["RealDay"] = realDay,
            ["Shark"] = shark,
            ["SpenderType"] = spenderType,
            ["GemsBalance"] = Currency.gems,
            ["CoinsBalance"] = Currency.coins,
            ["FriendBonus"] = FriendBonus,
            ["Facebook"] = loggedInFacebook,
            ["Friends"] = facebookFriends,
            ["DeviceType"] = $"{PlatformUtils.Instance.ReportedDeviceType}",
        });

    public override void ReportLoadingTimes(string action, float time) => SendEvent("game.loadingTimes", new()
    {
        ["action"] = action,
        ["time"] = time,
        ["osVersion"] = Device.Profile.OsText,
        ["hardware"] = Device.Profile.Model,
        ["gameversion"] = VelkNativeBinding.GetBundleVersion(),
    });

    public override void ReportMiscInfo(string key, string value) => SendEvent("General.MiscInfo", new() { ["key"] = key, ["value"] = value });
    public override void ReportGameLocalization(string userCountry) => SendEvent("game.localization", new() { ["userCountry"] = userCountry });

    /// <summary>What a desktop doesn't tell is 0.</summary>
    public override void ReportDeviceInfo()
    {
        // Both are read once, so width, height and ratio describe the same screen. 1920 by 1080
        // gives "1.78"; the invariant culture keeps the decimal point where the local one would
        // write a comma.
        var (device, screen) = (Device.Profile, Device.ScreenSize);
        SendEvent("Tech.DeviceInfo", new()
        {
            ["platform"] = "Android",
            ["store"] = $"{PlatformUtils.Instance.CurrentPlatform}",
            ["device_name"] = device.Model,
            ["manufacturer"] = device.Manufacturer,
            ["model"] = device.Model,
            ["os_version"] = device.OsText,
            ["width"] = (int)screen.X,
            ["height"] = (int)screen.Y,
            ["aspect_ratio"] = (screen.X / screen.Y).ToString("0.00", CultureInfo.InvariantCulture),
            ["free_ram"] = 0,
            ["total_ram"] = device.MemoryMb,
            ["total_vram"] = 0,
            ["cpu_cores"] = device.Cores,
            ["cpu_frequency"] = 0,
            ["has_safezone"] = PlatformUtils.HasMargins,
            ["is_tv"] = PlatformUtils.Instance.IsConsole,
            ["evo_device_type"] = $"{PlatformUtils.Instance.ReportedDeviceType}",
        });
    }
}
