namespace Brinefang;

/// <summary>What the stand-in of the partner says of itself.</summary>
public sealed class PartnerSettings : Asset
{
    /// <summary>The store that the game came from; it decides what is switched off.</summary>
    public string ChannelId = "", ChannelName = "";

    /// <summary>What is switched off besides.</summary>
    public ChannelFeature[] SwitchedOff = [];

    /// <summary>The pack that each gift code brings.</summary>
    public Dictionary<string, string> GiftCodes = [];

    public static PartnerSettings Instance => Content.Load<PartnerSettings>("regional/partner") ?? new();
}
