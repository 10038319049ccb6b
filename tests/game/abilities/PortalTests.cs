/*
 * Sends Nessie through her portal and checks that she arrives, that an interruption gives her back
 * and that the portal stays shut while something else has her. Open starts the shark, sets up an
 * exit and opens the portal, so a test only has to step time. AssertFree is the common end: no
 * portal in use, and steering, collisions, danger and visibility as usual.
 */
namespace Brinefang.Tests;

public sealed class PortalTests : SharkTest
{
    static readonly Vector3 Exit = new(60, -70, 0);

    PortalController Portal => Shark.Get<PortalController>()!;

    void Open()
    {
        Play(SharkType.nessie, template: Content.Load<SceneObject>("Prefabs/Sharks/PF_PlayerSharkNessie"));
        // The exit needs this layer and a trigger collider as well as its PortalNessie to be
        // found.
        var exit = new SceneObject("Exit") { Layer = GameLogic.layerIndexEnvironmentCollider };
        exit.Transform.Position = Exit;
        exit.Add<SphereCollider>().IsTrigger = true;
        exit.Add<PortalNessie>();
        Portal.OpenPortal();
    }

    void AssertFree()
    {
        Assert.False(Portal.PortalIsInUse || PortalController.IsOpen);
        Assert.True(Shark.MovementControl.Enabled && Shark.CachedCollider.Enabled && !Shark.IsGodMode && !Shark.Holds.Hidden.IsOn);
    }

    [Fact]
    public void The_shark_comes_out_at_an_exit_nearby()
    {
        Open();
        StepSeconds(0.3f);
        Assert.True(Shark.IsGodMode && PortalController.IsOpen);
        // 2.5 seconds in all, by which time the journey has to be over.
        StepSeconds(2.2f);
        AssertFree();
        Assert.InRange(Vector3.Distance(Shark.position, Exit), 0, 6);
        Assert.InRange(GameLogic.distTravelledThisTime, 0, 40);   // it was carried most of the way
    }

    /// <summary>
    /// Four moments spread over the journey, so that its different stages are interrupted.
    /// </summary>
    [Theory]
    [InlineData(0.3f)]
    [InlineData(0.8f)]
    [InlineData(1.3f)]
    [InlineData(1.8f)]
    public void What_comes_between_gives_the_shark_back(float seconds)
    {
        Open();
        StepSeconds(seconds);
        Shark.Holds.ReleaseAll();
        // No frame passes after the release, so everything has to be given back at once.
        AssertFree();
    }

    /// <summary>The camera would stay at an opening chest, and a door would carry on with what isn't there any more.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void It_stays_shut_while_something_else_has_the_shark(bool isDoor)
    {
        Play(SharkType.nessie, template: Content.Load<SceneObject>("Prefabs/Sharks/PF_PlayerSharkNessie"));
        // A door shows in the cinematic state, anything else as a hold on Still; each alone has to
        // keep the portal shut.
        if (isDoor) Shark.Cinematics.cinematicState = Player.CinematicState.portalEnter;
        else Shark.Holds.Still.Take(this);
        Portal.OpenPortal();
        Assert.False(PortalController.IsOpen);
    }
}
