/*
 * Drives the lightning, lamps and sparks of a helmet from the state of the AIEnemyPlayers found
 * among its parents. OnUpdate reads that state each frame and shows either lightning or blinking
 * lamps, while damage reaches TriggerShortCircuit through an event and runs on its own timer. Both
 * timers stand still while the game is paused.
 */
namespace Brinefang;

/// <summary>An invader's: a bolt crackles on it while the invader is calm, lamps blink while it hunts, and each hit makes it spark and smoke.</summary>
public sealed class MindControlHelmet : Component
{
    public SceneObject[] m_lights = [];
    public Color m_colorLightOn = new(1, 0.25f, 0.15f), m_colorLightOff = new(0.3f, 0.32f, 0.36f);
    public MeshRenderer m_bulbsRenderer = null!;

    /// <summary>Between its electrodes.</summary>
    public LightningRenderer m_lightning = null!;
    public ParticleSystem[] m_sparks = [];

    /// <summary>Seconds.</summary>
    public float m_blinkTime = 0.2f, m_shortCircuitTime = 0.5f;

    AIEnemyPlayers? m_aiEnemy;
    bool m_isWarning, m_lightsOn;
    float m_currenTBlinkTime, m_currentshortCircuitTime;

    protected override void OnStart()
    {
        m_aiEnemy = GetInParents<AIEnemyPlayers>();
        // Hits arrive by event, so sparks do not depend on whether the invader is calm or hunting.
        if (m_aiEnemy) m_aiEnemy.OnDamageTaken += TriggerShortCircuit;
        // Brings lamps and bulb tint in line with m_lightsOn, whatever the prefab shows.
        EnableLights(false);
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        // Counts down only while above zero, so the sparks are stopped once, on the frame that
        // crosses it.
        if (m_currentshortCircuitTime > 0 && (m_currentshortCircuitTime -= Clock.Delta) <= 0) Spark(false);
        // Chase or evade starts the warning, and only none, idle, wander or fall ends it. Any
        // other state keeps what was: goOutOftheScreen after chase still blinks, after wander it
        // stays calm.
        if (m_aiEnemy)
            m_isWarning = m_aiEnemy.state is AI.State.chase or AI.State.evade ||
                (m_isWarning && m_aiEnemy.state is not (AI.State.none or AI.State.idle or AI.State.wander or AI.State.fall));
        m_lightning.Enabled = !m_isWarning;
        if (m_isWarning) Blink();
        else if (m_lightsOn) EnableLights(false);
    }

    void Blink()
    {
        m_currenTBlinkTime += Clock.Delta;
        if (m_currenTBlinkTime < m_blinkTime) return;
        m_currenTBlinkTime = 0;
        // One switch per m_blinkTime: at 0.2 seconds a full on and off takes about 0.4.
        EnableLights(!m_lightsOn);
    }

    public void EnableLights(bool on)
    {
        m_lightsOn = on;
        foreach (var light in m_lights) light.SetActive(on);
        m_bulbsRenderer.Material.Values.Set("_TintColor", on ? m_colorLightOn : m_colorLightOff);
    }

    /// <summary>The invader was hit.</summary>
    public void TriggerShortCircuit()
    {
        // A new hit restarts the time instead of adding to it: hits at 0 and 0.3 seconds spark
        // until about 0.8.
        m_currentshortCircuitTime = m_shortCircuitTime;
        Spark(true);
    }

    void Spark(bool on)
    {
        foreach (var one in m_sparks)
        {
            if (on) one.Play();
            else one.Stop();
        }
    }
}
