/*
 * Plays the opening fall by moving the shark to chosen heights and checking the camera, the bite
 * and the return of control. The cinematic is added by hand to the camera of a loaded run.
 */
namespace Brinefang.Tests;

public sealed class IntroCinematicTests : RunFixture
{
    [Fact]
    public void The_shark_falls_bites_and_may_swim_after_the_black_moment()
    {
        Load();
        var shark = GameLogic.ms_player;
        var camera = GameLogic.ms_gameCamera;
        var view = camera.Get<Camera>()!;
        // Kept before the cinematic narrows the view to 15, to compare at the end.
        var usual = view.FieldOfView;
        shark.Object.SetActive(true);
        camera.m_state = GameCamera.State.intro;
        var intro = camera.Add<IntroCinematic>();

        Step();
        Assert.InRange(shark.position.Y, 90, 100);
        Assert.False(shark.SharkCanMove);
        Assert.Equal((15f, 5f), (view.FieldOfView, intro.OutputPosition.Y));
        Assert.Equal(intro.OutputPosition, camera.Transform.Position);
        Assert.InRange(camera.Transform.Forward.Y, 0.999f, 1);   // it looks up

        Drop(shark, 25);
        Assert.Equal(AnimControl.State.attack, shark.animControl.m_state);

        Drop(shark, 8);
        Step(95);
        Assert.False(intro);
        Assert.True(shark.SharkCanMove);
        Assert.Equal((usual, GameCamera.State.ahead), (view.FieldOfView, camera.m_state));
    }

    /// <summary>
    /// Changes the height alone, and the one frame lets the cinematic react to it.
    /// </summary>
    static void Drop(Player shark, float height)
    {
        shark.Transform.Position = shark.position with { Y = height };
        Step();
    }
}
