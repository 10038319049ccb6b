namespace Brinefang;

/// <summary>What people fire at the shark.</summary>
public static class Spears
{
    /// <summary>It points where it flies.</summary>
    public static void Fire(SceneObject? template, Vector3 from, Vector3 velocity, float damage)
    {
        if (!template) return;
        var spear = App.ms_spawnerManager.Spawn(template, null, from, Maths.AngleAxis(Util.ToAngleDegreesXY(velocity), Vector3.UnitZ));
        if (spear.Get<Projectile>() is { } projectile) projectile.Init(velocity, damage, spawnedByPlayer: false);
    }
}
