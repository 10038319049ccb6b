/*
 * Compares a frame of the menu, once the objects that carry components are switched off, with the
 * same frame after AddPart has added 100 more. The empty frame has to be timed before these exist,
 * as the reading is the difference.
 */
namespace Brinefang.Bench;

/// <summary>Parts that look every frame whether their object still has a place.</summary>
public sealed class Places : Measure
{
    const int Parts = 100, Frames = 1000;

    public override string Name => "places";

    public override IEnumerable<Reading> Take()
    {
        Reset();
        Scenes.Load("Splash");
        while (!King._Instance || King._FlowManager.State != FlowManager.EState.InFrontEnd) Engine.Step();
        foreach (var scene in Scenes.FindAllByType<Component>()) scene.Object.SetActive(false);
        var empty = InUnits(Engine.Step, Frames);
        for (var i = 0; i < Parts; i++) AddPart();
        yield return new($"a frame of {Parts} parts that may hide", Math.Max(InUnits(Engine.Step, Frames) - empty, 0), 0.02, "U");
    }

    static void AddPart()
    {
        var place = new SceneObject("Place");
        // Inactive until the type is set, so that the component doesn't become active without it.
        place.SetActive(false);
        place.Add<DeactivateForX>().m_deactivateType = DeactivateForX.DeactivateType.HideForChildren;
        place.SetActive(true);
    }
}
