/*
 * Activates eight identical missions and then fires batches of kill events at them through
 * MissionEventManager, once for time and once for garbage. The missions stay active for both
 * readings.
 */
namespace Brinefang.Bench;

/// <summary>A thousand kills, each heard by eight missions that ask about the creature and the shark.</summary>
public sealed class MissionEvents : Measure
{
    const int Kills = 1000, Missions = 8;

    public override string Name => "missions";

    public override IEnumerable<Reading> Take()
    {
        Scenes.Load("MainMenu");
        var fish = new SceneObject("Fish").Add<TypeAttributes>();
        fish.ID = TypeAttributes.TypeID.tuna;
        for (var i = 0; i < Missions; i++)
            new EventSumMission
            {
                // Out of reach, so that the missions don't complete however often the batch is
                // repeated.
                requiredEventQuantity = int.MaxValue,
                m_eventCriteria = new And
                {
                    m_ands = [new MustKillWithCauseOfDeath { m_requiredCauses = [Edible.DeathCause.Eaten] }, new MustHaveScore(), new MustBeBoosting()]
                },
            }.SetActive();

        yield return new("a thousand kills heard by eight missions", InUnits(Kill), 1, "U");
        yield return new("their garbage", Garbage(Kill), 0, "bytes");

        // One call is the whole batch, so both readings stand for a thousand kills and not for
        // one.
        void Kill()
        {
            for (var i = 0; i < Kills; i++) MissionEventManager.FireKillEvent(fish, Edible.DeathCause.Eaten);
        }
    }
}
