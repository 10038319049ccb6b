using System.Collections;

namespace Brinefang;

/// <summary>
/// A shower of meteors from above the picture: while the shark is in a zone of them, or else in its own gold rush, when
/// they do it no harm.
/// </summary>
public sealed class FireRushAbility : Component
{
    const float FallSpeed = -40;
    const float SlowestAside = 10, FastestAside = 20, AsideRange = 20;
    const float DeepestTop = 10;     // units below the surface from which on no meteor is seen
    const float Width = 1.2f;        // of the picture, to either side of its middle
    const float Tumbling = 100;

    public float m_meteorsPerSecond = 3;
    public bool m_damageToPlayer;
    public bool m_isMeteoriteZone;

    float m_fallXMin, m_fallXMax;
    PrefabTimedMonoPooler pool = null!;

    public bool ThrowMeteorites { get; set; }

    protected override void OnStart()
    {
        pool = m_damageToPlayer ? Poolers.Instance.VolcanoMeteorPooler : Poolers.Instance.MeteorPooler;
        Run(Rain());
    }

    IEnumerator Rain()
    {
        var interval = 1 / m_meteorsPerSecond;
        while (true)
        {
            if (m_isMeteoriteZone ? ThrowMeteorites : GameLogic.ms_player && GameLogic.ms_player.GoldRush.IsGoldRush) SpawnMeteor();
            else
            {
                if (!Enabled) yield break;
                ChooseWay();
            }
            yield return Wait.Seconds(interval);
        }
    }

    /// <summary>All meteors of a shower fall to the same side.</summary>
    void ChooseWay()
    {
        m_fallXMin = Rng.Range(SlowestAside, FastestAside);
        m_fallXMax = m_fallXMin + AsideRange;
        if (Util.RandBool()) (m_fallXMin, m_fallXMax) = (-m_fallXMin, -m_fallXMax);
    }

    void SpawnMeteor()
    {
        var screen = CameraView.screenWorldBoundsFast;
        var top = CameraView.positionY + screen.h / 2;
        if (top < GameLogic.WaterHeight - DeepestTop) return;
        var velocity = new Vector3(Maths.Lerp(m_fallXMin, m_fallXMax, Rng.Value), FallSpeed, 0);
        var place = new Vector3(CameraView.positionX + Rng.Range(-Width, Width) * screen.w, top, 0);
        Meteor.Throw(pool, place, velocity, Rng.Range(2, 4), Maths.ToEuler(Rng.Rotation) * Tumbling);
    }
}

/// <summary>Meteors fall while the shark is in this part of the volcano island.</summary>
public sealed class MeteoriteZone : Component
{
    FireRushAbility shower = null!;

    protected override void OnStart()
    {
        shower = Get<FireRushAbility>()!;
        AreaTransitionManager.AreaChanged += HandleCurrentAreaChanged;
    }

    protected override void OnDestroy() => AreaTransitionManager.AreaChanged -= HandleCurrentAreaChanged;

    void HandleCurrentAreaChanged(object? sender, Subject<AreaTransitionManager.Area>.SubjectChangedEventArgs change)
    {
        if (change.NewValue != AreaTransitionManager.Area.VolcanoIsland) shower.ThrowMeteorites = false;
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Object.Tag == "Player") shower.ThrowMeteorites = true;
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (other.Object.Tag == "Player") shower.ThrowMeteorites = false;
    }
}
