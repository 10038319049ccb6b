/*
 * Adds breathing sounds and detachable tanks to a generic fish. OnBitten only starts a countdown;
 * OnUpdate runs it down after the base update and calls DetachTanks in the one frame in which it
 * reaches zero.
 */
namespace Brinefang;

/// <summary>Swims like a fish, breathes loudly, and loses its tanks when it is bitten.</summary>
public class AIDiver : AIGenericFish
{
    const float m_soundTimeout = 5, m_sounddistanceTrigger = 10;

    /// <summary>The part of its model that comes off, by name, and what that becomes.</summary>
    public string m_scubaTanksSubObjectName = "";
    public SceneObject? m_scubaTanksPrefab;
    public float m_scubaTanksDetachTime = 0.5f;   // seconds after the bite

    SoundSource lungs = null!;
    float m_detachTimer, m_soundTimer;

    protected override void OnStart()
    {
        base.OnStart();
        lungs = Object.GetOrAdd<SoundSource>();
    }

    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator)
    {
        m_detachTimer = m_scubaTanksDetachTime;
        base.OnBitten(eater, killAccumulator);
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        base.OnUpdate();
        m_soundTimer += Clock.Delta;
        // The timer runs on while the shark is far off, so a diver silent for 5 seconds breathes
        // as soon as the shark comes within 10 units.
        if (m_soundTimer >= m_soundTimeout && player && Vector3.Distance(player.position, Transform.Position) < m_sounddistanceTrigger) Breathe();
        // Zero means that no countdown is running, so a detach time of 0 leaves the tanks on.
        if (m_detachTimer <= 0) return;
        m_detachTimer -= Clock.Delta;
        if (m_detachTimer <= 0) DetachTanks();
    }

    void Breathe()
    {
        m_soundTimer = 0;
        App.ms_soundPlayer.PlaySoundEffectFromSource(SoundPlayer.SoundEffect.sfx_scuba_diver, lungs);
    }

    void DetachTanks()
    {
        if (!m_scubaTanksPrefab || Object.Find(m_scubaTanksSubObjectName) is not { } model) return;
        var tank = App.ms_spawnerManager.Spawn(m_scubaTanksPrefab, null, model.Transform.Position, Quaternion.Identity);
        // The loose tanks take over the diver's velocity, or start at rest if the root has no
        // Body.
        if (tank.Get<ScubaTank>() is { } floating) floating.AttachModelAndInit(model, Object.Root.Get<Body>() is { } body ? body.Velocity : Vector3.Zero);
        if (m_edible) m_edible.OnSubModelDetached();
    }
}
