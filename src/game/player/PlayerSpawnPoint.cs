namespace Brinefang;

/// <summary>Marks where a run starts, and makes the shark there with its companions.</summary>
public class PlayerSpawnPoint : Component
{
    const float CompanionDistance = 5;
    const float SmallestShark = 1.8f;   // metres; the companions of larger ones are larger, too, but not as much

    /// <summary>The kind of sharks that start here; the point without one serves all others.</summary>
    public SharkType m_sharkType = SharkType.none;

    public void SpawnPlayer()
    {
        var stats = App.ms_sharkStats;
        var shark = stats.currentShark;
        var player = App.ms_spawnerManager.Spawn(stats.Current.sharkPrefab!, null, Transform.Position, Transform.Rotation);
        player.Transform.LocalScale *= stats.Current.sharkScale;
        if (SharkStats.GetBasicIndex(shark) >= 0) SpawnBabySharks(stats, player);
        if (shark == SharkType.cookieCutter)
            foreach (var cutter in (ReadOnlySpan<string>)["PF_BabyCutter1", "PF_BabyCutter2"])
                SpawnCompanion(Content.Load<SceneObject>($"Prefabs/Accessories/{cutter}"), 0, stats.Current.sharkScale);
        if (AreaTransitionManager.Instance is { } areas) areas.Reset();
    }

    void SpawnBabySharks(SharkStats stats, SceneObject player)
    {
        var first = SpawnCompanion(stats.Current.PrimaryBabyPrefab, stats.Current.babySharkHomeZ, 1);
        if (first) first.Transform.LocalScale = new(ScaleFor(stats, first));
        foreach (var template in App.ms_InventoryManager.m_inGameBabySharksRefs)
        {
            var baby = SpawnCompanion(template, stats.Current.babySharkHomeZ, stats.Current.secondaryBabySharkScale);
            if (!baby || baby.Get<Accessory>() is not { } worn) continue;
            baby.Transform.LocalScale = new(ScaleFor(stats, baby));
            if (worn.Name.Contains("Vaquita")) HangLure(player, stats.Current.sharkScale);
        }
    }

    /// <summary>Somewhere around the point, at its own depth.</summary>
    SceneObject? SpawnCompanion(SceneObject? template, float depth, float scale)
    {
        if (!template) return null;
        var offset = Rng.OnUnitSphere * CompanionDistance;
        var place = Transform.Position + offset;
        return App.ms_spawnerManager.Spawn(template, null, place with { Z = depth }, Transform.Rotation, scale);
    }

    static float ScaleFor(SharkStats stats, SceneObject baby) =>
        (baby.Get<Accessory>() is { } worn ? worn.m_placement.m_scale : 1) * MathF.Sqrt(stats.Current.sharkSize / SmallestShark);

    /// <summary>The player's shark carries what this baby brings.</summary>
    static void HangLure(SceneObject player, float scale)
    {
        var lure = Content.Load<SceneObject>("Prefabs/Accessories/PF_Lure");
        if (lure) lure.Instantiate(player).Transform.LocalScale *= scale;
    }
}
