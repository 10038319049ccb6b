namespace Brinefang;

/// <summary>A journey that a shark can be sent on.</summary>
[Pending("no shark can be sent away")]
public sealed class MissionData
{
    /// <summary>The name of the shark that is away; empty when none is.</summary>
    public string explorer => "";

    /// <summary>Calls it back, without a reward.</summary>
    public void stopDiscover() { }
}

/// <summary>Knows all journeys, and who is away.</summary>
[Pending("no shark can be sent away")]
public class BrinMissionDiscovery : Component
{
    public IReadOnlyList<MissionData> missions => [];
    public bool isExploring(string explorer) => false;
}
