namespace Brinefang;

/// <summary>On the colliders where a shark may come out of hyperspace.</summary>
public sealed class PortalNessie : Component
{
    /// <summary>That it counts when somebody looks for a way out, from 0 to 1.</summary>
    public float m_chance = 1;
    public AreaTransitionManager.Area m_area = AreaTransitionManager.Area.MainMap;
}

/// <summary>Spreads exits from hyperspace over a sea, so that there is one near every place.</summary>
public sealed class HyperspaceExits : ISceneBuilder
{
    const float Room = 8;            // free water around an exit
    const int Tries = 12;            // to find it near where one should be

    public SeaPlan plan = new();
    public AreaTransitionManager.Area area = AreaTransitionManager.Area.MainMap;

    /// <summary>The object that holds them.</summary>
    public string name = "NessiExitPortals";

    /// <summary>Units from one to the next.</summary>
    public float spacing = 60;

    public void Build(SceneObject scene)
    {
        var map = plan.Map;
        var dice = new Random(plan.seed);
        var holder = new SceneObject(name, scene);
        for (var y = plan.bottom; y < 0; y += spacing)
            for (var x = plan.left; x < plan.right; x += spacing)
                for (var left = Tries; left > 0; left--)
                {
                    var at = new Vector2(x + spacing * dice.NextSingle(), y + spacing * dice.NextSingle());
                    if (!map.IsFreeWater(at.X, at.Y, Room)) continue;
                    AddExit(holder, at);
                    break;
                }
    }

    void AddExit(SceneObject holder, Vector2 at)
    {
        var exit = new SceneObject("Exit", holder) { Layer = GameLogic.layerIndexEnvironmentCollider };
        exit.Transform.LocalPosition = new Vector3(at, 0);
        exit.Add<SphereCollider>().IsTrigger = true;
        exit.Add<PortalNessie>().m_area = area;
    }
}

/// <summary>The tunnel of light around a shark in hyperspace; it moves along with the camera.</summary>
public sealed class HyperspaceTunnel : Component
{
    protected override void OnEnable() => ShowSurface(false);
    protected override void OnDisable() => ShowSurface(true);

    /// <summary>It has none, however high the shark swims.</summary>
    static void ShowSurface(bool shown)
    {
        foreach (var surface in Scenes.FindAllByType<Water>())
            if (surface.Get<MeshRenderer>() is { } renderer) renderer.Enabled = shown;
    }

    protected override void OnLateUpdate() => Transform.Position = CameraView.position with { Z = Transform.Position.Z };
}
