/*
 * Compares the points and the speed of a body with the water in each frame to drive a wake,
 * bubbles and splashes. The start finds the body and the points, drops what the device is too weak
 * for, and takes paused emitters. After that a frame counter for each emitter decides when it
 * runs, while a splash needs a crossing between the last height of its point and the present one.
 * The time that keeps small splashes from sounding together is shared by all creatures and boats
 * of a session.
 */
namespace Brinefang;

/// <summary>Lets a creature or a boat splash, leave a wake on the surface and bubbles below it.</summary>
public partial class Splasher : Component
{
    /// <summary>
    /// The number of a size is added to the ID of the smallest effect, so the order here must match
    /// that of the splash IDs. The wake sizes depend on the trail IDs in the same way.
    /// </summary>
    public enum SplashSize { small, medium, large }
    public enum WakeSize { small, medium, large }

    const float HighestExit = 10;   // what is above cannot just have left the water
    const float ShoalSeconds = 0.25f;   // in which small ones sound as one: each would cut off the one before

    public bool m_doExitSplash = true, m_doEnterSplash = true;
    public bool m_doSurfaceWake, m_doUnderWaterBubbles;
    public SplashSize m_splashSize = SplashSize.medium;
    public WakeSize m_wakeSize = WakeSize.medium;

    /// <summary>Speeds that they need, in units per second.</summary>
    public float m_exitSplashMinSpeedY = 4, m_enterSplashMinSpeedY = 4, m_wakeMinSpeedX = 4, m_bubbleMinSpeed = 4;

    /// <summary>Heights between which there is a wake, and below which there are bubbles.</summary>
    public float m_wakeTop = 0.5f, m_wakeBottom = -1, m_bubbleTop = -1.5f;

    /// <summary>Frames for which this must hold first.</summary>
    public int m_wakeMinFrames = 16, m_bubbleMinFrames = 16;

    public PlatformUtils.DeviceType m_minDeviceQualityForSplash, m_minDeviceQualityForWake, m_minDeviceQualityForBubbles;

    /// <summary>Parts of the object; its own place where they are empty.</summary>
    public string m_splashPointName = "", m_wakePointName = "", m_bubblePointName = "";

    Transform m_splashPoint = null!, m_wakePoint = null!, m_bubblePoint = null!;
    Body? m_rigidbody;
    Emitter? m_wakeEmitter, m_bubbleEmitter;
    int m_wakeEnableFrames, m_bubbleEnableFrames;
    float m_oldSplashPointY;

    /// <summary>Until when no small one is heard.</summary>
    [PerSession] public static partial float shoalTime { get; private set; }

    protected override void OnStart()
    {
        // The body of the root comes first and one on this object is the fallback. With neither,
        // OnUpdate does nothing.
        m_rigidbody = Object.Root.Get<Body>();
        if (!m_rigidbody) m_rigidbody = Get<Body>();
        (m_splashPoint, m_wakePoint, m_bubblePoint) = (Point(m_splashPointName), Point(m_wakePointName), Point(m_bubblePointName));
        var tier = King._Instance ? PlatformUtils.Instance.m_deviceType : PlatformUtils.DeviceType.ultra;
        if (tier < m_minDeviceQualityForSplash) m_doExitSplash = m_doEnterSplash = false;
        if (m_doSurfaceWake && tier >= m_minDeviceQualityForWake)
            m_wakeEmitter = TakeEmitter(ParticleManager.ID.surfaceTrailSmall + (int)m_wakeSize, m_wakePoint);
        if (m_doUnderWaterBubbles && tier >= m_minDeviceQualityForBubbles)
            m_bubbleEmitter = TakeEmitter(ParticleManager.ID.bubbleSphere, m_bubblePoint);
        // Starting from the real height keeps the first frame from taking the way from 0 to here
        // for a crossing.
        m_oldSplashPointY = m_splashPoint.Position.Y;
    }

    /// <summary>
    /// A name that is not found also falls back to the object's own place.
    /// </summary>
    Transform Point(string name) => name != "" && Util.FindSubObjectTransform(Object, name) is { } point ? point : Transform;

