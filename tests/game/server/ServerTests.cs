using System.Text;
using Velk.Server;
using VelkUsersLib;

namespace Brinefang.Tests;

public sealed class ServerTests : FlowTest
{
    /// <summary>A server that gives the same answer to everybody.</summary>
    sealed class OneAnswer(int status, string body) : IHttp
    {
        public readonly List<HttpCall> Calls = [];

        public void Send(HttpCall call, Action<HttpAnswer> answer)
        {
            Calls.Add(call);
            answer(status == 0 ? HttpAnswer.Unreachable("nobody there")
                : new HttpAnswer(status, Encoding.UTF8.GetBytes(body), new Dictionary<string, string>()));
        }
    }

    static (Error? Error, Dictionary<string, object?>? Result) Ask(int status, string body)
    {
        Device.Http = new OneAnswer(status, body);
        (Error?, Dictionary<string, object?>?)? got = null;
        Commander.Instance.RunCommand(new Command("Try", "/Try", "http://server", Command.Type.Normal),
            null, (error, result) => got = (error, result), retries: 0);
        Assert.Null(got);   // never within the call
        Step(2);
        return got!.Value;
    }

    [Theory]
    [InlineData(0, "", typeof(ServerConnectionError), "nobody there")]
    [InlineData(503, "", typeof(ServerConnectionError), "Status code: 503")]
    [InlineData(404, "", typeof(ClientConnectionError), "Status code: 404")]
    [InlineData(302, "", typeof(UnknownError), "Status code: 302")]
    [InlineData(200, "", typeof(InvalidServerResponseError), "(EMPTY RESPONSE)")]
    [InlineData(200, "[1]", typeof(InvalidServerResponseError), "(NOT JSON) [1]")]
    [InlineData(200, """{"response":7}""", typeof(InvalidServerResponseError), """(WRONG RESPONSE FORMAT) {"response":7}""")]
    [InlineData(200, "{}", typeof(InvalidServerResponseError), "(WRONG FORMAT) {}")]
    [InlineData(200, """{"error":{"message":"x","name":"E1"}}""", typeof(ServerInternalError), "x")]
    [InlineData(200, """{"maintenance":1}""", typeof(MaintenanceError), "Server maintenance in progress")]
    public void Bad_answers_arrive_as_errors(int status, string body, Type kind, string message)
    {
        ExpectError("[Velk.Server] " + kind.Name);
        var (error, result) = Ask(status, body);
        Assert.Equal((kind, message, null), (error!.GetType(), error.Message, result));
    }

    [Theory]
    [InlineData("""{"response":{"a":1},"error":{}}"""), InlineData("""{"response":"{\"a\":1}"}""")]
    public void Good_answers_arrive_as_results(string body) => Assert.Equal(1L, Ask(200, body).Result!["a"]);

    /// <summary>It may hold tokens and passwords.</summary>
    [Fact]
    public void No_line_of_the_log_holds_an_answer()
    {
        var lines = new List<string>();
        Log.Written += line => lines.Add(line.Message);
        AllowErrors();
        Ask(200, """{"respons":{"sessionToken":"s3cret"}}""");
        Assert.NotEmpty(lines);
        Assert.DoesNotContain(lines, line => line.Contains("s3cret"));
    }

    /// <summary>The example that the storage service documents.</summary>
    [Fact]
    public void Requests_for_saves_in_the_cloud_are_signed()
    {
        var credentials = new Dictionary<string, string>
        {
            ["AccessKeyId"] = "AKIAIOSFODNN7EXAMPLE",
            ["SecretAccessKey"] = "wJalrXUtnFEMI/K7MDENG/bPxRfiCYEXAMPLEKEY",
            ["SessionToken"] = "",
            ["Expiration"] = "1175139620",
        };
        Assert.EndsWith("/johnsmith/photos/puppy.jpg?AWSAccessKeyId=AKIAIOSFODNN7EXAMPLE&Signature=NpgCjnDzrM%2BWFzoENXmpNDUsSn8%3D&Expires=1175139620",
            S3Request.BuildAWSRequest("GET", "johnsmith/photos/puppy.jpg", credentials).Address);
    }

