using Area = Brinefang.AreaTransitionManager.Area;

namespace Brinefang.Tests;

/// <summary>Through every gate of the main sea, as a player goes, and home by the gate on the other side.</summary>
public sealed class WorldTripTests : FlowTest
{
    static AreaTransitionManager Areas => AreaTransitionManager.Instance!;
    static Player Shark => GameLogic.ms_player;

    static void SwimTo(SceneObject gate)
    {
        Shark.Transform.Position = gate.Transform.Position with { Z = 0 };
        GameLogic.ms_gameCamera.Snap();
    }

    void Expect(Area area) => StepUntil(() => Areas.currentArea == area && !Areas.IsInTransition && Shark.SharkCanMove, 600);

    [Fact]
    public void Every_gate_leads_into_its_world_and_back()
    {
        QuickStart.Play(SharkType.megalodon);
        StepUntil(() => Flow.State == FlowManager.EState.InGame);
        Shark.Holds.Invulnerable.Take(this);
        foreach (var (gate, area, wayBack) in new[]
        {
            ("PF_ArcticPortal", Area.Arctic, "PF_ArcticWayBack"),
            ("PF_AlienPortal", Area.AlienWorld, "PF_AlienWayBack"),
            ("PF_TitanicPortalEntry", Area.Titanic, "PF_TitanicWayBack"),
            ("PF_VolcanoIslandPortalEntry", Area.VolcanoIsland, "PF_VolcanoWayBack"),
        })
        {
            GameLogic.playerScore += 1_000_000;   // a gold rush keeps nobody
            SwimTo(Scenes.Find(gate)!);
            Expect(area);
            StepSeconds(3);
            Assert.Equal(area, Areas.currentArea);   // it doesn't lie in the gate that leads back
            CheckExits(area);
            SwimTo(Scenes.Find(wayBack)!);
            Expect(Area.MainMap);
            StepSeconds(3);
            Assert.Equal((Area.MainMap, 1f), (Areas.currentArea, MathF.Round(Shark.Transform.LocalScale.X / Shark.Transform.LocalScale.Y, 3)));
        }
    }

    /// <summary>Where nessie may come out again: some in reach, and none within a ship or rock.</summary>
    static void CheckExits(Area area)
    {
        var exits = Scenes.FindAllByType<PortalNessie>().Where(exit => exit.m_area == area).Select(static exit => exit.Transform.Position).ToList();
        Assert.True(exits.Count(exit => Vector3.Distance(exit, Shark.position) < 100) > 2, $"{area} has too few exits");
        foreach (var exit in exits)
        {
            List<Collider> solid = [];
            Physics.OverlapSphere(exit, 2, solid, GameLogic.layerBitDefault, triggers: false);
            Assert.True(solid.Count == 0, $"{area}: the exit at {exit} lies in {string.Join(", ", solid.Select(static one => one.Object.Path))}");
        }
    }

    static void Travel(Area area) =>
        Areas.CreateVortexAreaTransition(Areas.GetAreaTransition(area), suckIn: false, Shark.position, null).Begin();

    /// <summary>Starving, the end of the clock, and a pause and a gold rush on the way; only without a time limit the shark dies there.</summary>
    [Fact]
    public void Every_end_of_a_stay_leads_home_healthy()
    {
        QuickStart.Play(SharkType.tiger);
        StepUntil(() => Flow.State == FlowManager.EState.InGame);
        Step(60);
        foreach (var area in new[] { Area.Arctic, Area.Titanic, Area.VolcanoIsland })
        {
            Travel(area);
            Step(20);
            App.paused = true;
            Step(120);
            App.paused = false;
            Expect(area);
            Shark.healthPower = 0.001f;
            Expect(Area.MainMap);
            Assert.Equal((false, Shark.healthPowerMax), (Shark.isDead, MathF.Round(Shark.healthPower)));
        }
        foreach (var area in new[] { Area.Titanic, Area.VolcanoIsland })
        {
            GameLogic.playerScore += 1_000_000;
            Travel(area);
            Expect(area);
            Areas.TimeRestriction = 0.5f;
            Expect(Area.MainMap);
        }
        Travel(Area.AlienWorld);
        Expect(Area.AlienWorld);
        StepUntil(() => !Shark.GoldRush.IsGoldRush, 3000);
        Shark.healthPower = 0.001f;
        StepUntil(() => Shark.isDead);
        Assert.Equal(Area.AlienWorld, Areas.currentArea);
    }
}
