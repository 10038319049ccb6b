/*
 * Counts up a cooldown, gathers prey ahead of the baby shark, and fires a burst at it from a
 * coroutine. The list of targets is filled before the coroutine starts and read again after its
 * wait, so m_isShooting must keep OnUpdate from searching until the burst has ended. The cooldown
 * starts again only then, whether or not shots were fired.
 */
using System.Collections;

namespace Brinefang;

/// <summary>Fires several shots at once: each at a prey of its own, and those that find none like a fan.</summary>
public sealed class AIShooterBurst : Component
{
    public enum ShotBy { Distance, EnemyDangerPriority }

    const float Fan = 90;   // degrees

    /// <summary>One of them is shown where the first shot of a burst kills, each with its chance in 100.</summary>
    public sealed class TextToShowOnCollide
    {
        public string text = "";
        public int percentage;
    }

    public ShotBy m_shotBy = ShotBy.EnemyDangerPriority;
    public int m_numShoots = 3;
    public float m_burstCoolDownTime = 10;   // seconds
    /// <summary>
    /// Twice the radius of the search sphere: 50 gives a sphere of radius 25 centred 25 units
    /// ahead, so 50 is the farthest reach. Shots without prey aim at a point this far away.
    /// </summary>
    public float m_findingRadius = 50;
    public SceneObject m_projectilePrefab = null!;
    public Transform m_projectileSpawnPoint = null!;
    public float m_projectileDamage;

    /// <summary>Seconds from the beginning of the clip to the shots, and to its end.</summary>
    public float m_animTimeToShoot = 0.18f, m_animTimeToFinish = 1.14f;
    public TextToShowOnCollide[] m_textToShowOnCollide = [];

    readonly PreySearch search = new();
    readonly List<Edible> targets = [];
    BabyShark m_baby = null!;
    AnimControl? m_animControl;
    float m_currentTime;
    bool m_isShooting, m_allowShowText;

    protected override void OnStart()
    {
        (m_baby, m_animControl) = (GetInParents<BabyShark>()!, GetInParents<AnimControl>());
        if (!GameLogic.ms_player) Enabled = false;   // on show in a menu
    }

    protected override void OnUpdate()
    {
        if (App.paused || m_isShooting) return;
        m_currentTime += Clock.Delta;
        // The time is not reset here, so once the cooldown is over the search runs every frame
        // until something is found.
        if (m_currentTime < m_burstCoolDownTime || !m_baby.CanShoot() || GameLogic.ms_player.isDead) return;
        FindBestTarget();
        if (targets.Count > 0) Run(Burst());
    }

    /// <summary>In a sphere that begins at the baby and lies before it.</summary>
    void FindBestTarget()
    {
        var radius = m_findingRadius / 2;
        search.All(Transform.Position + Transform.Right * radius, radius, m_baby.CanShootThis, targets);
        // Both orders are ascending: the lowest danger value or the shortest distance comes first,
        // and what exceeds the number of shots is cut from the end.
        if (m_shotBy == ShotBy.EnemyDangerPriority)
            targets.Sort(static (a, b) => TypeAttributes.GetTypeDanger(a.TypeID).CompareTo(TypeAttributes.GetTypeDanger(b.TypeID)));
        else targets.Sort((a, b) => Distance(a).CompareTo(Distance(b)));
        if (targets.Count > m_numShoots) targets.RemoveRange(m_numShoots, targets.Count - m_numShoots);
    }

    float Distance(Edible edible) => Vector3.DistanceSquared(edible.position, Transform.Position);

    IEnumerator Burst()
    {
        m_isShooting = true;
        if (m_animControl) m_animControl.PlayShoot();
        yield return Wait.Seconds(m_animTimeToShoot);
        // The first target may have vanished or the player cloaked during the wait. Then no shot
        // is made, but the cooldown still begins anew.
        if (targets[0] && !GameLogic.ms_player.Wounds.IsCloaking)
        {
            Shoot();
            yield return Wait.Seconds(m_animTimeToFinish - m_animTimeToShoot);
        }
        (m_isShooting, m_currentTime) = (false, 0);
        if (m_animControl) m_animControl.PlaySwim(0);
    }

    void Shoot()
    {
        m_allowShowText = true;
        var from = m_projectileSpawnPoint.Position with { Z = 0 };
        var first = Util.ToAngleDegreesXY(targets[0].position - from);
        for (var i = 0; i < m_numShoots; i++)
        {
            var target = i < targets.Count && targets[i] ? targets[i] : null;
            // The fan is laid around the direction of the first target. With 3 shots the steps are
            // -45, -15 and +15 degrees; shot 0 has a target, so lone shots use -15 and +15.
            var goal = target ? target.position : from + Util.RotateXYDegrees(Vector3.UnitX, first - Fan / 2 + i * Fan / m_numShoots) * m_findingRadius;
            var shot = (AIAccurateProjectile)Shot.Make(m_projectilePrefab, from, goal);
            if (target) shot.Init(from, target.Object, m_projectileDamage, spawnedByPlayer: true);
            else shot.Init(from, goal, m_projectileDamage, spawnedByPlayer: true);
            shot.OnShowText = ShowScreenText;
        }
    }

    void ShowScreenText(Vector3 place)
    {
        if (!m_allowShowText) return;
        // Spent even when the draw below picks no text, so later hits of the burst stay silent.
        m_allowShowText = false;
        var draw = Rng.Range(1, 100);
        foreach (var one in m_textToShowOnCollide)
        {
            // Takes each chance off the draw until nothing is left. With chances 30 and 50, a draw
            // of 40 leaves 10, then -40, and shows the second; 90 leaves 60, then 10, and shows
            // none.
            if ((draw -= one.percentage) > 0) continue;
            FloatingText.Quip(Localization.Get(one.text), place);
            return;
        }
    }
}