    [Fact]
    public void A_command_rests_after_each_call()
    {
        var now = new DateTime(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc);
        (Clock.DeviceUtc, Clock.Zone) = (() => now, TimeZoneInfo.Utc);
        var server = new OneAnswer(200, """{"response":{}}""");
        Device.Http = server;
        var command = new Command("Try", "/Try", "http://server", Command.Type.Normal, 5, cooldown: 300);
        Error? error = null;
        foreach (var (seconds, refused) in new[] { (0, false), (299, true), (1, false) })
        {
            now = now.AddSeconds(seconds);
            command.Run([], new Dictionary<string, string>(), (e, _) => error = e);
            Step(2);
            Assert.Equal(refused, error is CooldownError);
            if (refused) Assert.Equal("-12:Velk.Server.CooldownError, MSG:00:00:01 until next request can be made!", $"{error}");
        }
        Assert.Equal(2, server.Calls.Count);
    }

    [Fact]
    public void The_stand_in_signs_in_and_knows_an_event()
    {
        Boot();
        AuthResponseInternal? account = null;
        VelkServer.Instance.auth("AUTOMATIC", "", "", 0, answer => account = answer, error => Assert.Fail(error.message), silent: true);
        IReadOnlyList<Dictionary<string, object?>>? events = null;
        new LiveEventCommands().DownloadLiveEvents(list => events = list);
        Step(5);
        Assert.True(VelkServer.Instance.IsLogged);
        Assert.Equal("Authenticated", account!.authState);
        Assert.NotEmpty(events!);
        Assert.Equal("CN", CountryLocator.Instance.mCountry);
    }

    [Theory]
    [InlineData("null"), InlineData("\"3\"")]
    public void An_answer_with_half_an_account_leaves_the_old_one_alone(string id)
    {
        AllowErrors();
        ServerAddresses.Instance.Users = "https://users";
        Device.Http = new OneAnswer(200, """
            {"response":{"cloudCredentials":{},"cloudCredentialsExpiry":0,"velkID":null,"savePath":null,"bucket":null,"sessionToken":null,
            "sessionExpiry":0,"socialExpiry":0,"authState":"Authenticated","automaticID":ID,"automaticPW":null}}
            """.Replace("ID\":ID", $"ID\":{id}"));
        ProtectedTexts.Set("SocialID", "1");
        ProtectedTexts.Set("SocialToken", "2");
        Boot();
        StepUntil(static () => VelkServer.Instance.IsLogged);
        Step(5);
        Assert.Equal(("1", "2", null), (ProtectedTexts.Get("SocialID"), ProtectedTexts.Get("SocialToken"), ProtectedTexts.Get(VelkServer.AccountKey)));
    }

    [Fact]
    public void Owed_rewards_without_all_their_parts_are_left_out()
    {
        Boot();
        ExpectError("claimEventRewards ERROR: -13:Velk.Server.MissingParameterError, MSG:Missing parameters: position");
        const string whole = """{"DailyEventRewardData":{},"score":5,"position":2,"totalEntries":9}""";
        var server = new OneAnswer(200,
            """{"response":{"rewardData":{"a":WHOLE,"b":{"DailyEventRewardData":{},"score":5,"totalEntries":9},"c":WHOLE}}}""".Replace("WHOLE", whole));
        IReadOnlyList<OwedReward>? owed = null;
        UseServer(server, () => new LiveEventCommands().RequestOutstandingReward("[]", (_, rewards) => owed = rewards));
        Step(5);
        Assert.Equal(["a", "c"], owed!.Select(reward => reward.LiveEventID));
    }

    static void UseServer(IHttp server, Action call)
    {
        Device.Http = server;
        ServerAddresses.Instance.Events = "http://events";
        call();
    }

    /// <summary>The main menu comes almost as soon as with good servers.</summary>
    [Theory]
    [InlineData(StandInMood.Refuses), InlineData(StandInMood.Silent),
        InlineData(StandInMood.Slow), InlineData(StandInMood.Half), InlineData(StandInMood.Nonsense)]
    public void Bad_servers_hold_nobody_up(StandInMood mood)
    {
        AllowErrors();
        LocalServer.Mood = TestStore.Mood = mood;
        Scenes.Load("Splash");
        StepUntil(() => King._Instance && Flow.State == FlowManager.EState.InFrontEnd, mostFrames: 60 * 4);
    }

    [Fact]
    public void A_token_that_cannot_be_read_stays_as_it_is()
    {
        var file = Path.Combine(Device.DataDirectory, "device.dt");
        var token = new DeviceToken().Get();
        Assert.True(Guid.TryParseExact(token, "D", out _));
        Assert.Equal(token, new DeviceToken().Get());

        ExpectError("device.dt");
        using (new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None)) Assert.NotEqual(token, new DeviceToken().Get());
        Assert.Equal(token, new DeviceToken().Get());
    }
}
