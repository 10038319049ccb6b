/*
 * Loads a scene once for each of two device tiers, moves the view from place to place and gives
 * each prepared picture to a back end whose totals become the readings. Open starts a tier; LookAt
 * visits a place, rebuilds the crowd, lets three frames pass and calls Prepare. The counter is
 * shared by the visits, so its totals belong to the picture drawn last.
 */
namespace Brinefang.Bench;

/// <summary>What the sea costs to draw at five places, with a shark and 50 fish in sight, as a back end that only counts sees it.</summary>
public sealed class Pictures : Measure
{
    const int Fish = 50;
    static readonly string[] Places = ["harbour", "kelp", "wreck", "reef", "trench"];
    static readonly string[] Kinds = ["sardine", "tuna", "clownfish", "surgeonfish", "anthias"];

    readonly CountingBackend counter = new();
    SceneObject? crowd;

    public override string Name => "picture";

    public override IEnumerable<Reading> Take()
    {
        Open(DeviceTier.Low);
        foreach (var place in Places) yield return new($"{place}, low tier", LookAt(place).Triangles, 60_000, "triangles");
        Open(DeviceTier.Ultra);
        foreach (var place in Places)
        {
            yield return new(place, LookAt(place).Triangles, 200_000, "triangles");
            // Has to follow the reading above: it takes the calls of the picture that LookAt has
            // just drawn and draws none itself.
            yield return new("", counter.DrawCalls, 300, "calls");
        }
        // The loop ended at the trench, so the view goes back before Prepare alone is timed.
        LookAt("reef");
        yield return new("preparing a picture of the reef", InUnits(Prepare), 5, "U");
        yield return new("its garbage", Garbage(Prepare), 100, "bytes");
    }

    static void Open(DeviceTier tier)
    {
        Reset();
        Device.Tier = tier;
        Scenes.Load("Master_high");
        Engine.Step();
    }

    CountingBackend LookAt(string place)
    {
        SeaScenery.LookAt(place);
        Populate(Camera.Main!.Transform.Position with { Z = 0 });
        for (var i = 0; i < 3; i++) Engine.Step();
        Prepare();
        return counter;
    }

    /// <summary>The shark in the middle, the fish in rows around it.</summary>
    void Populate(Vector3 middle)
    {
        const int Row = 10;
        if (crowd) EngineObject.DestroyNow(crowd!);
        crowd = new SceneObject("Crowd");
        crowd.Transform.Position = middle;
        Add("models/sharks/reef", Vector3.Zero);
        // Ten to a row and 2.5 apart, with i / Row as a whole number: fish 0 is at (-11.25,
        // -6.25), fish 49 at (11.25, 3.75).
        for (var i = 0; i < Fish; i++) Add($"models/fish/{Kinds[i % Kinds.Length]}", new Vector3(i % Row - 4.5f, i / Row - 2.5f, 0) * 2.5f);

        void Add(string mesh, Vector3 place)
        {
            var model = new SceneObject(mesh, crowd).Add<Model>();
            model.Mesh = Content.Load<Mesh>(mesh);
            model.SharedMaterial = Content.Load<Material>("materials/creature");
            model.Transform.LocalPosition = place;
        }
    }

    void Prepare() => counter.Draw(Drawing.Prepare());
}
