/*
 * Runs a small state machine for suction, in which RequestEnable and RequestDisable switch the
 * state and the particle streams together, and OnUpdate moves the fade on and calls Suck. A worn
 * vortex also goes through a cycle in ReadControl and Charge: it fills up, waits ready with
 * flashing lights, works for m_activeTime and starts again from empty. One that is always enabled,
 * or switched by its shark, skips that cycle. GetSuctionPos and MoveObjectToSuctionPos only
 * compute and steer the path of things that are drawn in; their callers keep the time.
 */
namespace Brinefang;

/// <summary>
/// Sucks in what is before the mouth. A worn one charges by itself and is let go by a fresh press of the boost; others are
/// switched by their shark.
/// </summary>
public class Vortex : Component, IShownInMenu
{
    public enum State { off, fadingIn, on, fadingOut }

    /// <summary>
    /// The whole angle of the cone, so 40 to either side of straight ahead.
    /// </summary>
    const float m_suctionFOV = 80;      // degrees
    const float FadeSeconds = 1;
    const float SpiralLength = 10, TurnsRate = 400;   // units, degrees a second
    const int m_numBubbles = 10;

    /// <summary>How long and how wide its funnel is from the mouth on.</summary>
    static readonly Vector3 Narrow = new(0, 0.1f, 0), Middle = new(3, 0.9f, 0), Wide = new(6.5f, 1.9f, 0);

    public float m_chargeUpTime = 10, m_activeTime = 5;   // seconds
    public float m_flashRate = 6;                         // a second, while it is ready
    public bool m_activatedByShark;
    public bool m_isVoidMouth;
    public int m_layerToCheck = GameLogic.layerBitsEdible;

    /// <summary>In lengths of the shark.</summary>
    public float m_reach = 2.5f;

    /// <summary>It sucks as long as its shark lives.</summary>
    public bool m_alwaysEnabled;

    /// <summary>The swirl before the mouth, and one of its bubbles.</summary>
    public SceneObject? m_effectPrefab;
    public SceneObject? m_bubblePrefab;

    /// <summary>They light up one after the other while it charges.</summary>
    public SceneObject[] m_lights = [];
    public SoundSource? m_readySound, m_activeSound;

    readonly List<Collider> found = [];
    Transform? swirl;
    ParticleSystem[] streams = [];
    float m_chargeLevel, m_activeTimer, m_flashTimer;
    /// <summary>
    /// No real level, so that the first call of Light takes effect even for level 0.
    /// </summary>
    int m_lightLevel = -1;
    bool m_ready, m_activated, m_dead, m_pressReady;

    [NotAuthored] public bool m_controlPressed;
    public State m_state { get; private set; }
    public float fadeAlpha { get; private set; }
    /// <summary>
    /// False from the moment fading out begins, so suction stops at once while fadeAlpha is still
    /// falling.
    /// </summary>
    public bool suctionEnabled => m_state is State.fadingIn or State.on;

    static Player Shark => GameLogic.ms_player;

    protected override void OnStart()
    {
        // On show it lights everything and turns itself off before it makes a swirl or listens to
        // the shark.
        if (this.IsOnShow())
        {
            Light(m_lights.Length);
            Enabled = false;
            return;
        }
        if (m_effectPrefab)
        {
            var made = m_effectPrefab.Instantiate(Shark.Object);
            (swirl, streams) = (made.Transform, [.. made.GetAllInChildren<ParticleSystem>(inactiveToo: true)]);
            if (m_bubblePrefab && Device.Tier >= DeviceTier.High) Bubble(made, m_bubblePrefab);
        }
        Shark.Holds.AllReleased += CutShort;
    }

    void Bubble(SceneObject funnel, SceneObject bubble)
    {
        for (var i = 0; i < m_numBubbles; i++) bubble.Instantiate(funnel).Get<VortexBubble>()!.m_vortex = this;
    }

    protected override void OnDestroy()
    {
        // Also runs for one on show, which never subscribed; removing a handler that isn't there
        // does nothing.
        if (Shark) Shark.Holds.AllReleased -= CutShort;
    }

    protected override void OnUpdate()
    {
        if (App.paused || !Shark) return;
        if (m_alwaysEnabled)
        {
            // Asked on every update, so suction that CutShort ended starts again on the next one.
            if (!m_dead) RequestEnable();
        }
        else if (!m_activatedByShark && !m_dead)
        {
            ReadControl();
            Charge();
        }
        // The fade goes on from where it is: enabled again at 0.4, it needs only another 0.6
        // seconds to be on.
        if (m_state == State.fadingIn && (fadeAlpha += Clock.Delta / FadeSeconds) >= 1) m_state = State.on;
        else if (m_state == State.fadingOut && (fadeAlpha -= Clock.Delta / FadeSeconds) <= 0) m_state = State.off;
        // Trims what overshot 1 or 0, and sets the value for states that were entered without a
        // fade.
        if (m_state is State.on or State.off) fadeAlpha = suctionEnabled ? 1 : 0;
        if (suctionEnabled && !Shark.isDead) Suck();
    }

    /// <summary>A boost that is held already lets nothing go.</summary>
    void ReadControl()
    {
        if (!m_ready) return;
        if (m_controlPressed && m_pressReady)
        {
            m_activated = true;
            RequestEnable();
            Signals.Silence(m_readySound);
            Signals.PlayFrom(m_activeSound, SoundPlayer.SoundEffect.sfx_VortexActive);
        }
        // Must come after the test above, which needs the value from the previous ready update:
        // the press counts only if the control was up then.
        m_pressReady = !m_controlPressed;
    }