    static Emitter? TakeEmitter(ParticleManager.ID effect, Transform at)
    {
        var emitter = ParticleManager.SpawnAttached(effect, at, Emitter.InfiniteLife);
        if (emitter) emitter.Pause();
        return emitter;
    }

    protected override void OnUpdate()
    {
        if (!m_rigidbody) return;
        var velocity = m_rigidbody.Velocity;
        var wake = m_wakePoint.Position;
        // The emitter hangs on the wake point and would rise and sink with it, so it is put back
        // on the waves in each frame.
        if (m_wakeEmitter) m_wakeEmitter.Transform.Position = Afloat.OnTheWaves(wake);
        var skims = wake.Y >= m_wakeBottom && wake.Y <= m_wakeTop && MathF.Abs(velocity.X) >= m_wakeMinSpeedX;
        // Squares are compared to spare a root: a minimum of 4 needs 16. With the default heights
        // neither effect is wanted between -1.5 and -1.
        var dives = wake.Y <= m_bubbleTop && velocity.LengthSquared() >= m_bubbleMinSpeed * m_bubbleMinSpeed;
        Switch(m_wakeEmitter, skims, ref m_wakeEnableFrames, m_wakeMinFrames);
        Switch(m_bubbleEmitter, dives, ref m_bubbleEnableFrames, m_bubbleMinFrames);
        Splash(m_splashPoint.Position, MathF.Abs(velocity.Y));
    }

    /// <summary>
    /// Runs the emitter only after an unbroken stretch: with 16 needed, frames 1 to 16 count and
    /// the 17th starts it. A single unwanted frame pauses it and sets the count back to 0.
    /// </summary>
    static void Switch(Emitter? emitter, bool wanted, ref int frames, int needed)
    {
        if (!emitter) return;
        if (!wanted)
        {
            frames = 0;
            emitter.Pause();
        }
        else if (frames < needed) frames++;
        else emitter.UnPause();
    }

    void Splash(Vector3 at, float speed)
    {
        var water = GameLogic.WaterHeight;
        // A point exactly at the water level counts as under water in both tests, so one crossing
        // cannot be taken twice.
        if (m_doExitSplash && at.Y < HighestExit && at.Y > water && m_oldSplashPointY <= water && speed > m_exitSplashMinSpeedY)
            Splash(ParticleManager.ID.splashJumpSmall, SoundPlayer.SoundEffect.sfx_water_splash_breach_01, at);
        else if (m_doEnterSplash && at.Y <= water && m_oldSplashPointY > water && speed > m_enterSplashMinSpeedY)
            Splash(ParticleManager.ID.splashSmall, SoundPlayer.SoundEffect.sfx_water_splash_01, at);
        m_oldSplashPointY = at.Y;
    }

    void Splash(ParticleManager.ID smallest, SoundPlayer.SoundEffect sound, Vector3 at)
    {
        // The burst is put at the water level even if a fast point is already well past it; the
        // sound below stays at the point.
        ParticleManager.EmitBatchedParticle(smallest + (int)m_splashSize, at with { Y = GameLogic.WaterHeight });
        if (m_splashSize == SplashSize.small)
        {
            // Only the sound is held back, as the burst is already out. One heard at 10 seconds
            // silences the small ones until 10.25; larger sizes neither wait nor extend this.
            if (Clock.Time < shoalTime) return;
            shoalTime = Clock.Time + ShoalSeconds;
        }
        Signals.PlayAt(at, sound);
    }

    protected override void OnDisable()
    {
        if (m_wakeEmitter) m_wakeEmitter.Pause();
        if (m_bubbleEmitter) m_bubbleEmitter.Pause();
        // After being enabled again, the effects must earn their full number of frames anew.
        m_wakeEnableFrames = m_bubbleEnableFrames = 0;
    }

    protected override void OnDestroy()
    {
        if (m_wakeEmitter) m_wakeEmitter.SwitchOff();
    }
}
