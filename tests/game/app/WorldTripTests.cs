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
            SwimTo(Scenes.Find(wayBack)!);
            Expect(Area.MainMap);
            StepSeconds(3);
            Assert.Equal((Area.MainMap, 1f), (Areas.currentArea, MathF.Round(Shark.Transform.LocalScale.X / Shark.Transform.LocalScale.Y, 3)));
        }
    }
}
