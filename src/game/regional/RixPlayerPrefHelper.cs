using System.Globalization;

namespace Brinefang;

/// <summary>Times among the preferences of the device, as seconds since 1970; -1 for none.</summary>
public static class RixPlayerPrefHelper
{
    public static DateTime getUserDataByKey(string key, DateTime otherwise) =>
        long.TryParse(Preferences.GetText(key, $"{Preferences.GetInt(key, -1)}"), CultureInfo.InvariantCulture, out var seconds) && seconds != -1
            ? DateTimeUlti.GetDateTime(seconds) : otherwise;

    /// <summary>As a text: numbers end in 2038.</summary>
    public static void setUserDataByKey(string key, DateTime value) => Preferences.Set(key, $"{DateTimeUlti.GetTimeStamp(value)}");
}
