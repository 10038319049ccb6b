using System.Collections;

namespace Brinefang;

/// <summary>Loads the world of a run, step by step, behind the loading screen.</summary>
public static partial class RunWorld
{
    /// <summary>One step of loading a run: what the loading screen says, and what to wait for; nothing means one frame.</summary>
    public sealed record LoadingStep(string Info, Func<IWait?> LoadMethod);

    const int LoadedInFrame = 5;
    const string Hud = "UIPrefabs/HUD/HUD_ingame";

    /// <summary>Where the templates of everything that lives in the sea lie.</summary>
    static readonly string[] Life = ["Prefabs/Fish", "Prefabs/Jellyfish", "Prefabs/Crabs", "Prefabs/EnemySharks", "Prefabs/Hazards", "Prefabs/Far"];

    [PerSession] static partial bool knowsLife { get; set; }

    /// <summary>For developers: a scene in which every run takes place, whatever its kind.</summary>
    [PerSession] public static partial string? Stage { get; set; }

    static SharkStats Sharks => King._Instance._SharkStats;

    public static IEnumerator LoadScenes()
    {
        if ((Stage ?? RunKind.Now.World) is { } world) yield return Run(StepsOfWorld(world));
        else yield return Run(StepsOfSea(PlatformUtils.Instance.m_deviceType));
    }

    /// <summary>Weaker devices get a smaller sea.</summary>
    public static List<LoadingStep> StepsOfSea(PlatformUtils.DeviceType tier)
    {
        var size = tier switch
        {
            PlatformUtils.DeviceType.low => "low",
            PlatformUtils.DeviceType.medium => "medium",
            _ => "high",
        };
        var steps = new List<LoadingStep>
        {
            new("Load Empty Scene", () => Scenes.LoadSlowly("Empty")),
            new($"Load Master_{size}", () => Scenes.LoadSlowly($"Master_{size}")),
            new($"Load Master_spawn_{size}", () => King._Instance.Run(LoadLife($"Master_spawn_{size}"))),
            new("Load Hud", LoadHud),
        };
        if (tier >= PlatformUtils.DeviceType.medium) steps.Add(Beside("Load World Titanic", "World_Titanic"));
        if (tier >= PlatformUtils.DeviceType.high) steps.Add(Beside("Load World Volcano Island", "World_VolcanoIsland"));
        return WithHyperSpace(steps);
    }

    /// <summary>The first load of a creature takes a while. A few in each frame let the loading screen move meanwhile.</summary>
    static IEnumerator LoadLife(string scene)
    {
        if (!knowsLife)
            foreach (var few in Life.SelectMany(Content.List).Chunk(LoadedInFrame))
            {
                foreach (var template in few) Content.Load<SceneObject>(template);
                yield return null;
            }
        knowsLife = true;
        yield return Scenes.LoadSlowly(scene, beside: true);
    }

    /// <summary>One scene instead of the sea.</summary>
    static List<LoadingStep> StepsOfWorld(string scene) => WithHyperSpace(
        [new($"Load{scene}", () => Scenes.LoadSlowly(scene)), new("Load Hud", LoadHud)]);

    /// <summary>Nessie alone leaves the world for a while.</summary>
    static List<LoadingStep> WithHyperSpace(List<LoadingStep> steps)
    {
        if (Sharks.currentShark == SharkType.nessie) steps.Add(Beside("Load HyperSpace", "HyperSpace"));
        return steps;
    }

    static LoadingStep Beside(string info, string scene) => new(info, () => Scenes.LoadSlowly(scene, beside: true));

    static IWait? LoadHud()
    {
        if (Content.Load<SceneObject>(Hud) is { } hud) GUIRoot.Instance.SetMenuLayer(hud, cleanLayer: true);
        else VelkLogger.LogError($"There is no HUD: {Hud}");
        return null;
    }

    static IEnumerator Run(List<LoadingStep> steps)
    {
        var screen = LoadingScreenManager.Instance;
        for (var i = 0; i < steps.Count; i++)
        {
            if (screen) screen.SetLoadingInfo(steps[i].Info, (float)i / steps.Count);
            yield return steps[i].LoadMethod();
            Memory.Release();
            yield return null;
        }
        Memory.Compact();
        if (screen) screen.OnLoadingComplete();
    }
}
