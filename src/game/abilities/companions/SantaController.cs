/*
 * Counts toward laughs and shots while idle, and leaves the rest to the animation. After the
 * cooldown OnUpdate looks for a target and Aim starts the shot clip; the clip then has to call
 * Shot, which launches the projectile, and EndShot, which returns to idle. Until EndShot comes,
 * OnUpdate does nothing, so neither a laugh nor another shot starts. Laugh and EndLaugh pair up in
 * the same way through m_isLaughing.
 */
namespace Brinefang;

/// <summary>Rides on the shark, laughs now and then, and shoots at the nearest thing ahead.</summary>
public sealed class SantaController : Component
{
    public enum EState { idle, shooting }

    const float Damage = 1000;
    const float ShortestLaughPause = 3, LongestLaughPause = 10;   // seconds

    public Transform m_bulletSpwaner = null!;
    public SceneObject? m_projectilePrefab;
    public float m_shotCoolDown = 5, m_laughTime = 5;   // seconds, also until the first laugh

    /// <summary>Where he looks for targets, for a shark of the size 1.</summary>
    public float m_targetDistance = 10, m_shotRaidus = 4;

    readonly List<Collider> found = [];
    StateMachine m_animator = null!;
    SceneObject? m_target;
    float m_timer;
    bool m_isLaughing;

    static Player m_player => GameLogic.ms_player;

    public EState m_state { get; private set; }

    protected override void OnStart()
    {
        m_animator = Get<StateMachine>()!;
        Enabled = GetInParents<Player>(inactiveToo: true);   // in menus he only sits
    }

    protected override void OnUpdate()
    {
        if (App.paused || !m_player || m_player.isDead || m_state != EState.idle) return;
        m_timer += Clock.Delta;
        if (!m_isLaughing && Util.SubClamp(ref m_laughTime, Clock.Delta, 0)) Laugh();
        if (m_timer < m_shotCoolDown) return;
        // A target once found is kept for later shots as long as it exists. Without one the search
        // repeats in each idle frame, since m_timer stays above the cooldown.
        if (!m_target) m_target = FindTarget();
        if (m_target) Aim();
    }

    void Laugh()
    {
        m_isLaughing = true;
        m_animator.Set("laugh", true);
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_SantaLaugh2);
    }

    void Aim()
    {
        (m_state, m_timer) = (EState.shooting, 0);
        m_animator.Set("shot", true);
    }

    SceneObject? FindTarget()
    {
        var size = m_player.Transform.LocalScale.X;
        // With the default values and a shark of scale 2, a sphere of radius 8 sits 20 units ahead
        // of it.
        var ahead = (m_player.position + m_player.Transform.Right * m_targetDistance * size) with { Z = 0 };
        Physics.OverlapSphere(ahead, m_shotRaidus * size, found, GameLogic.layerBitFish);
        var (nearest, distance) = (default(SceneObject), float.PositiveInfinity);
        foreach (var one in found)
        {
            var at = one.Transform.Position;
            // The distance counts from him, not from the sphere's centre, and is compared first,
            // so that a ray is cast only for something nearer than the best so far.
            if (Vector3.Distance(at, Transform.Position) is var apart && apart < distance && IsSeen(at)) (nearest, distance) = (one.Object, apart);
        }
        return nearest;
    }

    bool IsSeen(Vector3 point)
    {
        var way = point - Transform.Position;
        // The ray ends at the point, so that only what stands in between hides it.
        return !Physics.Ray(Transform.Position, way, out _, way.Length(), GameLogic.layerBitDefault, triggers: false);
    }

    // What his clips tell

    public void Shot()
    {
        // The target can vanish between Aim and this moment of the clip; then nothing is fired,
        // and EndShot still ends the state.
        if (!m_target || !m_projectilePrefab) return;
        var from = m_bulletSpwaner.Position;
        var turned = Maths.AngleAxis(Util.ToAngleDegreesXY(m_target.Transform.Position - from), Vector3.UnitZ);
        if (m_projectilePrefab.Instantiate(position: from, rotation: turned).Get<AIAccurateProjectile>() is { } shot)
            shot.Init(from, m_target, Damage, spawnedByPlayer: true);
    }

    /// <summary>
    /// Zeroes the timer again, so the cooldown runs from the end of the clip, and draws a new laugh
    /// pause.
    /// </summary>
    public void EndShot()
    {
        (m_state, m_timer) = (EState.idle, 0);
        m_animator.Set("shot", false);
        m_laughTime = Util.RandRange(ShortestLaughPause, LongestLaughPause);
    }

    public void EndLaugh()
    {
        m_isLaughing = false;
        m_animator.Set("laugh", false);
        m_laughTime = Util.RandRange(ShortestLaughPause, LongestLaughPause);
    }
}
