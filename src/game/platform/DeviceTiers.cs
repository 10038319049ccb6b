namespace Brinefang;

/// <summary>How much a device can be asked for. Known models stand in a list, others are judged by their cores and their memory.</summary>
public static class DeviceTiers
{
    const string Models = "devices";
    const int MemoryForMedium = 500, MemoryForHigh = 1000, MemoryToReportUltra = 1500;   // megabytes

    /// <summary>0 cores: the device doesn't say.</summary>
    static bool HasCores(DeviceProfile device, int least) => device.Cores == 0 || device.Cores >= least;

    /// <summary>A PC that is fit for the high tier is fit for everything.</summary>
    public static DeviceTier Of(DeviceProfile device) =>
        FromList(device) ?? (ByStrength(device) is var tier && tier == DeviceTier.High && device.IsPc ? DeviceTier.Ultra : tier);

    /// <summary>It has the memory of the highest tier, though it stands in no list.</summary>
    public static bool IsReportedAsUltra(DeviceProfile device) => FromList(device) is null && HasCores(device, 4) && device.MemoryMb >= MemoryToReportUltra;

    static DeviceTier ByStrength(DeviceProfile device) =>
        HasCores(device, 4) && device.MemoryMb >= MemoryForHigh ? DeviceTier.High
        : HasCores(device, 2) && device.MemoryMb >= MemoryForMedium ? DeviceTier.Medium : DeviceTier.Low;

    /// <summary>The lowest tier that names it.</summary>
    static DeviceTier? FromList(DeviceProfile device)
    {
        var (maker, model) = (device.Manufacturer.ToUpperInvariant(), device.Model.ToUpperInvariant());
        if (maker == "" || (SaveJson.TryRead(Content.Text(Models) ?? "") ?? []).GetValueOrDefault(maker) is not Dictionary<string, object?> tiers) return null;
        foreach (var tier in Enum.GetValues<DeviceTier>())
        {
            var names = tiers.GetValueOrDefault($"{tier}".ToLowerInvariant()) as List<object?> ?? [];
            if (names.Any(name => model.Equals(name as string, StringComparison.OrdinalIgnoreCase)) ||
                (maker == PlatformUtils.Amazon && tier == TierOfAmazon(model)))
                return tier;
        }
        return null;
    }

    /// <summary>Sticks are weaker than boxes.</summary>
    static DeviceTier? TierOfAmazon(string model) => model.Contains("AFTM") ? DeviceTier.Medium : model.Contains("AFT") ? DeviceTier.High : null;
}
