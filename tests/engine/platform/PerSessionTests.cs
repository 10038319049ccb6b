/*
 * Checks that PerSession properties fall back to their defaults on Engine.Reset, and that one
 * holding an engine object reads as null once that object is destroyed.
 */
namespace Keel.Tests;

public partial class PerSessionTests : EngineTest
{
    [PerSession] static partial int Count { get; set; }
    [PerSession("unknown")] static partial ref string Name { get; }
    [PerSession] static partial List<int> Seen { get; }
    [PerSession] static partial Transform? Kept { get; set; }

    [Fact]
    public void What_a_session_brought_ends_with_it()
    {
        (Count, Name) = (7, "reef");
        Seen.Add(7);
        Assert.Equal((7, "reef", 1), (Count, Name, Seen.Count));
        Engine.Reset();
        Assert.Equal((0, "unknown", 0), (Count, Name, Seen.Count));
    }

    [Fact]
    public void A_destroyed_object_is_no_longer_there()
    {
        Kept = new SceneObject("Thing").Transform;
        Assert.NotNull(Kept?.Object);
        EngineObject.DestroyNow(Kept!.Object);
        // The cast asks for a real null, not for an object that only compares as null.
        Assert.Null((object?)Kept);
    }
}
