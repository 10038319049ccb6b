/*
 * Static entry points by which a run tells what happened in it: kills, effects put on creatures,
 * seconds, distance, money and harm to the player. A caller passes only the facts of the moment,
 * such as a creature, a count or a level, and gets nothing back. Each body is empty, so a call
 * changes no state.
 */
namespace Brinefang;

[Pending("no mission hears of it")]
public class MissionEventManager
{
    public static void FireKillEvent(Edible edible) { }
    /// <summary>
    /// Takes the kind and the cause of death by themselves, and the kind may be null, so a kill can
    /// be told without an Edible.
    /// </summary>
    public static void FireKillEvent(TypeAttributes? attrib, Edible.DeathCause cause) { }
    public static void FireFreezeEdibleEvent(Edible edible) { }
    public static void FireIgniteEdibleEvent(Edible edible) { }
    public static void FireShockEdibleEvent(Edible edible) { }
    public static void FireStunEvent(int count) { }
    public static void FireKillByStoleSkillEvent() { }

    /// <summary>An abyss shark has given up chasing the player's.</summary>
    public static void FireScapeEncounterEvent() { }

    /// <summary>One more second of the run, and of a run under a certain condition.</summary>
    public static void FireTimeEvent() { }
    public static void FireCriticHealthTimeEvent() { }
    public static void FireStealhTimeEvent() { }
    public static void FireSurviveDepthTimeEvent() { }
    public static void FireTravelEvent(int units) { }

    public static void FireCoinsEvent(int coins) { }
    public static void FireGemsEvent(int gems) { }
    public static void FireScoreEvent(int points) { }
    public static void FirePlayerBittenEvent() { }
    public static void FirePlayerPoisonedEvent() { }
    public static void FirePlayerGoldRush() { }
    public static void FireReachSharkLevelEvent(int level) { }
    public static void FireBreakWallEvent() { }
    public static void FireEnterCrabCaveEvent() { }
}
