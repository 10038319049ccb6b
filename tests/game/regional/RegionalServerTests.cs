/*
 * Checks the server that runs inside the game: how it routes commands to its subjects, which of
 * them need a proof, and how their memory survives restarts and damaged files. Anglers is a small
 * subject with one open and one guarded command, and Ask hands a request straight to a server
 * without the game's HTTP layer. The memory tests write files into the server folder first and
 * then read them through ServerMemory.
 */
namespace Brinefang.Tests;

public sealed class RegionalServerTests : RestartTest
{
    /// <summary>Remembers who has caught how many fish.</summary>
    sealed class Anglers : ServerSubject<Dictionary<string, int>>
    {
        /// <summary>
        /// Reading gives 0 for an unknown angler and stores nothing. Catching stores the count plus
        /// one and answers with it, and needs the auth proof.
        /// </summary>
        public override IEnumerable<ServerCommand> Commands =>
        [
            new(HttpVerb.Get, "caught", call => Yes(Kept.GetValueOrDefault(call.Parameters[0]))),
            new(HttpVerb.Post, "catch", call => Yes(Kept[call.Parameters[0]] = Kept.GetValueOrDefault(call.Parameters[0]) + 1), Proof.Auth),
        ];
    }

    /// <summary>
    /// Without a given proof the auth field is empty, which guarded commands refuse.
    /// </summary>
    static string Ask(RegionalServer server, HttpVerb verb, string path, string auth = "") =>
        server.Answer(new(verb, RegionalServer.Base + path, [], new Dictionary<string, string> { ["auth"] = auth }, 15));

    [Fact]
    public void Requests_without_an_address_reach_the_subjects_that_have_a_file()
    {
        Boot();
        string? got = null;
        HTTPRequest.GET(RegionalServer.Base + "servertime", new Dictionary<string, string>(), 15, answer => got = answer.GetDataAsText);
        Assert.Null(got);   // never within the call
        Step(2);
        Assert.StartsWith("""{"data":{"time":""", got);
    }

    [Fact]
    public void A_subject_remembers_what_those_changed_who_may()
    {
        var server = new RegionalServer(new Anglers());
        Assert.Contains("refused", Ask(server, HttpVerb.Post, "catch/7"));
        // Still 0, so the refused request above changed nothing.
        Assert.Equal("""{"data":0}""", Ask(server, HttpVerb.Get, "caught/7"));
        // The proof is made from the same path that is asked for, including the angler's number.
        Assert.Equal("""{"data":1}""", Ask(server, HttpVerb.Post, "catch/7", RequestProof.Auth("catch/7")));

        server = new RegionalServer(new Anglers());   // the program was started again
        Assert.Equal("""{"data":1}""", Ask(server, HttpVerb.Get, "caught/7"));
        Assert.Contains("refused", Ask(server, HttpVerb.Get, "nothing/7"));
    }

    /// <summary>
    /// A record, so the tests compare by value. Kilos may be missing and is then 1.
    /// </summary>
    sealed record Catch(string Fish, int Kilos = 1);

    /// <summary>One damaged letter can rename a value. Some files may not even be opened.</summary>
    [Theory]
    [InlineData("[null]"), InlineData("""[{"Fysh":"Cod"}]"""), InlineData("""[{"Fish":"Cod","Kylos":9}]"""), InlineData("""[{"Fish":"Eel"}]""", true)]
    public void What_a_server_remembers_has_a_copy(string damaged, bool isShut = false)
    {
        var file = Path.Combine(Directory.CreateDirectory(Path.Combine(Folder, "server")).FullName, "Catches.json");
        File.WriteAllText(file, damaged);
        // Holds the file open without sharing, so that reading it fails. Its content is sound but
        // says Eel, which would betray a read.
        using var holder = isShut ? new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None) : null;
        File.WriteAllText(Path.Combine(Folder, "server", "Catches.json.copy"), """[{"Fish":"Cod","Kilos":9}]""");
        // The copy wins in each case. With "Kylos" a lenient reader would have returned a Cod of 1
        // kilo and lost the 9 unnoticed.
        Assert.Equal([new("Cod", 9)], new ServerMemory<List<Catch>>("Catches").Value);
    }

    [Fact]
    public void What_another_version_remembered_stays()
    {
        var folder = Directory.CreateDirectory(Path.Combine(Folder, "server")).FullName;
        foreach (var file in (string[])["Catches.json", "Catches.json.copy"])
            File.WriteAllText(Path.Combine(folder, file), """[{"Fish":"Cod","Bait":"Worm"}]""");
        // Here the copy has the unknown "Bait" as well. When neither file fits exactly, the
        // unknown field is ignored and the rest is kept, with Kilos at its default of 1.
        Assert.Equal([new("Cod")], new ServerMemory<List<Catch>>("Catches").Value);
    }

    [Fact]
    public void The_proof_is_what_the_server_expects()
    {
        (ServerAddresses.Instance.AuthSalt, ServerAddresses.Instance.SignatureSalt) = ("ab12", "xyz");
        Assert.Equal("1934cdfdd777e2da", RequestProof.Auth("scorev2/15/42"));
        Assert.Equal("f6442a961755d5ed", RequestProof.Signature("crosspromotion/brin", "1767225600"));
    }
}
