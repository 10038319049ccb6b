/*
 * Entering evade plays the shoot clip and starts a short delay, after which OnShot spawns the ink
 * and lets UpdateEvade ease the speed from m_moveSpeedEvade down to the home's wander speed before
 * it returns to wandering.
 */
namespace Brinefang;

/// <summary>Shoots off behind a cloud of ink, and gets slower and slower.</summary>
public sealed class AIGifthulu : AIGenericFish
{
    const float BeforeInk = 0.12f;   // seconds

    public SceneObject? m_inkPrefab;

    /// <summary>Seconds of its flight after the ink.</summary>
    public float m_maxShotTime = 1.07f;

    Routine? shot;
    float m_shotTime;
    bool m_shotDone;

    public override void SetStateWander()
    {
        base.SetStateWander();
        if (m_animControl) m_animControl.PlaySwim(0);
    }

    public override void SetStateEvade(Transform? target, bool isTargetChasingUs)
    {
        base.SetStateEvade(target, isTargetChasingUs);
        if (m_animControl) m_animControl.PlayShoot();
        (m_shotTime, m_shotDone) = (0, false);
        // A second evade within the delay would otherwise leave the first routine running and
        // spawn ink twice.
        shot?.Stop();
        shot = Delay(BeforeInk, OnShot);
    }

    void OnShot()
    {
        m_shotDone = true;
        if (m_inkPrefab) m_inkPrefab.Instantiate(position: Transform.Position);
    }

    protected override void UpdateEvade()
    {
        base.UpdateEvade();
        if (!m_shotDone || m_state != State.evade) return;
        m_shotTime += Clock.Delta;
        // With 1.07 seconds of flight, 0.535 seconds give a share of 0.5, halfway between both
        // speeds.
        SetMovementSpeed(Maths.Lerp(m_moveSpeedEvade, Home.m_wanderSpeed, MathF.Min(m_shotTime / m_maxShotTime, 1)));
        if (m_shotTime >= m_maxShotTime) SetStateWander();
    }
}
