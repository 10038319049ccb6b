/*
 * Runs one poisoning from start to end. OnPoisonEnemy stuns the edible and starts the clock; Tick,
 * which has to be called every frame, blinks the tint and kills once m_poisonedMaxTime is over. If
 * the kill is refused or the player dies first, FinishPoison clears the state, so the edible can
 * be poisoned again.
 */
namespace Brinefang;

/// <summary>Poison in an edible: it blinks, is stunned, and dies of it after some seconds.</summary>
public sealed class Poison(Edible edible)
{
    const float BlinkTime = 0.1f;
    static readonly Color Violet = Color.Parse("#7F09F8");

    bool m_isPoisoned;
    float m_poisonedTime;

    /// <summary>False when it has no effect.</summary>
    public bool OnPoisonEnemy()
    {
        if (m_isPoisoned || !edible.m_allowIgnite || edible.Object.Layer != GameLogic.layerIndexFish) return false;
        if (edible.Ai is var mind && mind && (mind is AIMine || !mind.CanBeBitten())) return false;
        m_isPoisoned = true;
        edible.Status.OnHitStun(edible.m_poisonedMaxTime, ParticleManager.ID.poisonCloud);
        edible.Look.TintEffect(Violet, 0);
        return true;
    }

    /// <summary>The tint swells and fades ten times a second.</summary>
    internal void Tick()
    {
        if (!m_isPoisoned) return;
        m_poisonedTime += Clock.Delta;
        // Runs from 0 to 2 in 0.2 seconds and is folded at 1: the tint is 0.25 after 0.05 seconds,
        // 0.5 after 0.1 and 0.25 again after 0.15.
        var blink = m_poisonedTime / BlinkTime % 2;
        edible.Look.Tint(Violet, 0.5f * MathF.Min(blink, 2 - blink));
        if (m_poisonedTime < edible.m_poisonedMaxTime && !(GameLogic.ms_player && GameLogic.ms_player.isDead)) return;

        if (m_poisonedTime >= edible.m_poisonedMaxTime)
        {
            // Set before the kill, so that code run by it can read the cause, and put back to
            // Eaten when KillForPlayer returns false.
            edible.CauseOfDeath = Edible.DeathCause.Poisoned;
            if (edible.KillForPlayer(Edible.KillStyle.instakill)) return;
            edible.CauseOfDeath = Edible.DeathCause.Eaten;
        }
        FinishPoison();
    }

    void FinishPoison()
    {
        m_isPoisoned = false;
        m_poisonedTime = 0;
        edible.Look.Tint(Violet, 0);
    }
}
