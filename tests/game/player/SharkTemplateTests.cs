/*
 * Runs each shark type through its real prefab, so that a missing record, a wrong mesh or a body
 * that can't swim or eat shows up. The list comes from the enum, which means that a new type is
 * tested without a change here. Records are read from the SharkStats prefab, not from the bare
 * stats that the base class creates.
 */
namespace Brinefang.Tests;

public sealed class SharkTemplateTests : SharkTest
{
    const int MostTriangles = 2600;

    public static TheoryData<SharkType> Sharks => [.. Enum.GetValues<SharkType>().Where(shark => shark != SharkType.none)];

    [Theory, MemberData(nameof(Sharks))]
    public void Every_shark_has_a_body_of_its_own_and_swims(SharkType shark)
    {
        Stats.currentShark = shark;
        var record = Content.Load<SceneObject>("Prefabs/Managers/SharkStats")!.Get<SharkStats>()!.m_records.Find(one => one.sharkType == shark)!;
        var template = record.modelPrefab!;
        var mesh = template.GetInChildren<Model>()!.Mesh!;
        Assert.Equal($"models/sharks/{shark}", mesh.Name, ignoreCase: true);
        // The array holds three entries for each triangle, hence the division.
        Assert.InRange(mesh.Triangles.Length / 3, 300, MostTriangles);
        // A shark recorded at 10 metres may be 9 to 17 long.
        Assert.InRange(mesh.Bounds.Size.X, record.actualModelSizeMetres * 0.9f, record.actualModelSizeMetres * 1.7f);   // horns and tails stand out

        Play(shark, template: template);
        Hold(Key.D);
        StepSeconds(1);
        Assert.True(Body.Velocity.X > 4, $"It swims at {Body.Velocity.X}");
    }

    /// <summary>Whatever clip its power shows meanwhile.</summary>
    [Theory, MemberData(nameof(Sharks))]
    public void Every_shark_eats_while_it_boosts(SharkType shark)
    {
        App.ms_spawnerManager = new SceneObject("SpawnerManager").Add<SpawnerManager>();
        Play(shark,
            template: Content.Load<SceneObject>("Prefabs/Managers/SharkStats")!.Get<SharkStats>()!.m_records.Find(one => one.sharkType == shark)!.modelPrefab);
        foreach (var x in (float[])[14, 25, 36]) Prey(new(x, -50, 0), static prey => prey.m_pointsForKilling = 10);
        Hold(Key.D, Key.LeftShift);
        for (var frame = 0; frame < 150; frame++)
        {
            // Refilled before every step, so the boost can't run dry in these 2.5 seconds. One
            // prey eaten out of the three is enough to score.
            Shark.Boost.boostPower = Boost.m_boostPowerMax;
            Step();
        }
        Assert.True(GameLogic.playerScore > 0);
    }
}
