using System.Collections;

namespace Brinefang;

/// <summary>
/// Moves the game between front end, run and results. Its long sequences are routines on <see cref="King._Instance"/>; while
/// one of them changes the state, the tick rests.
/// </summary>
public sealed class FlowManager
{
    public enum EState { LoadingFrontEnd, InFrontEnd, LoadingGame, InGame, ResultsScreen, UnloadingGame }

    const float SecondsBetweenFrontEndTasks = 0.25f;
    internal const float MostSecondsForAnswers = 10;

    bool mNewFLowStateIsReady;
    EState mPreviousState = EState.UnloadingGame;
    float mFlowStateDeltaTime;

    public FlowManager()
    {
        Boot = new(this);
        FrontEnd = new(this);
        RunStart = new(this);
        Results = new(this);
    }

    // What leads from one state to the next, in the order of a session
    public BootSequence Boot { get; }
    public FrontEnd FrontEnd { get; }
    public RunStart RunStart { get; }
    public RunResults Results { get; }

    public EState State { get; private set; } = EState.LoadingFrontEnd;

    /// <summary>A run in a world of its own, by rules of its own.</summary>
    public static bool IsEventRun => RunKind.Now.World is not null;

    /// <summary>A new state begins; the tick rests until it has settled.</summary>
    internal void Enter(EState state)
    {
        mNewFLowStateIsReady = false;
        State = state;
    }

    internal void Settle() => mNewFLowStateIsReady = true;

    /// <summary>Every frame.</summary>
    public void LogicUpdate()
    {
        if (!mNewFLowStateIsReady) return;
        if (State != mPreviousState)
        {
            mPreviousState = State;
            FrontEnd.firtIterationDone = false;
            return;
        }
        mFlowStateDeltaTime -= Clock.Delta;
        if (mFlowStateDeltaTime > 0) return;
        mFlowStateDeltaTime = SecondsBetweenFrontEndTasks;
        if (State == EState.InFrontEnd) FrontEnd.RunFrontEndTasks();
    }

    public void ChangeLanguage(string lang)
    {
        try { Localization.instance.currentLanguage = lang; }
        catch (Exception e)
        {
            VelkLogger.LogError($"Caught exception while trying to change language to {VelkUtilities.ReplaceNonCharacters(lang, "?")} : {e}");
        }
    }

    /// <summary>What goes wrong in it is logged and holds up nothing.</summary>
    internal static void Guarded(Action run)
    {
        try { run(); }
        catch (Exception e) { Log.Exception(e); }
    }

    /// <summary>Answers that never come hold nobody up.</summary>
    internal static IEnumerator WaitAtMost(float seconds, Func<bool> answered)
    {
        var end = Clock.RealTime + seconds;
        while (!answered() && Clock.RealTime < end) yield return null;
    }
}
