namespace Keel;

/// <summary>The frame loop. The whole game runs by calling <see cref="Step"/>, with or without a window.</summary>
public static class Engine
{
    /// <summary>Rises with every reset; see <see cref="PerSession{T}"/>.</summary>
    public static int Session { get; private set; }

    /// <summary>One logic frame of exactly 1/60 s.</summary>
    public static void Step()
    {
        FrameTimes.Start();
        Clock.Advance();
        MainThread.Pump();
        Input.Sample();
        World.StepLoads();
        FrameCalls.Start();
        UiInput.Step();
        FrameTimes.End(FramePhase.Input);
        if (Clock.Delta > 0) { FrameCalls.PhysicsSteps(); Physics.Step(Clock.Delta); }
        FrameTimes.End(FramePhase.Physics);
        FrameCalls.Updates();
        FrameTimes.End(FramePhase.Updates);
        Routines.Step(endOfFrame: false);
        FrameTimes.End(FramePhase.Routines);
        AnimationPlayers.Step();
        FrameTimes.End(FramePhase.Animation);
        FrameCalls.LateUpdates();
        FrameTimes.End(FramePhase.LateUpdates);
        Deaths.DestroyLeavers();
        UiCanvas.FitWindows();
        Routines.Step(endOfFrame: true);
        Deaths.DestroyLeavers();
        FrameTimes.End(FramePhase.Layout);
        Particles.Step();
        Drawing.StepVisibility();
        Sound.Step();
        FrameTimes.End(FramePhase.Effects);
    }

    /// <summary>Everything back to the first moment: objects, templates, physics, clocks, random numbers, preferences.</summary>
    public static void Reset()
    {
        World.Reset();
        Routines.Reset();
        Content.Reset();
        AnimationPlayers.Reset();
        Physics.Reset();
        Input.Reset();
        UiInput.Reset();
        Sound.Reset();
        Particles.Reset();
        AppNotices.Reset();
        Drawing.Reset();
        Preferences.Reset();
        ProtectedTexts.Reset();
        Device.Reset();
        MainThread.Reset();
        Clock.Reset();
        Rng.Reset();
        Log.Reset();
        FrameTimes.Reset();
        Session++;
    }
}
