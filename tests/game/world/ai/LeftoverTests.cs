namespace Brinefang.Tests;

/// <summary>Things that are made of several objects, which come and go many times in a run.</summary>
public sealed class LeftoverTests : CreatureTest
{
    public enum End { Eaten, BlownUp, Culled }

    public static TheoryData<string, End> Ends => new MatrixTheoryData<string, End>(
        ["Machines/PF_Helicopter", "Machines/PF_Submarine", "Machines/PF_Biplane", "Machines/PF_DiscoveryPlane", "Craft/PF_Paraglider"], Enum.GetValues<End>());

    [Theory]
    [MemberData(nameof(Ends))]
    public void Nothing_is_left_of_it(string template, End end)
    {
        ComeAndGo(template, end, 2);   // what is made once and kept for all
        var before = Names();
        ComeAndGo(template, end, 20);
        Assert.Equal(before, Names());
    }

    void ComeAndGo(string template, End end, int times)
    {
        for (var i = 0; i < times; i++)
        {
            var one = Make<AI>(template, 40, 55, static made =>
            {
                if (made.Get<Edible>() is { } prey) (prey.m_minSharkType, prey.m_coinsForKilling) = (SharkType.reef, 0);   // coins stay in their pool
            });
            StepSeconds(0.2f);
            var kills = new KillAccumulator(one.Transform.Position, 0, isBite: end == End.Eaten);
            if (end == End.Culled) App.ms_spawnerManager.KillObject(one.Object, onlyCulled: true);
            else if (one.Get<Edible>() is { } edible)
            {
                if (end == End.BlownUp) edible.CauseOfDeath = Edible.DeathCause.BlownUp;
                edible.OnBitten(Shark.eater, end == End.Eaten ? Edible.KillStyle.instakill : Edible.KillStyle.instagibs, kills);
            }
            else one.Object.Send<ISelfDestruct>(target => target.OnSelfDestruct(kills));
            StepSeconds(0.2f);
        }
        StepSeconds(10);
    }

    static List<string> Names() => [.. Scenes.All().Select(static one => one.Path).Order()];
}
