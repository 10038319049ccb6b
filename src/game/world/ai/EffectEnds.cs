namespace Brinefang;

/// <summary>Behaviours run stuns and freezes as states; at their end the edible decides what becomes of the creature.</summary>
public static class EffectEnds
{
    public static void OnTimeOut(this Edible edible, AI.State effect)
    {
        switch (effect)
        {
            case AI.State.laserStunned: edible.OnLaserStunTimeOut(); break;
            case AI.State.frozen: edible.OnFrozenTimeOut(); break;
            case AI.State.medusaStunned: edible.OnMedusaStunTimeOut(); break;
        }
    }
}
