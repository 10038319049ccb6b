/*
 * Brings the game into a run that starts from the same seed each time, for the measures that
 * derive from it. StartRun has to come first: it resets the engine and steps it until the game is
 * in play. GatherCrowd can then fill the live area with fish, as it needs the spawner manager and
 * the camera's bounds.
 */
namespace Brinefang.Bench;

/// <summary>Something to be measured in a real run, with a shark that lives on.</summary>
public abstract class RunMeasure : Measure
{
    protected static void StartRun(SharkType shark = SharkType.none, string gear = "")
    {
        Reset();
        Rng.Seed(5);
        Scenes.Load("Splash");
        if (shark != SharkType.none) QuickStart.Play(shark, gear);
        else
        {
            StepUntil(() => King._Instance && King._FlowManager.State == FlowManager.EState.InFrontEnd);
            King._Instance.Run(King._FlowManager.RunStart.LaunchGamePlay_fromLoadingTips());
        }
        StepUntil(() => King._FlowManager.State == FlowManager.EState.InGame);
        if (Scenes.FindByType<Popup_ShowControlsOrCalibration>() is { } help) help.OnAcceptClicked();
        GameLogic.ms_player.Holds.Invulnerable.Take(GameLogic.ms_player);   // it must not starve
    }

    /// <summary>Some of every kind of fish, in the part of the sea that lives.</summary>
    protected static void GatherCrowd(int number)
    {
        var kinds = Content.List("Prefabs/Fish").Select(Content.Load<SceneObject>).Where(one => one && one.Get<AIGenericFish>()).ToArray();
        var here = CameraView.keepAliveWorldBoundsFast;
        for (var i = 0; i < number; i++)
        {
            var place = new Vector3(Rng.Range(here.x0, here.x1), Rng.Range(here.y0, here.y1), 0);
            var home = new SceneObject("Home") { Transform = { Position = place } };
            // Each fish gets a home of its own that never despawns it, and is spared the cull off
            // screen, so that swimming out of view doesn't thin the crowd.
            var spawner = home.Add<Spawner>();
            spawner.m_neverDespawn = true;
            // The kinds take turns: 7 fish of 3 kinds make 3, 2 and 2.
            var fish = App.ms_spawnerManager.Spawn(kinds[i % kinds.Length]!, spawner, place, Quaternion.Identity);
            fish.Get<SpawnedObject>()!.offScreenCull = false;
        }
    }

    protected static void StepUntil(Func<bool> reached)
    {
        while (!reached()) Engine.Step();
    }
}
