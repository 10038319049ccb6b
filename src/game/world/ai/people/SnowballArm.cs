/*
 * Throws a projectile in an arc at the player and keeps the time between throws. Raise starts the
 * cooldown, OnUpdate counts it down, and ThrowProjectile hides the held dummy and spawns the ball.
 * ThrowProjectile neither checks IsReady nor calls Raise, so both are left to the caller.
 */
namespace Brinefang;

/// <summary>Lobs things at the shark.</summary>
public sealed class SnowballArm : Component
{
    const float ShortestFlight = 0.1f;   // seconds

    /// <summary>Where they leave, and the one that is held there until then.</summary>
    public Transform? m_attackTransform;
    public Renderer? m_attackDummy;
    public SceneObject? m_attackProjectilePrefab;
    public float m_attackCoolDownTime = 2;   // seconds
    public float m_attackProjectileSpeed = 15;   // to the side
    public float m_attackDamage = 5;

    float m_attackTime;

    public bool IsReady => m_attackTime <= 0;

    internal void Raise() => m_attackTime = m_attackCoolDownTime;

    protected override void OnUpdate()
    {
        if (App.paused || m_attackTime <= 0) return;
        m_attackTime -= Clock.Delta;
        // Reached once for each cooldown, because the check above returns as soon as the time is
        // used up.
        if (m_attackTime <= 0 && m_attackDummy) m_attackDummy.Enabled = true;
    }

    internal void ThrowProjectile()
    {
        if (m_attackDummy) m_attackDummy.Enabled = false;
        if (!m_attackTransform || !m_attackProjectilePrefab) return;
        var from = m_attackTransform.Position with { Z = 0 };
        var way = GameLogic.ms_player.position - from;
        var ball = App.ms_spawnerManager.Spawn(m_attackProjectilePrefab, null, from, Maths.AngleAxis(Util.ToAngleDegreesXY(way), Vector3.UnitZ));
        if (ball.Get<Projectile>() is { } projectile) projectile.Init(Lob(way), m_attackDamage, spawnedByPlayer: false);
        App.ms_soundPlayer.PlaySoundEffectAtPos(SoundPlayer.SoundEffect.sfx_lobSnowball, Transform.Position);
    }

    /// <summary>Reaches the shark's height when it reaches its side.</summary>
    Vector3 Lob(Vector3 way)
    {
        // Sideways distance over speed: 30 units at 15 take 2 seconds. The lower bound keeps the
        // division below away from zero when the shark is straight above or below.
        var seconds = MathF.Max(ShortestFlight, MathF.Abs(way.X) / m_attackProjectileSpeed);
        // Solves height = v * t + g * t * t / 2 for v. With a height of 4, 2 seconds and a gravity
        // of -10, that is 2 + 10 = 12 upward.
        return new Vector3(m_attackProjectileSpeed * (way.X < 0 ? -1 : 1), way.Y / seconds - Physics.Gravity.Y * seconds / 2, 0);
    }
}
