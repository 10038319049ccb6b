/*
 * Turns the "AdConfiguration" object of a JSON text into lists of advert locations and providers.
 * Both readers fetch their list through ListOf, then check it entry by entry, keeping the order of
 * the document. Bad entries are logged and skipped, and a missing list gives an empty result, so
 * callers needn't test for null.
 */
using System.Globalization;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>Reads where adverts can come, and which services show them, from a document. There is none in this edition.</summary>
public static class AdConfiguration
{
    const float LeastTablet = 6.5f;   // inches from corner to corner

    /// <summary>
    /// The screen's diagonal divided by its density gives inches: 1200 by 1600 at 300 dpi is 2000 /
    /// 300, about 6.7, a tablet, while at 400 dpi it is 5, a phone. Exactly 6.5 is still a phone.
    /// </summary>
    static string DeviceKind => Device.ScreenSize.Length() / Device.Profile.Dpi > LeastTablet ? "tablet" : "phone";

    /// <summary>What can't be read costs a line of the log, and the others stay.</summary>
    public static List<AdLocation> ReadLocations(string jsonData)
    {
        var locations = new List<AdLocation>();
        // An entry needs a known name and type, in any case, and a google ID for this kind of
        // device. Timeout is read only from a string: "10" gives 10, while a bare number or none
        // gives 0, not the record's default of 5.
        foreach (var data in ListOf(jsonData, "Locations"))
            if (data is Record one &&
                Enum.TryParse<AdLocationName>(one.GetValueOrDefault("Name") as string, ignoreCase: true, out var name) &&
                Enum.TryParse<AdType>(one.GetValueOrDefault("Type") as string, ignoreCase: true, out var type) &&
                one.GetValueOrDefault("IDs") is Record ids &&
                ids.GetValueOrDefault("google") is Record google && google.ContainsKey(DeviceKind))
                locations.Add(new(name, type, one.GetValueOrDefault("Reward") as string ?? "")
                {
                    Timeout = int.TryParse(one.GetValueOrDefault("Timeout") as string, NumberStyles.Integer, CultureInfo.InvariantCulture, out var seconds)
                        ? seconds : 0
                });
            else VelkLogger.LogError($"Unknown AdLocation {SaveJson.Write(data)}");
        return locations;
    }

    /// <summary>By their names, with their settings. `allowed` leaves out all others.</summary>
    public static List<(string Name, Record Settings)> ReadProviders(string jsonData, IReadOnlyCollection<string>? allowed = null)
    {
        var providers = new List<(string, Record)>();
        // With `allowed` null every well-formed provider passes; an empty collection lets none
        // through.
        foreach (var data in ListOf(jsonData, "Providers"))
            if (data is not Record one || one.GetValueOrDefault("Name") is not string name || one.GetValueOrDefault("Settings") is not Record settings)
                VelkLogger.LogError($"ADS:Cannot update providers {SaveJson.Write(data)}");
            else if (allowed?.Contains(name) == false) Log.Info($"ADS:Skipping adProvider '{name}' (It is not in the allowed list)");
            else providers.Add((name, settings));
        return providers;
    }

    static List<object?> ListOf(string jsonData, string name)
    {
        // Any missing or wrongly typed level makes the whole chain null, so one test covers them
        // all.
        if ((SaveJson.TryRead(jsonData)?.GetValueOrDefault("AdConfiguration") as Record)?.GetValueOrDefault(name) is List<object?> list) return list;
        VelkLogger.LogError($"The configuration of adverts has no {name}");
        return [];
    }
}
