/*
 * Checks how a player's name and picture are fetched, changed and made fit to show. SignIn boots
 * the game and waits for the profile, and the tests then call Rename, either directly or through
 * the name window. The partner's mood, the server's mood and the network are set after signing in,
 * so that only the change of name meets them.
 */
using static Brinefang.AllHeadNameCate;

namespace Brinefang.Tests;

/// <summary>The player's name and face, as the regional server keeps them.</summary>
public sealed class ProfileTests : FlowTest
{
    static PlayerProfile Profile => PlayerProfile.Instance;
    static string? Message =>
        PopupManager.Instance.Messages.m_notification is var toast && toast && toast.Object.ActiveSelf ? toast.GetInChildren<Label>()!.Text : null;

    static void SignIn()
    {
        Boot();
        Profile.Fetch();
        StepUntil(() => Profile.Player is not null);
        Step(10);
    }

    [Fact]
    public void New_players_get_a_name_that_they_keep()
    {
        SignIn();
        var name = Profile.userName;
        Assert.InRange(name.Length, 3, 12);
        Assert.Equal("head0_reef", Profile.Player!.UserIcon);
        var old = RixPVPManager.Instance;
        Engine.Reset();
        SignIn();
        // A new manager proves that the reset took effect, so the equal name below was not just
        // left in memory.
        Assert.NotSame(old, RixPVPManager.Instance);
        Assert.Equal(name, Profile.userName);
    }

    /// <summary>
    /// The reason in the last column is null where the change succeeds. Lengths of 2 and 13 are
    /// refused, while 3 and 4 pass. A partner that refuses, stays silent or talks nonsense gives
    /// one and the same message, and a server that refuses or answers by half gives Error999.
    /// </summary>
    [Theory]
    [InlineData("小海星7", StandInMood.Well, StandInMood.Well, true, null)]
    [InlineData("", StandInMood.Well, StandInMood.Well, true, "FE_POPUP_UpdatePlayerProfile_EMPTYINPUTWARNNING")]
    [InlineData("a b", StandInMood.Well, StandInMood.Well, true, "FE_POPUP_UpdatePlayerProfile_CONTAINSPACE")]
    [InlineData("ab", StandInMood.Well, StandInMood.Well, true, "FE_POPUP_UpdatePlayerProfile_INPUTWARNNING01")]
    [InlineData("abcdefghijklm", StandInMood.Well, StandInMood.Well, true, "FE_POPUP_UpdatePlayerProfile_INPUTWARNNING01")]
    [InlineData("abc", StandInMood.Well, StandInMood.Well, false, "FE_RECHARGE_PACKAGE_NONETWORK_CONTENT")]
    [InlineData("大管理员", StandInMood.Well, StandInMood.Well, true, "RIX_BANTXT_TIP")]
    [InlineData("abc", StandInMood.Refuses, StandInMood.Well, true, "FE_CLOUDSAVE_LOGIN_ERROR_Velk.Server.UnknownError")]
    [InlineData("abc", StandInMood.Silent, StandInMood.Well, true, "FE_CLOUDSAVE_LOGIN_ERROR_Velk.Server.UnknownError")]
    [InlineData("abc", StandInMood.Nonsense, StandInMood.Well, true, "FE_CLOUDSAVE_LOGIN_ERROR_Velk.Server.UnknownError")]
    [InlineData("abc", StandInMood.Well, StandInMood.Refuses, true, "FE_POPUP_UpdatePlayerProfile_Error999")]
    [InlineData("abc", StandInMood.Well, StandInMood.Half, true, "FE_POPUP_UpdatePlayerProfile_Error999")]
    public void A_name_is_changed_or_one_is_told_why_not(string name, StandInMood partner, StandInMood server, bool reachable, string? why)
    {
        SignIn();
        var before = Profile.userName;
        (DesktopPartner.Mood, LocalServer.Mood, Device.Reachable) = (partner, server, reachable);
        var answers = new List<string?>();
        Profile.Rename(name, tiger, answers.Add);
        StepUntil(() => answers.Count > 0, 60 * 17);
        // Waits on after the first answer, so that a second one would be caught by the comparison
        // with a list of one.
        Step(60);
        Assert.Equal([why is null ? null : Localization.Get(why)], answers);
        // A failed change must leave both name and picture as they were, so the picture is still
        // reef although tiger was asked for.
        Assert.Equal((why is null ? name : before, why is null ? (int)tiger : (int)reef), (Profile.userName, Profile.Player!.UserIconIndex));
    }

    [Fact]
    public void Window_for_names_tells_of_success_after_another_one_hid_it()
    {
        SignIn();
        Popup_UpdateName.Open(needPVPUI: false);
        var window = PopupManager.Instance.GetCurrentPopup<UIPopup>()!.GetInChildren<Popup_UpdateName>()!;
        window.m_inputField.Text = "Finn";
        window.OnSureButtonClick();
        // Opened before the server's answer is in, so the rename succeeds while this message
        // covers the name window.
        var message = PopupManager.Instance.Messages.showMessage("OK", "OK", "OK", null, alwaysShowCloseButton: false);
        StepUntil(static () => Profile.userName == "Finn");
        message.Close(UIPopup.ECloseAction.AcceptButton);
        Step(30);
        Assert.Equal(Localization.Get("FE_POPUP_UpdatePlayerProfile_Success02"), window.m_successText.Text);
        Assert.True(window.m_successText.Object.Active);
    }

    /// <summary>Servers may send any name and number.</summary>
    [Fact]
    public void Records_of_others_are_made_fit_to_show()
    {
        Boot();
        // Numbers count from one and pictures from zero: 4 gives head3. Below 1 and above 30 the
        // first picture is used.
        foreach (var (number, picture) in ((int, string)[])[(-5, "head0_reef"), (0, "head0_reef"),
            (4, "head3_tiger"), (30, "head2_abyssharkEvolved"), (31, "head0_reef"), (int.MaxValue, "head0_reef")])
            Assert.Equal(picture, new RixPlayerVO { playerVo = 2, UserIconIndex = number }.UserIcon);
        Assert.Equal("123456789012", NameRules.Cut("1234567890123456"));
        // The shark takes two chars, so the text has 13. A cut at 12 would split the pair, and
        // therefore the whole shark goes.
        Assert.Equal("12345678901", NameRules.Cut("12345678901🦈"));
    }
}
