/*
 * Samples the floor from the sea's left limit to its right one and puts a trigger box tagged
 * "Shore" wherever land and water change over.
 */
namespace Brinefang;

/// <summary>Marks where the land meets the water, for those who can't swim.</summary>
public sealed class Shores : ISceneBuilder
{
    const float Step = 0.5f, Deepest = 0.3f;   // units

    static readonly Vector3 Size = new(1.5f, 8, 6);

    public SeaPlan plan = new();

    public void Build(SceneObject scene)
    {
        var map = plan.Map;
        var wasLand = IsLand(map, plan.left);
        for (var x = plan.left + Step; x < plan.right; x += Step)
        {
            var land = IsLand(map, x);
            // Either direction counts. The mark stands at the first sample after the change, up to
            // one Step right of the true edge; anything narrower than Step can be missed.
            if (land != wasLand) Mark(scene, x);
            wasLand = land;
        }
    }

    /// <summary>
    /// Shallows count as land: a floor at -0.2 does, one at -0.4 doesn't.
    /// </summary>
    bool IsLand(SeaMap map, float x) => map.FloorBelow(x, plan.top) > -Deepest;

    static void Mark(SceneObject scene, float x)
    {
        var shore = new SceneObject("Shore", scene) { Tag = "Shore" };
        shore.Transform.LocalPosition = new Vector3(x, 0, 0);
        var line = shore.Add<BoxCollider>();
        (line.Size, line.IsTrigger) = (Size, true);
    }
}
