/*
 * Makes sure that machines and boats leave no objects behind, whichever way they go.
 * Nothing_is_left_of_it() lets each come and go twice, notes the paths of all objects, repeats
 * that twenty times and compares. ComeAndGo() does the spawning and the ending, and waits until
 * wrecks and effects have had time to vanish.
 */
namespace Brinefang.Tests;

/// <summary>Things that are made of several objects, which come and go many times in a run.</summary>
public sealed class LeftoverTests : CreatureTest
{
    public enum End { Eaten, BlownUp, Culled }

    /// <summary>
    /// Nine templates with three ends each make 27 cases.
    /// </summary>
    public static TheoryData<string, End> Ends => new MatrixTheoryData<string, End>(
        ["Machines/PF_Helicopter", "Machines/PF_Submarine", "Machines/PF_Biplane", "Machines/PF_DiscoveryPlane", "Craft/PF_Paraglider",
            "Boats/PF_FishingBoat", "Boats/PF_BossBoat", "Boats/PF_CageBoat", "Boats/PF_HarpoonBoat"], Enum.GetValues<End>());

    [Theory]
    [MemberData(nameof(Ends))]
    public void Nothing_is_left_of_it(string template, End end)
    {
        ComeAndGo(template, end, 2);   // what is made once and kept for all
        var before = Names();
        ComeAndGo(template, end, 20);
        // A single object left behind per round would show up here as twenty extra paths.
        Assert.Equal(before, Names());
    }

    void ComeAndGo(string template, End end, int times)
    {
        for (var i = 0; i < times; i++)
        {
            var one = App.ms_spawnerManager.Spawn(Content.Load<SceneObject>("Prefabs/" + template)!, null, new(40, 5, 0), Quaternion.Identity);
            var prey = one.Get<Edible>();
            if (prey) (prey.m_minSharkType, prey.m_coinsForKilling) = (SharkType.reef, 0);   // coins stay in their pool
            StepSeconds(0.2f);
            var kills = new KillAccumulator(one.Transform.Position, 0, isBite: end == End.Eaten);
            // Culling comes first since it works for everything. What can be eaten is then bitten,
            // what has no Edible but can blow up does so, and the rest is simply killed.
            if (end == End.Culled) App.ms_spawnerManager.KillObject(one, onlyCulled: true);
            else if (prey)
            {
                // The cause is set before the bite, so that it is known while the death is
                // handled.
                if (end == End.BlownUp) prey.CauseOfDeath = Edible.DeathCause.BlownUp;
                prey.OnBitten(Shark.eater, end == End.Eaten ? Edible.KillStyle.instakill : Edible.KillStyle.instagibs, kills);
            }
            else if (one.Get<ISelfDestruct>() is { } bomb) bomb.OnSelfDestruct(kills);
            else App.ms_spawnerManager.KillObject(one, onlyCulled: false);
            StepSeconds(0.2f);
        }
        // Counted from the last round, so slow remains have ten seconds to go before the names are
        // taken.
        StepSeconds(10);
    }

    /// <summary>
    /// Equal paths are all kept, so a second copy of an object changes the list. Sorting makes the
    /// order in the scene irrelevant.
    /// </summary>
    static List<string> Names() => [.. Scenes.All().Select(static one => one.Path).Order()];
}
