/*
 * Plays one bolt for a random time and kills its target at the end. Strike sets the target and
 * both ends of the bolt, Play draws the time, and OnUpdate counts it down to Stop.
 * LightningRainAbility reuses bolts whose IsPlaying is false and passes over prey that is a bolt's
 * Target, so Stop clears both.
 */
namespace Brinefang;

/// <summary>A bolt that holds its victim for a moment, and then kills it.</summary>
public sealed class LightningController : Component
{
    public struct Range
    {
        public float min, max;

        public readonly float Rand() => Rng.Range(min, max);
    }

    /// <summary>Seconds of a strike.</summary>
    public Range m_durationRange = new() { min = 0.5f, max = 1 };

    float timeLeft;

    public Transform? Target { get; private set; }
    public float Duration { get; private set; }
    public ParticleLightning Lightning { get; private set; } = null!;
    public bool IsPlaying { get; private set; }

    protected override void OnCreate() => Lightning = Get<ParticleLightning>()!;

    public void Strike(Edible victim, Vector3 from)
    {
        Target = victim.Transform;
        (Lightning.m_origin, Lightning.m_target) = (from, victim.position);
        // Has to come before the stun, which lasts for the Duration that is drawn here.
        Play();
        victim.Status.OnLaserStun(Duration, electricShark: true);
    }

    public void Play()
    {
        Duration = timeLeft = m_durationRange.Rand();
        IsPlaying = true;
        Lightning.Play();
    }

    protected override void OnUpdate()
    {
        if (!IsPlaying || App.paused) return;
        timeLeft -= Clock.Delta;
        if (timeLeft <= 0) Stop();
    }

    public void Stop()
    {
        if (!IsPlaying) return;
        IsPlaying = false;
        Lightning.Stop();
        // The victim may have vanished or begun to die during the strike; then there is no second
        // kill.
        if (Target && Target.Object.Get<Edible>() is { isDying: false } victim)
        {
            victim.CauseOfDeath = Edible.DeathCause.Lightning;
            victim.KillForPlayer(Edible.KillStyle.instagibs, showAt: victim.position);
        }
        Target = null;
    }
}
