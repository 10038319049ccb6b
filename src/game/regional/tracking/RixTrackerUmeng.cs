namespace Brinefang;

/// <summary>The statistics of the regional store, which counts nothing in this edition.</summary>
public sealed class RixTrackerUmeng : VelkAnalyticsEventSender;
