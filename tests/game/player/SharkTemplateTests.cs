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
        Assert.InRange(mesh.Triangles.Length / 3, 300, MostTriangles);
        Assert.InRange(mesh.Bounds.Size.X, record.actualModelSizeMetres * 0.9f, record.actualModelSizeMetres * 1.7f);   // horns and tails stand out

        Play(shark, template: template);
        Hold(Key.D);
        StepSeconds(1);
        Assert.True(Body.Velocity.X > 4, $"It swims at {Body.Velocity.X}");
    }
}
