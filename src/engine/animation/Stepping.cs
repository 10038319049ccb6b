namespace Keel;

/// <summary>Steps clips, tweens, particles and trails of one frame.</summary>
static class AnimationPlayers
{
    public static void Step()
    {
        Animation.StepAll();
        StateMachine.StepAll();
        Tweens.Step();
        ModelPoint.StepAll();
    }

    public static void Reset()
    {
        Animation.Reset();
        StateMachine.Reset();
        Tweens.Reset();
        ModelPoint.Reset();
    }
}
