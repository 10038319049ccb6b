namespace Brinefang;

/// <summary>
/// Moves the game between front end, run and results. Its long sequences are routines on <see cref="King._Instance"/>; while
/// one of them changes the state, the tick rests.
/// </summary>
public partial class FlowManager
{
    public enum EState { LoadingFrontEnd, InFrontEnd, LoadingGame, InGame, ResultsScreen, UnloadingGame }

    const float SecondsBetweenFrontEndTasks = 0.25f;

    bool mNewFLowStateIsReady;
    EState mPreviousState = EState.UnloadingGame;
    float mFlowStateDeltaTime;

    /// <summary>From the end of the boot to the first run: offers for the start of a session may show.</summary>
    bool mIsStartSession;

    /// <summary>The run that has just ended belonged to a clean-up or game event.</summary>
    bool mWasGGJamRun;

    public EState State { get; private set; } = EState.LoadingFrontEnd;

    /// <summary>Every frame.</summary>
    public void LogicUpdate()
    {
        if (!mNewFLowStateIsReady) return;
        if (State != mPreviousState)
        {
            mPreviousState = State;
            firtIterationDone = false;
            return;
        }
        mFlowStateDeltaTime -= Clock.Delta;
        if (mFlowStateDeltaTime > 0) return;
        mFlowStateDeltaTime = SecondsBetweenFrontEndTasks;
        if (State == EState.InFrontEnd) RunFrontEndTasks();
    }

    public void ChangeLanguage(string lang)
    {
        try { Localization.instance.currentLanguage = lang; }
        catch (Exception e)
        {
            VelkLogger.LogError($"Caught exception while trying to change language to {VelkUtilities.ReplaceNonCharacters(lang, "?")} : {e}");
        }
    }
}
