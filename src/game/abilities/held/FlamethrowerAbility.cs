/*
 * Sets alight or poisons what the breath touches. Touch handles prey and TouchPlayer the player's
 * shark; m_isPoisonFlame turns Touch to poison but leaves TouchPlayer as it is. How long something
 * burns is drawn at random between the two limits for each ignition.
 */
namespace Brinefang;

/// <summary>Breathes fire, or poison that burns.</summary>
public sealed class FlamethrowerAbility : DinamicColliderAbility
{
    public float m_igniteTimeMin = 0.2f, m_igniteTimeMax = 3;   // seconds
    public float m_playerDamageRate = 8;                        // a second
    public bool m_isPoisonFlame;

    protected override int PreyLayers => GameLogic.layerBitFish | GameLogic.layerBitSolidEnemy;

    protected override bool EndsWithPause => !m_isPoisonFlame;

    protected override void Begin()
    {
        base.Begin();
        if (m_isPoisonFlame) PowerTexts.Show("IG_TEXTPULSE_DIREV_POISONFIRE", 0.7f);
    }

    protected override void Touch(Edible prey)
    {
        if (m_isPoisonFlame)
        {
            if (prey.Poison.OnPoisonEnemy()) PowerTexts.Quip("IG_TEXTPULSE_DIREV_POISONSKIN", 0.2f, Transform.Position);
            return;
        }
        // Prey already alight is left alone, so steady contact doesn't draw a new time on each
        // touch.
        if (prey.Status.IsBurning) return;
        var kills = new KillAccumulator(Shark.position, 0, isBite: false);
        prey.Status.OnIgnite(Rng.Range(m_igniteTimeMin, m_igniteTimeMax), kills);
        // Whatever the fire kills has been gathered in the accumulator, and is settled only by
        // this call.
        kills.ProcessKills(true);
    }

    protected override void TouchPlayer() =>
        Shark.Ailments.TryIgniteForSeconds("EnemyPyroFlamethrower", m_playerDamageRate, Rng.Range(m_igniteTimeMin, m_igniteTimeMax));
}
