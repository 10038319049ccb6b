namespace Brinefang;

/// <summary>A piece of the world that only devices of certain tiers keep.</summary>
public sealed class RunTimeWorldSplitter : Component
{
    public bool low = true, medium = true, high = true, ultra = true;

    public bool KeptOn(PlatformUtils.DeviceType tier) => tier switch
    {
        PlatformUtils.DeviceType.low => low,
        PlatformUtils.DeviceType.medium => medium,
        PlatformUtils.DeviceType.high => high,
        _ => ultra,
    };
}
