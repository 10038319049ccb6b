namespace Brinefang;

/// <summary>Who hears that something has died for the player, in this order. Whoever else wants to know gets a line here.</summary>
public static class KillNews
{
    /// <summary>An edible, when its reward is paid. The kills of baby sharks don't add to the streak.</summary>
    public static void Tell(Edible victim, bool byBaby)
    {
        App.ms_killManager.UpdateSunkenItemState(victim.TypeID);
        if (!byBaby) App.ms_killManager.TheBonusMultiplierManager.AddEat();
        TellMuseum(victim.TypeAttributes);
        if (victim.TypeAttributes is var kind && kind && kind.OwnsToSpecie(TypeAttributes.Species.bonus))
            BonusMultiplier.Instance.IncreaseTimesEaten(victim.TypeID, LookOf(victim));
        MissionEventManager.FireKillEvent(victim);
        GameLogic.IncrementNumEats(victim.CauseOfDeath);
        if (TypeAttributes.IsSpecialShark(victim.TypeID)) Edible.LiveEvent?.AddGenericEvent("SPECIAL_SHARK_EATEN", 1);
        Edible.LiveEvent?.EndEnemyMinTimeEvent(victim.TypeID);
    }

    /// <summary>A submarine, a mine or whatever else is no edible.</summary>
    public static void Tell(TypeAttributes? kind, Edible.DeathCause cause)
    {
        MissionEventManager.FireKillEvent(kind, cause);
        TellMuseum(kind);
    }

    /// <summary>It passes the kill on to the competition of the day.</summary>
    static void TellMuseum(TypeAttributes? kind)
    {
        if (King._Instance) King._Instance._MuseumManager.IncreaseTimesEaten(kind);
    }

    static string? LookOf(Edible victim) => victim.GetInChildren<Renderer>() is { } look ? look.Name.Replace("(Clone)", "") : null;
}
