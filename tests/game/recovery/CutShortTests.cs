/*
 * Plays a new game for each worn thing, gets the thing working, lets one interruption happen and
 * checks whether it still works. Things holds, by name, the action that starts a thing and the
 * probe that tells whether it works, and Come brings about the interruption. All of them act on
 * the player that GameLogic holds at that moment. The order matters: the sea is emptied before the
 * start, and the probe must have succeeded once before the cut.
 */
namespace Brinefang.Tests;

/// <summary>Worn things at work in the real sea, and what happens to them when something comes between.</summary>
public sealed class CutShortTests : FlowTest
{
    static Player Shark => GameLogic.ms_player;

    /// <summary>
    /// Each key is also the name given to QuickStart.Play and looked up in the test's list, so the
    /// spelling must agree. An empty Start stands where being worn is enough.
    /// </summary>
    static readonly Dictionary<string, (Action Start, Func<bool> Works)> Things = new()
    {
        ["Vortex250"] = (static () => Shark.Gear.Vortex!.RequestEnable(), static () => Shark.Gear.isVortexSuctionActive),
        ["Cloaking Device"] = (static () => Shark.Gear.CloakingDev!.EnableDevice(), static () => Shark.Wounds.IsCloaking && !Shark.Wounds.IsAttackable()),
        ["Donut Float"] = (static () => Shark.Gear.m_donutFloat!.OnBitten(Vector3.UnitX), static () => Shark.Gear.m_donutFloat!.m_hasBeenBitten),
        ["Jet Pack"] = (Fly, static () => Shark.Jets.isJetPackBoosting),
        ["Skateboard"] = (LieOnAPier, static () => Shark.Gear.isSkateBoardInUse),
        ["Spike Mail"] = (static () => { }, static () => Shark.GetInChildren<SpikeMail>()!.m_using),
        ["Laser"] = (static () => { }, static () => Shoots<LaserBolt>()),
        ["Launcher Hat"] = (static () => { }, static () => Shoots<AIHommingProyectile>()),
    };

    /// <summary>
    /// The keys are not let go here, so they are still held down when the interruption comes.
    /// </summary>
    static void Fly()
    {
        Shark.Transform.Position = Shark.position with { Y = 4 };
        Shark.cachedRigidbody.Velocity = new(8, 8, 0);
        DeviceEvents.Key(Key.RightArrow, true);
        DeviceEvents.Key(Key.UpArrow, true);
        DeviceEvents.Key(Key.LeftShift, true);
    }

    static void LieOnAPier()
    {
        // The box is 1 high around y 2, so its top is at 2.5 and the shark, put at 4, starts above
        // it.
        var pier = new SceneObject("Pier") { Layer = GameLogic.layerIndexDefault };
        pier.Transform.Position = Shark.position with { Y = 2 };
        pier.Add<BoxCollider>().Size = new(60, 1, 4);
        Shark.Transform.Position = Shark.position with { Y = 4 };
    }

    /// <summary>At fresh prey, once a burst that had begun is over.</summary>
    static bool Shoots<T>() where T : Component
    {
        // A shot from before the cut would count as a new one, so the old ones are destroyed after
        // these frames. Each call spawns another tuna and steps the game itself, for up to 260
        // frames.
        Step(60);
        foreach (var old in Scenes.FindAllByType<T>()) EngineObject.Destroy(old.Object);
        App.ms_spawnerManager.Spawn(Content.Load<SceneObject>("Prefabs/Fish/PF_Tuna")!, null, Shark.position + Vector3.UnitX * 6, Quaternion.Identity);
        for (var frame = 0; frame < 200; frame++)
        {
            Step();
            if (Scenes.FindByType<T>()) return true;
        }
        return false;
    }

    [Theory]
    [InlineData("death", "Skateboard,Spike Mail")]
    [InlineData("a revival", "Jet Pack,Skateboard,Spike Mail,Laser,Launcher Hat")]
    [InlineData("a pause", "Vortex250,Cloaking Device,Donut Float,Jet Pack,Skateboard,Spike Mail")]
    [InlineData("a gold rush", "Vortex250,Cloaking Device,Jet Pack,Skateboard,Spike Mail,Laser,Launcher Hat")]
    [InlineData("another area", "Skateboard,Spike Mail,Laser,Launcher Hat")]
    public void Worn_things_end_with_what_comes_between_or_go_on(string cut, string goOn)
    {
        foreach (var (name, (start, works)) in Things)
        {
            Engine.Reset();
            Scenes.Load("Splash");
            QuickStart.Play(SharkType.reef, name);
            StepUntil(() => King._Instance && Flow.State == FlowManager.EState.InGame);
            Step(60);
            SendCreaturesAway();
            start();
            StepUntil(works);
            Come(cut);
            Step(2);
            // This holds both ways: after "death" the Jet Pack is not in the list, so its probe
            // must give false.
            Assert.True(goOn.Split(',').Contains(name) == works(), $"{name} after {cut}");
        }
    }

    /// <summary>A bite taken or given would end some of them, too.</summary>
    static void SendCreaturesAway()
    {
        // The spawner stops first, or it could replace what is destroyed next.
        App.ms_spawnerManager.Enabled = false;
        foreach (var creature in Scenes.FindAllByType<Edible>()) EngineObject.Destroy(creature.Object);
        Step();
    }

    static void Come(string cut)
    {
        switch (cut)
        {
            case "death":
                Shark.healthPower = 0;
                StepUntil(static () => Shark.isDead);
                break;
            case "a revival":
                // The shark has to be dead before it can come back, so this waits for isDead
                // first.
                Come("death");
                Shark.Death.ComeBackToLife(fromVideoAd: false);
                break;
            case "a pause":
                App.AddToPauseStack(new SceneObject("Menu"));
                // These are 1200 frames, and nothing takes the menu off the stack, so the probe is
                // asked while the game is still paused.
                Step(60 * 20);
                break;
            case "a gold rush":
                Shark.GoldRush.IsGoldRush = true;
                break;
            case "another area":
                Tricks.All["enter Arctic"]();
                StepUntil(static () => GameLogic.ms_player.Cinematics.isInCinematic);
                break;
        }
    }
}
