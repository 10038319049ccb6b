namespace Brinefang;

public enum GiantCrabType
{
    none, small, medium, large, largeFinal,
}

/// <summary>Exists only for the giant crab that follows the last one killed; the largest returns again and again.</summary>
public sealed class GiantCrabSpawner : Spawner
{
    protected override void OnCreate()
    {
        var last = GiantCrabSpawnerData.ms_lastKilledType;
        var next = last == GiantCrabType.largeFinal ? last : last + 1;
        if (Get<GiantCrabSpawnerData>() is { } crab && crab.m_crabType != next) state = State.dead;
        base.OnCreate();
    }
}
