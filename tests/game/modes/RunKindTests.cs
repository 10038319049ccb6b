namespace Brinefang.Tests;

public sealed class RunKindTests : FlowTest
{
    static (bool, bool, bool, bool) Flags => (GGJManager.Instance.mIsGGJRun, GameEventManager.Instance.IsPlayingGameEvent, PVPUIManager.isPVP, DataSharkEvo.Instance.isTrial);

    [Fact]
    public void A_run_is_what_its_menu_asked_for_and_the_next_one_is_usual()
    {
        Boot();
        GameProgress.BizLogic.m_userInCleanGroup = true;   // no popup in between
        ChooseEmptySea();
        PlayARun();
        BackToTheMenu();
        ((UIMenu_Main)MenuManager.Instance.GetCurrentMenu!).Play(new CleanUpRun());
        StepUntil(() => Flow.State == FlowManager.EState.InGame);
        Assert.Equal((true, false, false, false), Flags);
        BackToTheMenu();
        Assert.Equal(default, Flags);
        PlayARun();
        Assert.False(FlowManager.IsEventRun);
    }
}
