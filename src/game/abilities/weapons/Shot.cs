namespace Brinefang;

/// <summary>Fires things for the player's side.</summary>
static class Shot
{
    /// <summary>In the play plane, turned towards its goal, and harmless to the player's shark.</summary>
    public static Projectile Make(SceneObject template, Vector3 muzzle, Vector3 goal, float scale = 1)
    {
        muzzle.Z = 0;
        var turn = Maths.AngleAxis(Util.ToAngleDegreesXY(goal - muzzle), Vector3.UnitZ);
        var shot = App.ms_spawnerManager.Spawn(template, null, muzzle, turn, scale);
        if (shot.Get<Collider>() is { } hull && GameLogic.ms_player) hull.Ignore(GameLogic.ms_player.CachedCollider);
        return shot.Get<Projectile>()!;
    }

    /// <summary>Accurate ones fly to the target, others along the barrel.</summary>
    public static void Fire(SceneObject template, Vector3 muzzle, SceneObject target, Vector3 velocity, float damage, bool byPlayer = true)
    {
        var shot = Make(template, muzzle, target.Transform.Position);
        if (shot is AIAccurateProjectile accurate) accurate.Init(muzzle with { Z = 0 }, target, damage, byPlayer);
        else shot.Init(velocity, damage, byPlayer);
    }
}
