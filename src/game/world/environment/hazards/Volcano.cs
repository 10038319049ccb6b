namespace Brinefang;

/// <summary>On the spawner of a volcano: when it erupts, and what that does.</summary>
public sealed class VolcanoData : Component
{
    /// <summary>Erupts by the clock; else when the shark comes close.</summary>
    public bool m_isTimed;

    // Seconds, at least and at most
    public float m_eruptionIntervalLower, m_eruptionIntervalUpper;
    public float m_eruptionDurationLower, m_eruptionDurationUpper;

    /// <summary>A second, for so many seconds.</summary>
    public float m_eruptionDamageValue, m_igniteDurationSeconds = 2;
    public float m_eruptionTriggerDistance;

    /// <summary>Hangs from a ceiling.</summary>
    public bool m_isUpsideDown;

    /// <summary>Its smoke is back so many seconds before an eruption ends.</summary>
    public float m_preWarmOnSplutter = 1;
}

/// <summary>Smokes, and now and then throws out embers that set the shark on fire.</summary>
public sealed class Volcano : Component
{
    public enum VolcanoState { dormant, erupting }

    const int MostEmbers = 100;

    public ParticleSystem m_eruption = null!, m_idle = null!;

    VolcanoData? data;
    VolcanoState m_volcanoState;
    float m_stateTimer;
    SoundSource eruptionSource = null!, sustainSource = null!;

    static Player Shark => GameLogic.ms_player;

    protected override void OnStart()
    {
        if (Get<SpawnedObject>() is { } link && link.spawner) data = link.spawner.Get<VolcanoData>();
        var sources = GetAll<SoundSource>();
        (eruptionSource, sustainSource) = (sources[0], sources[1]);
        if (data && data.m_isUpsideDown) Transform.Rotate(Vector3.UnitZ, 180);
        GoDormant();
    }

    void GoDormant()
    {
        m_volcanoState = VolcanoState.dormant;
        (m_eruption.Emission, m_idle.Emission) = (false, true);
        Signals.PlayFrom(eruptionSource, SoundPlayer.SoundEffect.sfx_VolcanoIdle);
        Signals.Silence(sustainSource);
    }

    void Erupt()
    {
        m_stateTimer = Rng.Range(data!.m_eruptionDurationLower, data.m_eruptionDurationUpper);
        m_volcanoState = VolcanoState.erupting;
        (m_eruption.Emission, m_idle.Emission) = (true, false);
        Signals.PlayFrom(eruptionSource, SoundPlayer.SoundEffect.sfx_VolcanoErupt);
        Signals.PlayFrom(sustainSource, SoundPlayer.SoundEffect.sfx_VolcanoSustain);
    }

    /// <summary>One that nobody has told when to erupt stays dormant.</summary>
    protected override void OnUpdate()
    {
        if (App.paused || !data) return;
        var before = m_stateTimer;
        m_stateTimer = MathF.Max(m_stateTimer - Clock.Delta, 0);
        if (m_volcanoState == VolcanoState.erupting)
        {
            if (before > data.m_preWarmOnSplutter && m_stateTimer <= data.m_preWarmOnSplutter) m_idle.Emission = true;
            if (m_stateTimer == 0) EndEruption();
        }
        else if (data.m_isTimed ? m_stateTimer == 0 : Shark && Vector3.Distance(Shark.position, Transform.Position) < data.m_eruptionTriggerDistance) Erupt();
        if (m_volcanoState == VolcanoState.erupting) Burn();
    }

    void EndEruption()
    {
        if (data!.m_isTimed) m_stateTimer = Rng.Range(data.m_eruptionIntervalLower, data.m_eruptionIntervalUpper);
        GoDormant();
    }

    void Burn()
    {
        if (!Shark) return;
        var body = Shark.CachedCollider.Bounds;
        var embers = m_eruption.Live;
        for (var i = 0; i < Math.Min(embers.Length, MostEmbers); i++)
            if (body.Contains(embers[i].Position with { Z = 0 }))
                Shark.Ailments.TryIgniteForSeconds("Volcano", data!.m_eruptionDamageValue, data.m_igniteDurationSeconds);
    }
}
