namespace Brinefang;

/// <summary>
/// Writes eased progress into an output, and ends with it: finished, or interrupted when the object went or a newer tween came.
/// </summary>
public class TweenTransition(
    TweenClock clock, float duration, TweenEaser easer, TweenOutput output, TimeBasedTransition.PlaybackMode playbackMode)
    : TimeBasedTransition(clock, duration, playbackMode)
{
    /// <summary>What the output got last.</summary>
    public float EasedTime { get; private set; }

    protected override void OnBegan()
    {
        if (output)
        {
            output.Destroyed += HandleOutputDestroyed;
            output.Init(this);
            output.DestroyConflictingTweenOutputs();
        }
        base.OnBegan();
    }

    protected override void UpdateTween()
    {
        EasedTime = easer.Ease(NormalizedTime);
        try { output.Output(EasedTime); }
        catch (Exception e) { VelkLogger.LogError($"Exception caught from TweenOutput: {e}"); }
    }

    protected override void OnCleanedUp()
    {
        base.OnCleanedUp();
        output.Destroyed -= HandleOutputDestroyed;
        EngineObject.Destroy(output);
    }

    void HandleOutputDestroyed(object? sender, TweenOutput.DestroyedEventArgs args) => Interrupt();

    public override string ToString() => $"{base.ToString()}, Output: {output}, Easer: {easer}";
}
