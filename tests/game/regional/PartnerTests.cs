/*
 * Checks that what is asked of the partner is answered by events, and only after the call has
 * returned. Listen writes the events into a list, and Hear makes a request, steps on and returns
 * what was heard as one text. Listen has to follow each boot, before the first Hear.
 */
namespace Brinefang.Tests;

public sealed class PartnerTests : RestartTest
{
    static INativeImplementation Partner => IAPCNManager.Instance;

    readonly List<string> heard = [];

    void Listen()
    {
        // Registers for all events, so an unexpected one shows up in the compared text as well.
        foreach (var one in Enum.GetValues<RixEvents>())
            RixEventManager<RixEvents>.Instance.RegisterEvent(one, (what, with) => heard.Add($"{what} {with?[0]}"));
    }

    string Hear(Action ask, float seconds = 0.1f)
    {
        heard.Clear();
        ask();
        Assert.Empty(heard);   // never within the call
        StepSeconds(seconds);
        return string.Join(", ", heard);
    }

    [Fact]
    public void A_gift_code_brings_its_pack_once()
    {
        Boot();
        Listen();
        Assert.Equal("GiftExchangeFailed 21187", Hear(static () => Partner.GiftExchange("00000firstcharge")));
        // Both spellings are one code, sent before either answer is there: the first brings the
        // pack, the second is told 21190.
        Assert.Equal("GiftExchangeSucceeded oldStarter, GiftExchangeFailed 21190", Hear(static () =>
        {
            Partner.GiftExchange("brinefang");
            Partner.GiftExchange("BRINEFANG");
        }));
        Restart();
        Listen();
        Assert.Equal("GiftExchangeFailed 21190", Hear(static () => Partner.GiftExchange("BRINEFANG")));
    }

    [Theory]
    [InlineData(StandInMood.Well, "UpdatePlayerUserName status:0, reset:, nick:Mako, phone:, desc:", "Success")]
    [InlineData(StandInMood.Refuses, "UpdatePlayerUserName status:1, reset:, nick:Mako, phone:, desc:", "Failure")]
    [InlineData(StandInMood.Half, "UpdatePlayerUserName status:0, reset:, nick:M, phone:, desc:", "Failure")]
    [InlineData(StandInMood.Silent, "", null)]
    public void Answers_arrive_as_events(StandInMood mood, string name, string? video)
    {
        Boot();
        Listen();
        DesktopPartner.Mood = mood;
        Assert.Equal(name, Hear(static () => Partner.EditNickName("Mako")));
        var shown = Hear(static () => VideoAdsManager.Instance.ShowAd(AdLocationName.v4vcGems, null), seconds: 7);
        if (video is null) Assert.Equal("", shown);
        else Assert.StartsWith($"ShowVideoADEnd AdResult {{ type = {video}", shown);
    }

    [Fact]
    public void The_first_score_counts_as_sent_when_the_partner_says_so()
    {
        Boot();
        var receiver = RixOrbelPlayerReceiver.Instance;
        Preferences.Delete(RixOrbelPlayerReceiver.SubmitScoreKey);
        // None of these answers may set the key: nothing, no JSON, a status of 0, or a 1 given as
        // text.
        foreach (var said in new[] { "", "<html>", """{"status":0}""", """{"status":"1"}""" }) receiver.SubmitRankScoreCallback(said);
        Assert.False(Preferences.Has(RixOrbelPlayerReceiver.SubmitScoreKey));
        Partner.SubmitRankScore("1", "");
        Step(3);
        Assert.Equal(1, Preferences.GetInt(RixOrbelPlayerReceiver.SubmitScoreKey));
    }
}
