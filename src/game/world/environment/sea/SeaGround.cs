/*
 * Builds a sea's colliders once, in OnCreate, from the plan's map: blocks of ground gathered into
 * strips, then four boxes around the plan's rectangle. The map is shaped on first use and then
 * kept by the plan, so a plan must be complete before anything asks for Map. SeaMap finds a sea
 * through this component's area and plan.
 */
namespace Brinefang;

/// <summary>A sea's solid ground and its outer limits, made when the scene loads.</summary>
public sealed class SeaGround : Component
{
    const string CollisionName = "level_01_collision";   // landing sharks look for it
    const int GroundLayer = 0, LimitLayer = 22;
    const string TurnBackTag = "WorldCollider";   // craft turn there
    const float Width = 120;         // of one part of the ground
    const float LimitThickness = 40;

    public SeaPlan m_plan = new();
    public AreaTransitionManager.Area m_area = AreaTransitionManager.Area.MainMap;

    /// <summary>There from the first moment, whatever the order in which a scene's components wake up.</summary>
    public SeaMap Map => m_plan.Map;

    protected override void OnCreate()
    {
        AddGround();
        AddLimits();
    }

    void AddGround()
    {
        // A block belongs to the strip of its first point and stays whole even where it crosses
        // into the next. Floor keeps strips equally wide on both sides of zero: x = 130 gives key
        // 1 and the name ending in 120, x = -5 gives key -1 and -120.
        var parts = GroundBlocks.Build(Map.Ground, Map.Outlines).GroupBy(block => MathF.Floor(block[0].X / Width)).OrderBy(part => part.Key);
        foreach (var part in parts)
        {
            var ground = new SceneObject($"{CollisionName} {part.Key * Width:0}", Object) { Layer = GroundLayer, Tag = TurnBackTag };
            var collider = ground.Add<GroundCollider>();
            foreach (var block in part) collider.AddBlock(block);
        }
    }

    void AddLimits()
    {
        var plan = Map.Plan;
        var middle = new Vector2(plan.left + plan.right, plan.bottom + plan.top) / 2;
        // Both sizes include the thickness at each end, so the boxes overlap at the corners and
        // leave no gap. From -100 to 300 the width is 480.
        var (width, height) = (plan.right - plan.left + 2 * LimitThickness, plan.top - plan.bottom + 2 * LimitThickness);
        Limit("left", new Vector2(plan.left - LimitThickness / 2, middle.Y), new Vector2(LimitThickness, height));
        Limit("right", new Vector2(plan.right + LimitThickness / 2, middle.Y), new Vector2(LimitThickness, height));
        Limit("bottom", new Vector2(middle.X, plan.bottom - LimitThickness / 2), new Vector2(width, LimitThickness));
        Limit("top", new Vector2(middle.X, plan.top + LimitThickness / 2), new Vector2(width, LimitThickness));
    }

    void Limit(string side, Vector2 at, Vector2 size)
    {
        var limit = new SceneObject($"Limit {side}", Object) { Layer = LimitLayer };
        limit.Transform.Position = new Vector3(at, 0);
        limit.Add<BoxCollider>().Size = new Vector3(size, LimitThickness);
    }
}
