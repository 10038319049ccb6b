/*
 * Sends requests to RegionalServer through HTTPRequest and checks its answers and its memory. Ask
 * makes one request, steps the engine and returns the text, and the test that uses it boots the
 * program first. The other test needs no server: it sets both salts and compares RequestProof with
 * known results.
 */
namespace Brinefang.Tests;

public sealed class RegionalServerTests : RestartTest
{
    static string Ask(HttpVerb verb, string path, string auth = "")
    {
        string? got = null;
        var headers = new Dictionary<string, string> { ["auth"] = auth };
        if (verb == HttpVerb.Get) HTTPRequest.GET(RegionalServer.Base + path, headers, 15, answer => got = answer.GetDataAsText);
        else HTTPRequest.POST(RegionalServer.Base + path, (string?)null, headers, 15, answer => got = answer.GetDataAsText);
        Assert.Null(got);   // never within the call
        // The callback runs in a later frame, so got is still null until these steps are done.
        Step(2);
        return got!;
    }

    [Fact]
    public void Subjects_answer_and_remember()
    {
        Boot();
        Assert.StartsWith("""{"data":{"time":""", Ask(HttpVerb.Get, "servertime"));
        Assert.Equal("""{"data":0}""", Ask(HttpVerb.Get, "pvppoint/7"));
        Assert.Contains("refused", Ask(HttpVerb.Post, "scorev2/1/7"));
        // The proof is made from the same path that is asked for.
        Assert.Equal("""{"data":1}""", Ask(HttpVerb.Post, "scorev2/1/7", RequestProof.Auth("scorev2/1/7")));
        Assert.Equal("""{"data":5}""", Ask(HttpVerb.Get, "pvppoint/7"));
        // The engine is reset here, so the 5 has to outlive the running program.
        Restart();
        Assert.Equal("""{"data":5}""", Ask(HttpVerb.Get, "pvppoint/7"));
        Assert.Contains("refused", Ask(HttpVerb.Get, "nothing/7"));
    }

    [Fact]
    public void The_proof_is_what_the_server_expects()
    {
        (ServerAddresses.Instance.AuthSalt, ServerAddresses.Instance.SignatureSalt) = ("ab12", "xyz");
        Assert.Equal("1934cdfdd777e2da", RequestProof.Auth("scorev2/15/42"));
        Assert.Equal("f6442a961755d5ed", RequestProof.Signature("crosspromotion/brin", "1767225600"));
    }
}
