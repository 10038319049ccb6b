namespace Brinefang.Tests;

/// <summary>The whole game from its first scene on, one frame at a time.</summary>
public abstract class FlowTest : EngineTest
{
    protected static FlowManager Flow => King._FlowManager;

    protected static void Boot()
    {
        Scenes.Load("Splash");
        StepUntil(() => King._Instance && Flow.State == FlowManager.EState.InFrontEnd);
    }

    /// <summary>Runs take place in a world without ground, which loads at once.</summary>
    protected static void ChooseEmptySea() => RunWorld.Stage = "EmptyRun";

    protected static void PlayARun(RunKind? kind = null)
    {
        King._Instance.Run(Flow.RunStart.LaunchGamePlay_fromLoadingTips(kind));
        StepUntil(() => Flow.State == FlowManager.EState.InGame);
        if (Scenes.FindByType<Popup_ShowControlsOrCalibration>() is { } help) help.OnAcceptClicked();
        if (Scenes.FindByType<IntroCinematic>() is { Enabled: true } fall) StepUntil(() => !fall);
    }

    protected static void BackToTheMenu()
    {
        App.ms_gameLogic.End.OnPlayerDeath();
        StepUntil(() => Scenes.FindByType<Popup_ResultsScreen>() != null);
        Scenes.FindByType<Popup_ResultsScreen>()!.OnButtonClose();
        StepUntil(() => Flow.State == FlowManager.EState.UnloadingGame);
        StepUntil(() => MenuManager.Instance.CurrentMenuType == MenuManager.EMenuType.Main && Flow.State == FlowManager.EState.InFrontEnd);
    }

    protected static void AwaitContest()
    {
        (Counters.m_GameLoopCount, Counters.m_GameLoopDone) = (4, 4);
        var contests = LiveEventsManager.Instance;
        contests.Initialize();
        contests.TryToFindEvent();   // the menu may have asked for one already
        StepUntil(() =>
        {
            contests.LogicUpdate();
            return contests.State == LiveEventsManager.EState.EventReady;
        });
    }

    /// <summary>How often it sounds just now. A test that listens switches the sound on first.</summary>
    protected static int Heard(SoundPlayer.SoundEffect sound) => Scenes.FindAllByType<SoundSource>().Count(source =>
        source.IsPlaying && source.Clip == King._Instance._SoundPlayer.m_sounds[sound].m_audioClip);

    protected static void StepUntil(Func<bool> reached, int mostFrames = 600)
    {
        for (var frame = 0; !reached(); frame++)
        {
            Assert.True(frame < mostFrames, $"Still waiting after {mostFrames} frames");
            Step();
        }
    }
}
