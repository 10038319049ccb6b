using System.Collections;

namespace Brinefang;

/// <summary>The evolved xeno shark's: its skin poisons who bites it, and its power burns all through its gold rush.</summary>
public sealed class PoisonFlame : SharkPart, IRushPower
{
    public int RushOrder => 8;

    protected override void OnStart() => Shark.Wounds.DamageDone += PoisonAttacker;

    static void PoisonAttacker(Attack attack)
    {
        if (attack.IsLarge && attack.Attacker!.Get<Edible>() is { } edible) edible.Poison.OnPoisonEnemy();
    }

    public bool StartRush()
    {
        if (!Shark.Powers.m_ability) return false;
        Run(Burn(Shark.Powers.m_ability));
        return true;
    }

    public bool EndRush()
    {
        if (!Shark.Powers.m_ability) return false;
        Shark.Powers.m_ability.SetAbility(false);
        if (!Shark.isDead && !Shark.Powers.IsUltimateAbilityPlaying()) Shark.animControl.PlaySwim(0);   // a death clip runs to its end
        return true;
    }

    /// <summary>As soon as nothing holds the shark.</summary>
    IEnumerator Burn(AbilityControl flame)
    {
        while (!Shark.SharkCanMove) yield return null;
        if (!Shark.GoldRush.IsGoldRush) yield break;
        flame.SetAbility(true);
        Shark.animControl.PlaySimpleLoop(AnimControl.State.shoot, AnimControl.AnimID.custom0);
    }
}
