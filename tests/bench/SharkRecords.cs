namespace Brinefang.Bench;

/// <summary>The sharks of the game. Some alone can be named in the environment: `SHARKS=kraken,viking`.</summary>
static class SharkRecords
{
    public static IEnumerable<SharkStats.Stats> Of(Func<Powers, bool> kind)
    {
        var named = Environment.GetEnvironmentVariable("SHARKS") is { Length: > 0 } names ? names.Split(',') : null;
        return Content.Load<SceneObject>("Prefabs/Managers/SharkStats")!.Get<SharkStats>()!.m_records
            .Where(one => (named is null || named.Contains(one.sharkType.ToString())) && kind(one.modelPrefab!.Get<Powers>()!));
    }
}
