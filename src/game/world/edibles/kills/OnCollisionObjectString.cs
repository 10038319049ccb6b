/*
 * On contact shows a random text from m_collisionStrings, then stays silent for a random time
 * between m_cooldownMin and m_cooldownMax.
 */
namespace Brinefang;

/// <summary>Says something when it is bumped into, but not every time.</summary>
public class OnCollisionObjectString : Component
{
    public string[] m_collisionStrings = [];
    public float m_cooldownMin = 10;   // seconds
    public float m_cooldownMax = 30;

    float m_nextPlayTime;

    protected override void OnCreate()
    {
        // Without texts there is nothing to pick from, so only this component goes, not its
        // object.
        if (m_collisionStrings.Length == 0) Destroy(this);
    }

    /// <summary>
    /// Enabling starts a pause too, so early bumps are silent.
    /// </summary>
    protected override void OnEnable() => Rest();

    void Rest() => m_nextPlayTime = Clock.Time + Rng.Range(m_cooldownMin, m_cooldownMax);

    protected override void OnContactBegin(Contact contact)
    {
        if (Clock.Time < m_nextPlayTime) return;
        Rest();
        FloatingText.Quip(Localization.Get(VelkUtilities.Rand(m_collisionStrings)!), Transform.Position);
    }
}
