namespace Brinefang;

/// <summary>What the player has answered to a device that asks before programs may follow them.</summary>
public enum AppTrackingTransparencyStatus { Empty = -1, NotDetermined, Restricted, Denied, Authorized }
