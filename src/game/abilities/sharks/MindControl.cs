/*
 * While the rush is on, each update hands the shark's position and radius to a radar, which first
 * releases prey and then captures it. The radar calls back into Take and LetGo, where m_lures
 * decides between luring prey to the mouth and freezing it. ActivateLure is the one switch for
 * waves, sound and captives, and both the end of the rush and the release of the shark's holds go
 * through it.
 */
namespace Brinefang;

/// <summary>The abyss shark's gold rush: prey that comes near can't move any more; the evolved one's comes to it.</summary>
public sealed class MindControl : SharkPart, IRushPower
{
    /// <summary>
    /// Stands for "until let go": LetGo cuts the stun short by setting its time to 0.
    /// </summary>
    const float Long = 1000;   // seconds

    /// <summary>It draws them to it.</summary>
    public bool m_lures;
    public SceneObject? m_effectPrefab;
    public SceneObject? m_waves;
    public float m_radarRadius = 9;
    public SoundSource? m_mindControlSource;

    readonly RadarCapture m_radar;
    bool m_isActive;

    public int RushOrder => 3;

    float Radius => m_radarRadius * Shark.Transform.LocalScale.X;

    public MindControl() => m_radar = new(static prey => prey.Status.CanBeMindControlled(), Take, LetGo);

    protected override void OnStart()
    {
        if (m_waves) m_waves.SetActive(false);
        // The rush may have ended already, so the check keeps the switching off from running
        // twice.
        Shark.Holds.AllReleased += () => { if (m_isActive) ActivateLure(false); };
    }

    public bool StartRush()
    {
        ActivateLure(true);
        return true;
    }

    public bool EndRush()
    {
        if (m_isActive) ActivateLure(false);
        return true;
    }

    public void ActivateLure(bool on)
    {
        // Must be set before ReleaseAll below, because LetGo calls off a lure only when it finds
        // this false.
        m_isActive = on;
        if (m_waves) m_waves.SetActive(on);
        if (on) Signals.PlayFrom(m_mindControlSource, SoundPlayer.SoundEffect.sfx_mindControl);
        else
        {
            Signals.Silence(m_mindControlSource);
            m_radar.ReleaseAll();
        }
    }

    protected override void OnUpdate()
    {
        if (!m_isActive || App.paused) return;
        m_radar.Release(Shark.position, Radius);
        m_radar.Capture(Shark.position, Radius);
    }

    /// <summary>
    /// Runs for each prey captured: the mission event goes out each time, the quip about once in
    /// twenty. Returns the effect made for the prey, or null without a prefab.
    /// </summary>
    SceneObject? Take(Edible prey)
    {
        if (m_lures) prey.Status.OnLured(Shark.mouthPoint, true);
        else prey.Status.OnStunHitStars(Long);
        MissionEventManager.Instance.EventFired(new MindControlEvent());
        if (Rng.Chance(0.05f)) FloatingText.Quip(Localization.Get("IG_TEXTPULSE_ABYSSHARK_MINDCONTROL"), prey.position);
        return m_effectPrefab ? m_effectPrefab.Instantiate(prey.Object) : null;
    }

    /// <summary>Whoever was called goes on following, however far behind.</summary>
    void LetGo(Edible prey)
    {
        // Frozen prey is freed as soon as it is let go, even in the middle of the rush; lured prey
        // only once the power is off.
        if (!m_lures) prey.Status.OnStunHitStars(0);
        else if (!m_isActive) prey.Status.OnLured(null, false);
    }
}
