namespace Brinefang;

/// <summary>Belongs to some platforms only: elsewhere its object is switched off whenever somebody switches it on.</summary>
public sealed class PlatformExclusive : Component
{
    public PlatformUtils.PlatformFlags platformFlags = new();

    protected override void OnEnable() => DisableIfRequired();

    public void DisableIfRequired()
    {
        if (!PlatformUtils.Instance.FlagsMatchCurrentPlatform(platformFlags)) Object.SetActive(false);
    }
}

/// <summary>Something that weaker devices do without.</summary>
public sealed class DeviceTypeExclusive : Component
{
    public PlatformUtils.DeviceType m_minDeviceType;

    protected override void OnEnable() => DisableIfRequired();

    public void DisableIfRequired()
    {
        if (PlatformUtils.Instance.m_deviceType < m_minDeviceType) Object.SetActive(false);
    }
}
