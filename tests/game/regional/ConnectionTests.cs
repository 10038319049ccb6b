/*
 * Checks what requests the game sends and which caller hears which answer, with a server that
 * answers only when told to. Server puts a SlowServer in Device.Http and sets the address; a test
 * then reads the calls in Waiting and answers them by their place there. That place is the order
 * of sending, so answers can be given in another order than the requests.
 */
using System.Text;

namespace Brinefang.Tests;

public sealed class ConnectionTests : FlowTest
{
    /// <summary>Keeps every call until it is told to answer.</summary>
    sealed class SlowServer : IHttp
    {
        /// <summary>
        /// Answered calls stay in the list, so the place of a call never changes.
        /// </summary>
        public readonly List<(HttpCall Call, Action<HttpAnswer> Answer)> Waiting = [];
        public void Send(HttpCall call, Action<HttpAnswer> answer) => Waiting.Add((call, answer));

        public void Answer(int call, string text, int status = 200)
        {
            Waiting[call].Answer(new HttpAnswer(status, Encoding.UTF8.GetBytes(text), new Dictionary<string, string>()));
            // These frames let the answer reach its caller before the test goes on.
            Step(2);
        }
    }

    static SlowServer Server(string address = "https://regional.example")
    {
        var server = new SlowServer();
        Device.Http = server;
        ServerAddresses.Instance.Regional = address;
        return server;
    }

    [Fact]
    public void A_request_says_who_sends_it_and_carries_its_fields()
    {
        var server = Server();
        (ServerAddresses.Instance.AuthSalt, ServerAddresses.Instance.SignatureSalt) = ("ab12", "xyz");
        RixConnectionManager.Instance.SendParamsHttpRequest("scorev2", ["15", "a/b"], ["score", "name"], [7, "7"], null, HttpVerb.Post, withAuth: true);
        RixConnectionManager.Instance.SendParamsHttpRequest("shop", ["42"], null, null, null, HttpVerb.Get);
        ServerAddresses.Instance.Promotions = "https://other.example";
        BrinCrossPromotion.Instance.checkEnable();
        var (first, second, third) = (server.Waiting[0].Call, server.Waiting[1].Call, server.Waiting[2].Call);
        // The slash inside "a/b" is escaped, so it doesn't begin another part of the path. The
        // number 7 and the text "7" stay different in the body.
        Assert.Equal(("https://regional.example/scorev2/15/a%2Fb", """{"score":7,"name":"7"}""", "09051000", 15),
            (first.Url, Encoding.UTF8.GetString(first.Body), first.Headers["clientVersion"], first.Seconds));
        // The proof is made over the escaped path without the host.
        Assert.True(RequestProof.Holds(Proof.Auth, "scorev2/15/a%2Fb", first.Headers));
        Assert.Equal((HttpVerb.Get, "{}", false), (second.Verb, Encoding.UTF8.GetString(second.Body), second.Headers.ContainsKey("auth")));
        Assert.Equal("https://other.example/crosspromotion/brin", third.Url);
        Assert.True(RequestProof.Holds(Proof.Signature, "crosspromotion/brin", third.Headers));
    }

    /// <summary>What a card has left may be asked for while its reward is drawn, and be told first, as it was before or after that.</summary>
    [Theory]
    [InlineData("true", 6), InlineData("false", 7)]
    public void Reward_of_a_card_comes_once_whichever_answer_is_first(string isDrawn, int daysLeft)
    {
        Boot();
        StepUntil(static () => RixPVPManager.Instance.HasUserID);
        // The server is swapped only after the boot, whose own requests must be answered to get a
        // user ID.
        var (server, card) = (Server(), CardManager.Instance.cardWeekly);
        card.request();
        Answer(RixProtocol.QUERYCARDINFO, """{"errcode":-1,"data":{"hasCard":true,"dailyRewardDrawn":false,"dayRemain":7}}""");
        var coins = Currency.coins;
        card.requestClaim(static _ => { });
        card.request();
        // The status tells either the time after the draw (6 days) or before it (7). Both must end
        // at 6 days and 1500 coins: the answer to the claim may not take a day off twice, nor be
        // lost.
        Answer(RixProtocol.QUERYCARDINFO, $$$"""{"errcode":-1,"data":{"hasCard":true,"dailyRewardDrawn":{{{isDrawn}}},"dayRemain":{{{daysLeft}}}}}""");
        Answer(RixProtocol.WITHDRAWCARDREWARD, """{"errcode":-1}""");
        Assert.Equal((coins + 1500, 6, false), (Currency.coins, card.remainingDays, card.canClaim));

        // The last call with that name is the one answered, so the second question about the card
        // gets this answer and not the first.
        void Answer(string what, string text) => server.Answer(server.Waiting.FindLastIndex(one => one.Call.Url.Contains(what)), text);
    }

    [Fact]
    public void Each_caller_hears_the_answer_to_its_own_request()
    {
        var server = Server();
        var heard = new List<string>();
        RixConnectionManager.Instance.SendHttpRequest("pvppoint/1", (_, answer) =>
        {
            heard.Add($"first {answer?["data"]}");
            RixConnectionManager.Instance.SendHttpRequest("pvppoint/1", (_, again) => heard.Add($"again {again?["data"]}"));
        });
        // This asks for the same path while the first request is waiting. It is sent, but its
        // caller isn't called even when answer 2 comes. The request made inside the first callback
        // does hear its answer, so the path has to be free again before that callback runs.
        RixConnectionManager.Instance.SendHttpRequest("pvppoint/1", (_, _) => heard.Add("never"));
        server.Answer(1, """{"data":2}""");
        server.Answer(0, """{"data":1}""");
        server.Answer(2, """{"data":3}""");
        Assert.Equal(["first 1", "again 3"], heard);
    }

    /// <summary>
    /// A failed status, a text that isn't JSON and JSON that isn't an object all count as no
    /// answer. The callback still comes, with two nulls; heard would stay null if it didn't.
    /// </summary>
    [Theory]
    [InlineData(500, "{}"), InlineData(200, "<html>"), InlineData(200, "[1]")]
    public void A_bad_answer_is_none(int status, string text)
    {
        var server = Server();
        (object?, object?)? heard = null;
        RixConnectionManager.Instance.SendParamsHttpRequest("shop", null, null, null, (request, answer) => heard = (request, answer), HttpVerb.Get);
        server.Answer(0, text, status);
        Assert.Equal((null, null), heard);
    }

    [Fact]
    public void Nothing_goes_over_an_open_line_or_without_a_network()
    {
        ExpectError("https");
        var (server, answers) = (Server("http://regional.example"), 0);
        RixConnectionManager.Instance.SendHttpRequest("servertime", (_, _) => answers++);
        RixConnectionManager.Instance.SendHttpRequest("servertime", (_, _) => answers++);
        // With the address in order again, only the missing network can stop the third request.
        ServerAddresses.Instance.Regional = "https://regional.example";
        Device.Reachable = false;
        RixConnectionManager.Instance.SendHttpRequest("servertime", (_, _) => answers++);
        // Refused callers are answered at once, without a step. Both requests to the same path are
        // answered, so a refused one doesn't block the next.
        Assert.Equal((3, 0), (answers, server.Waiting.Count));
    }
}
