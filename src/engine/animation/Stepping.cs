namespace Keel;

/// <summary>Steps clips, state machines, tweens and points on models, in this order.</summary>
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
