namespace Brinefang;

/// <summary>The engine of a baby shark that rides a bike: slow or fast, and louder when it is near.</summary>
public class SkelderBabyAudio : Component
{
    const float StopChance = 0.3f;

    public SoundClip? m_engineFastClip, m_engineSlowClip;
    public SoundSource m_engineAudioSource = null!;
    public Body m_rigid = null!;

    protected override void OnCreate() => m_engineAudioSource.Volume = 0.5f;
    protected override void OnEnable() => PlayClip(SoundPlayer.SoundEffect.sfx_skelderBikeStart);
    protected override void OnDisable() => m_engineAudioSource.Stop();

    public void PlayClip(SoundPlayer.SoundEffect clip)
    {
        Signals.PlayAt(Transform.Position, clip, 0.5f, Util.RandRange(0.98f, 1.02f));
    }

    protected override void OnUpdate()
    {
        if (App.paused)
        {
            m_engineAudioSource.Stop();
            return;
        }
        if (!m_engineAudioSource.Enabled || !GameLogic.ms_player) return;
        var speed = m_rigid.Velocity.LengthSquared() * Clock.Delta;
        var rev = Math.Clamp(speed * 0.01f, 0, 0.8f);
        if (speed >= 1) RunOn(m_engineFastClip, rev + 0.5f);
        else if (RunOn(m_engineSlowClip, rev + 0.8f) && Util.Rand01() < StopChance) PlayClip(SoundPlayer.SoundEffect.sfx_skelderBikeStop);
        m_engineAudioSource.Volume = Math.Clamp(1 - 0.08f * DistanceTo(GameLogic.ms_player), 0.1f, 0.8f);
    }

    /// <summary>True when the engine changes over to this sound. It also starts again after a pause.</summary>
    bool RunOn(SoundClip? clip, float pitch)
    {
        var changes = m_engineAudioSource.Clip != clip;
        m_engineAudioSource.Clip = clip;
        m_engineAudioSource.Pitch = pitch;
        if (!m_engineAudioSource.IsPlaying) m_engineAudioSource.Play();
        return changes;
    }

    float DistanceTo(Player shark)
    {
        var way = shark.position - Transform.Position;
        return new Vector2(way.X, way.Y).Length();
    }
}

/// <summary>The motor of the robo shark, heard under water: higher and louder with its speed.</summary>
public class RoboMotorSound : Component
{
    const float FullSpeed = 12;         // units per second
    const float ChangePerSecond = 2;

    SoundSource m_audioSource = null!;

    /// <summary>From 0 at rest to 1 at full speed.</summary>
    float m_actualPoint;

    protected override void OnStart()
    {
        m_audioSource = Get<SoundSource>()!;
        Signals.PlayFrom(m_audioSource, SoundPlayer.SoundEffect.sfx_RoboMotor);
        m_audioSource.Stop();   // it keeps the sound's settings
    }

    protected override void OnUpdate()
    {
        Signals.KeepToRun(m_audioSource);
        if (App.paused || !GameLogic.ms_player) return;
        var dry = GameLogic.ms_player.position.Y >= GameLogic.WaterHeight;
        if (!m_audioSource.IsPlaying)
        {
            if (!dry) m_audioSource.Play();
        }
        else if (dry) m_audioSource.Stop();
        else FollowSpeed(GameLogic.ms_player.velocity.Length());
    }

    void FollowSpeed(float speed)
    {
        m_actualPoint = Maths.MoveTowards(m_actualPoint, Math.Clamp(speed / FullSpeed, 0, 1), ChangePerSecond * Clock.Delta);
        m_audioSource.Pitch = 0.1f + 1.9f * m_actualPoint;
        m_audioSource.Volume = 1 + m_actualPoint;
    }
}
