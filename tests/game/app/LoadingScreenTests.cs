/*
 * Runs the loading screen on its own, with game time stopped, to see its tips rotate and its dots
 * appear. Show makes a screen from the prefab with a chosen number of usable tips, and Shown
 * returns the single active one, failing if there are none or several.
 */
namespace Brinefang.Tests;

public sealed class LoadingScreenTests : EngineTest
{
    public LoadingScreenTests()
    {
        Scenes.Load("MainMenu");
        Clock.Scale = 0;   // as always while a run loads
    }

    [Fact]
    public void Tips_take_turns_and_the_dots_come_one_by_one()
    {
        var screen = Show(keptTips: 5);
        var (tip, text) = (Shown(screen), screen.m_loadingLabel.Text);
        Step(7);
        Assert.Equal(text.Length + 1, screen.m_loadingLabel.Text.Length);
        for (var turn = 0; turn < 5; turn++)
        {
            StepSeconds(screen.m_tipCycleTime);
            // Arguments are evaluated from left to right, so the former tip is compared with the
            // new one, which the assignment then keeps for the next turn.
            Assert.NotEqual(tip, tip = Shown(screen));
        }
    }

    /// <summary>
    /// With zero usable tips the screen must run on without showing one; with a single tip the
    /// cycle must not switch it off.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void A_single_tip_stays(int kept)
    {
        var screen = Show(kept);
        StepSeconds(7);
        Assert.Equal(kept, screen.m_tips.Count(tip => tip.Active));
    }

    [Fact]
    public void A_tip_of_an_unknown_kind_is_reported_and_left_out()
    {
        ExpectError("ShouldDisableTip(..) Unknown TipType: 99 on Tip. Disabling as precaution.");
        var tip = new SceneObject("Tip").Add<TipDisabler>();
        tip.m_tipType = (TipDisabler.TipType)99;
        Assert.True(tip.ShouldDisableTip());
    }

    static SceneObject Shown(LoadingScreenManager screen) => Assert.Single(screen.m_tips, tip => tip.Active);

    /// <summary>The other tips are about collectables that nobody hunts at present.</summary>
    static LoadingScreenManager Show(int keptTips)
    {
        var template = Content.Load<SceneObject>("UIPrefabs/Menus/Menu_loading_screen")!;
        var made = template.Instantiate(GUIRoot.Instance.m_topLayer, before: screen =>
        {
            // The callback gets the copy before it is handed back, so the surplus tips carry their
            // disabler from the beginning. Skip spares the first tips and the template itself
            // stays unchanged.
            foreach (var tip in screen.Get<LoadingScreenManager>()!.m_tips.Skip(keptTips)) tip.Add<TipDisabler>().m_tipType = TipDisabler.TipType.Collectable;
        });
        return made.Get<LoadingScreenManager>()!;
    }
}