    void Charge()
    {
        // While it waits, the lights are off for the first half of each flash, so at a rate of 6
        // for a twelfth of a second.
        var isDark = m_ready && !m_activated && m_flashTimer < 0.5f;
        // With 4 lights a charge of 0.6 gives 2.4, so 2 are lit; the last one needs a full charge.
        Light(isDark ? 0 : Math.Clamp((int)(m_chargeLevel * m_lights.Length), 0, m_lights.Length));
        if (m_activated)
        {
            m_activeTimer += Clock.Delta;
            if (m_activeTimer >= m_activeTime) EndActivity();
        }
        else if (m_ready) m_flashTimer = (m_flashTimer + Clock.Delta * m_flashRate) % 1;
        else if ((m_chargeLevel += Clock.Delta / m_chargeUpTime) >= 1)
        {
            (m_chargeLevel, m_ready, m_activeTimer) = (1, true, 0);
            Signals.PlayFrom(m_readySound, SoundPlayer.SoundEffect.sfx_VortexCharge);
            Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_VortexBeep);
        }
    }

    void EndActivity()
    {
        // The charge stays at 1 during the activity and drops to nothing here, so the next update
        // begins a new cycle.
        m_chargeLevel = 0;
        m_ready = m_activated = false;
        RequestDisable();
        Signals.Silence(m_activeSound);
    }

    void Light(int level)
    {
        // Charge calls this on every update; without the test the beep below would sound each
        // time.
        if (level == m_lightLevel) return;
        m_lightLevel = level;
        for (var i = 0; i < m_lights.Length; i++) m_lights[i].SetActive(i < level);
        // Beeps only for the steps in between; Charge itself beeps for the full level, and
        // flashing is silent.
        if (level > 0 && level < m_lights.Length && !m_ready && Shark) Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_VortexBeep);
    }

    void Suck()
    {
        var mouth = Mouth.Position;
        var ahead = Shark.Transform.Right;
        var reach = m_reach * Shark.CachedCollider.Bounds.Size.Length();
        // With a reach of 10 the sphere has its centre 5 ahead and a radius of 7, so it also finds
        // things up to 2 behind the mouth; the angle test below sorts those out.
        Physics.OverlapSphere(mouth + ahead * reach / 2, 0.7f * reach, found, m_layerToCheck);
        foreach (var collider in found)
        {
            var root = Util.GetRootPrefab(collider.Transform);
            var way = Maths.Normalized(root.Position - mouth);
            // The cosine of 40 degrees is about 0.77; a smaller product means that the thing lies
            // outside the cone.
            if (ahead.X * way.X + ahead.Y * way.Y <= MathF.Cos(m_suctionFOV / 2 * Maths.Radians)) continue;
            // A vortex that looks for the garbage layer alone also takes what can't be bitten.
            if (root.Object.Get<Edible>() is { } edible &&
                (edible.CanBeBitten() || m_layerToCheck == GameLogic.layerBitGarbage) && edible.Status.CanBeVortexStunned())
                edible.Status.OnVortexStun(m_isVoidMouth);
        }
    }

    /// <summary>
    /// The swirl comes first, then the mouth of the shark, and its own place if there is neither.
    /// </summary>
    Transform Mouth => swirl ? swirl : Shark && Shark.mouthPoint is var mouth && mouth ? mouth : Transform;

    public void RequestEnable()
    {
        if (suctionEnabled) return;
        // One that its shark switches skips the fade both ways.
        m_state = m_activatedByShark ? State.on : State.fadingIn;
        foreach (var stream in streams) stream.Play();
    }

    public void RequestDisable()
    {
        if (!suctionEnabled) return;
        m_state = m_activatedByShark ? State.off : State.fadingOut;
        foreach (var stream in streams) stream.Stop();
    }

    void CutShort()
    {
        // Being cut short at work costs the whole charge; before that, the charge is kept.
        if (m_activated) EndActivity();
        else RequestDisable();
    }

    public void OnPlayerDead()
    {
        // Also empties a charge that was only half full; after a revival it begins at 0.
        EndActivity();
        Signals.Silence(m_readySound);
        Light(0);
        // Stops charging and enabling, but OnUpdate still finishes the fade.
        m_dead = true;
    }

    public void OnPlayerCameBackToLife() => m_dead = false;

    /// <summary>Along its funnel, from the mouth at 0: how far ahead, and how wide it is there.</summary>
    public static Vector3 GetSplinePoint(float t) => Util.GetSimpleSplinePoint(Narrow, Middle, Wide, t);

    /// <summary>Where on its spiral a thing is after a time; with a `radiusScale` of 0 the way is straight.</summary>
    public Vector3 GetSuctionPos(float time, float randomizer, float radiusScale, float timeScale)
    {
        // At time 0 the thing is 10 units ahead, at timeScale it is in the mouth. The radius
        // shrinks along with the distance, so with a radiusScale of 1 it goes from 5 to 0.
        var distance = Util.Remap(time, 0, timeScale, SpiralLength, 0);
        var (sin, cos) = MathF.SinCos((time * TurnsRate + randomizer * 360) % 360 * Maths.Radians);
        var offset = new Vector3(distance, radiusScale / 2 * distance * sin, radiusScale / 2 * distance * cos);
        return Mouth.PointToWorld(offset);
    }

    public void MoveObjectToSuctionPos(Body rb, float moveSpeed, float time, float randomizer, float radiusScale, float timeScale)
    {
        var way = GetSuctionPos(time, randomizer, radiusScale, timeScale) - rb.Transform.Position;
        // Within the last unit the speed falls with the distance, to a quarter at 0.25 away, so
        // the body settles on its moving target.
        rb.Velocity = Maths.Normalized(way) * moveSpeed * MathF.Min(way.Length(), 1);
        rb.AngularVelocity = Vector3.Zero;
    }
}
