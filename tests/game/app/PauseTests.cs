/*
 * Checks how the pause state of App and the scale of the clock follow each other. Overlays hold
 * the game through a stack of scene objects, while other code sets paused or pausedForResults
 * directly. Each test starts in a fresh, empty run loaded by the constructor.
 */
namespace Brinefang.Tests;

public sealed class PauseTests : RunFixture
{
    public PauseTests() => Load();

    [Fact]
    public void Time_stands_still_until_the_last_overlay_is_gone()
    {
        var (map, dialog) = (new SceneObject("Map"), new SceneObject("Dialog"));
        App.AddToPauseStack(map);
        // Adding the same object again changes nothing: the count is 2 after three calls, and a
        // single removal is enough to release the map.
        App.AddToPauseStack(map);
        App.AddToPauseStack(dialog);
        Assert.Equal(2, App.PauseStack.Count);

        App.RemoveFromPauseStack(map);
        Assert.Equal((true, 0f), (App.paused, Clock.Scale));
        App.RemoveFromPauseStack(dialog);
        Assert.Equal((false, 1f), (App.paused, Clock.Scale));
    }

    [Fact]
    public void A_destroyed_overlay_holds_the_game_no_longer()
    {
        var dialog = new SceneObject("Dialog");
        App.AddToPauseStack(dialog);
        EngineObject.DestroyNow(dialog);
        // Destroying the overlay does not release the pause at once; the dead entry is dropped
        // during the next frame.
        Assert.True(App.paused);
        Step();
        Assert.False(App.paused);
    }

    [Fact]
    public void Nothing_can_not_pause()
    {
        ExpectError("Attempting to add a null object to the pause stack!");
        App.AddToPauseStack(null);
        Assert.False(App.paused);
    }

    [Fact]
    public void Slow_motion_comes_back_after_a_pause_and_results_leave_time_alone()
    {
        App.ms_gameLogic.SlowMotion.StartWolfSlowMotion();
        App.paused = true;
        Assert.Equal(0, Clock.Scale);
        App.paused = false;
        Assert.Equal(0.5f, Clock.Scale);
        // A pause for the results counts as paused but runs at full speed, so it overrides the
        // slow motion of 0.5 as well.
        App.pausedForResults = true;
        Assert.Equal((true, 1f), (App.paused, Clock.Scale));
    }

    /// <summary>Someone else steers the camera meanwhile, and gives it back later.</summary>
    [Fact]
    public void A_pause_leaves_the_camera_as_it_is()
    {
        GameLogic.ms_gameCamera.m_state = GameCamera.State.cinematic;
        App.paused = true;
        Assert.Equal(GameCamera.State.cinematic, GameLogic.ms_gameCamera.m_state);
    }

    [Fact]
    public void Overlays_of_one_run_do_not_hold_the_next()
    {
        var lasting = new SceneObject("Lasting");
        // The object survives the change of scene, so the stack can only be empty because the end
        // of the run clears it, not because its entry died.
        lasting.StayOnLoad();
        App.AddToPauseStack(lasting);
        Scenes.Load("Empty");
        Assert.Empty(App.PauseStack);
    }
}
