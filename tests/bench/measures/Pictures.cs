namespace Brinefang.Bench;

/// <summary>What the sea costs to draw at five places, as a back end that only counts sees it.</summary>
public sealed class Pictures : Measure
{
    static readonly string[] Places = ["harbour", "kelp", "wreck", "reef", "trench"];

    readonly CountingBackend counter = new();

    public override string Name => "picture";

    public override IEnumerable<Reading> Take()
    {
        Open(DeviceTier.Low);
        foreach (var place in Places) yield return new($"{place}, low tier", LookAt(place).Triangles, 60_000, "triangles");
        Open(DeviceTier.Ultra);
        foreach (var place in Places)
        {
            yield return new(place, LookAt(place).Triangles, 200_000, "triangles");
            yield return new("", counter.DrawCalls, 300, "calls");
        }
        LookAt("reef");
        yield return new("preparing a picture of the reef", InUnits(Prepare), 5, "U");
        yield return new("its garbage", Garbage(Prepare), 100, "bytes");
    }

    static void Open(DeviceTier tier)
    {
        Engine.Reset();
        Device.Tier = tier;
        Scenes.Load("Master_high");
        Engine.Step();
    }

    CountingBackend LookAt(string place)
    {
        SeaScenery.LookAt(place);
        for (var i = 0; i < 3; i++) Engine.Step();
        Prepare();
        return counter;
    }

    void Prepare() => counter.Draw(Drawing.Prepare());
}
