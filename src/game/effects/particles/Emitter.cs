/*
 * Runs the life of a pooled effect through its states. Init silences the particle systems once,
 * OnSpawn starts a life, and OnUpdate counts it down. SwitchOff lets the effect die out, and when
 * HasFaded agrees, Kill returns it to ParticleManager. A paused effect neither ages nor dies out
 * until it is resumed or killed.
 */
namespace Brinefang;

/// <summary>One pooled effect. Whoever asked for it may pause it, switch it off or kill it; it finds its way back to its pool alone.</summary>
public class Emitter : Component
{
    public enum State
    {
        alive, dying, dead, pause,
    }

    /// <summary>
    /// Subtracting frame times from infinity leaves infinity, so such an effect ends only by
    /// SwitchOff, Kill or the loss of a required parent.
    /// </summary>
    public const float InfiniteLife = float.PositiveInfinity;

    /// <summary>Effects under water end so far below the surface, in units.</summary>
    const float WaterMargin = 2;

    ParticleSystem[] m_ps = [];
    /// <summary>
    /// Starts as dead so that the first SwitchOn plays the systems instead of returning early.
    /// </summary>
    State m_state = State.dead;
    float m_lifeTime;
    bool m_requireParent, m_underWaterOnly;

    public ParticleManager.ID id { get; private set; }
    public bool isPlaying => m_state is State.alive or State.dying;
    public bool isPaused => m_state == State.pause;

    /// <summary>Keeps its place beside the parent, however that turns.</summary>
    [NotAuthored] public bool useWorldSpaceOffset;
    [NotAuthored] public Vector3 worldSpaceOffset;

    public void Init(ParticleManager.ID initID, bool initUnderWaterOnly)
    {
        (id, m_underWaterOnly) = (initID, initUnderWaterOnly);
        m_ps = [.. GetAllInChildren<ParticleSystem>(inactiveToo: true)];
        foreach (var system in m_ps)
        {
            system.Stop(withChildren: false);
            system.Emission = false;
            system.Clear(withChildren: false);
        }
    }

    public void OnSpawn(float initLifeTime, bool requireParent)
    {
        (m_lifeTime, m_requireParent) = (initLifeTime, requireParent);
        SwitchOn();
    }

    public void SwitchOn()
    {
        if (m_state == State.alive) return;
        foreach (var system in m_ps)
        {
            if (!system) continue;
            system.Emission = true;
            // Pause only cuts emission and leaves the systems running, so resuming needs no new
            // Play.
            if (m_state != State.pause) system.Play(withChildren: false);
        }
        m_state = State.alive;
    }

    /// <summary>It ends when its last particle has faded. A paused one stays.</summary>
    public void SwitchOff()
    {
        if (m_state != State.alive) return;
        m_state = State.dying;
        foreach (var system in m_ps)
        {
            if (!system) continue;
            system.Stop(withChildren: false);
            system.Emission = false;
        }
    }

    public void Pause()
    {
        if (m_state != State.alive) return;
        m_state = State.pause;
        foreach (var system in m_ps)
            if (system) system.Emission = false;
    }

    public void UnPause()
    {
        if (m_state == State.pause) SwitchOn();
    }

    public void SetPaused(bool paused)
    {
        if (paused) Pause();
        else UnPause();
    }

    /// <summary>Back to the pool at once.</summary>
    public void Kill()
    {
        // Without this check a second Kill would put the emitter in the free list twice, and two
        // callers could be given the same one.
        if (m_state == State.dead) return;
        m_state = State.dead;
        ParticleManager.KillObject(this);
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        if (m_state == State.dying && HasFaded()) Kill();
        else if (m_state == State.alive) Live();
        // Kill may have run just above; Free has then cleared the parent, so this is skipped.
        if (useWorldSpaceOffset && Object.Parent is { } parent) Transform.Position = parent.Transform.Position + worldSpaceOffset;
    }

    /// <summary>
    /// Lets the pool lower its count, so that Fill can make a replacement.
    /// </summary>
    protected override void OnDestroy() => ParticleManager.Forget(this);

    void Live()
    {
        if (m_requireParent && !Object.Parent)
        {
            SwitchOff();
            return;
        }
        if (m_underWaterOnly) KeepUnderWater();
        m_lifeTime -= Clock.Delta;
        if (m_lifeTime <= 0) SwitchOff();
    }

    void KeepUnderWater()
    {
        // With the water at 0, an effect at -1 already counts as dry and one at -3 does not.
        var dry = Transform.Position.Y > GameLogic.WaterHeight - WaterMargin;
        foreach (var system in m_ps)
        {
            // Goes on only where a system plays although dry, or stands still although wet, so
            // Stop and Play are called just on a change.
            if (!system || system.IsPlaying != dry) continue;
            if (dry) system.Stop(withChildren: false);
            else system.Play(withChildren: false);
        }
    }

    bool HasFaded()
    {
        // A system whose time is still 0 counts as not faded, even without particles.
        foreach (var system in m_ps)
            if (system && (system.Count > 0 || system.Time == 0)) return false;
        return true;
    }
}
