namespace Brinefang;

/// <summary>Stays in the play plane at the mouth of its shark, and looks the way that the shark swims.</summary>
public sealed class AtMouth : Component
{
    Transform? mouth;

    protected override void OnStart()
    {
        var shark = GetInParents<Eater>();
        if (shark) mouth = Util.FindSubObjectTransform(shark.Object, "MouthPoint");
        Follow();
    }

    protected override void OnUpdate() => Follow();

    void Follow()
    {
        if (mouth) Transform.Position = mouth.Position with { Z = 0 };
    }
}
