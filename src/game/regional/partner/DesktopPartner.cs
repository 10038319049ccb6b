namespace Brinefang;

/// <summary>Stands in for the regional partner. It answers on a later frame; without a network it refuses.</summary>
public sealed partial class DesktopPartner : INativeImplementation
{
    const float SlowSeconds = 30;
    const string CodeUnknown = "21187", CodeUsed = "21190", ServerFault = "21196";
    const string VideoFailed = "1", VideoSeen = "2", VideoClosed = "3";
    const string Taken = """{"status":"0","reset":"1000","desc":"成功"}""";

    /// <summary>Gift codes, and who has used them.</summary>
    readonly ServerMemory<Dictionary<string, List<string>>> usedCodes = new("GiftCodes");

    [PerSession] public static partial StandInMood Mood { get; set; }

    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = StandInMoods.Words("partner", static mood => Mood = mood)
        .Append(new("offline", static () => Device.Reachable = false)).Append(new("online", static () => Device.Reachable = true)).ToDictionary();

    /// <summary>Who is signed in, for this start only.</summary>
    [PerSession] public static partial PartnerAccount? Other { get; set; }
    static PartnerAccount Account { get => Other ?? PartnerAccount.Usual; set => Other = value; }

    int logins;

    static PartnerSettings Settings => PartnerSettings.Instance;
    static RixOrbelPlayerReceiver Receiver => RixOrbelPlayerReceiver.Instance;

    public string GetChannelName() => Settings.ChannelName;
    public string getChannelID() => Settings.ChannelId;

    /// <summary>Each player can use a code once. It is used up when the game has heard what it brings.</summary>
    public void GiftExchange(string giftExchangeCode) => Answer(well =>
    {
        var (user, code) = (RixPVPManager.Instance.UserID, giftExchangeCode.ToUpperInvariant());
        if (!well) Receiver.GiftExchangeFailedCallback(ServerFault);
        else if (!Settings.GiftCodes.TryGetValue(code, out var pack)) Receiver.GiftExchangeFailedCallback(CodeUnknown);
        else if (usedCodes.Value.GetValueOrDefault(code)?.Contains(user) == true) Receiver.GiftExchangeFailedCallback(CodeUsed);
        else
        {
            Receiver.GiftExchangeSucceededCallback(Say(pack));
            if (Say(pack) != pack) return;
            if (!usedCodes.Value.TryGetValue(code, out var users)) usedCodes.Value[code] = users = [];
            users.Add(user);
            usedCodes.Keep();
        }
    });

    public void EditNickName(string name) =>
        Answer(well => Receiver.checkWordCallback(Say((!well ? "1" : RixTextCheck.hasSensitiveWord(name) ? "2" : "0") + name)));
    public void SubmitRankScore(string score, string level) => Answer(static well => Receiver.SubmitRankScoreCallback(Say(well ? Taken : "")));
    public void ShowVideoAD() => Answer(static well =>
    {
        if (!well) Receiver.ShowVideoADCallback(VideoFailed);
        else if (VideoAdsManager.Instance.IsAwaited && !Scenes.FindByType<VideoCard>())
            VideoCard.Play(static result => Receiver.ShowVideoADCallback(Say(result switch
            {
                AdResultType.Success => VideoSeen,
                AdResultType.Cancelled => VideoClosed,
                _ => VideoFailed,
            })));
    });

    /// <summary>None are booked.</summary>
    public void ShowInsertAD() { }

    public void QuitGame() => MainThread.Post(static () => Receiver.QuitGameCallback(""));
    public void kidsPolicyLogin()
    {
        logins++;
        Answer(static well => Tell(login => login.onLoginCallback(well ? Say(Account.Name) : "")));
    }

    /// <summary>Who has given no name is asked for it, but not when the game just starts.</summary>
    public void kidsPolicyGetIdCardInfo()
    {
        var mayAsk = ++logins > 2;   // the first one takes two calls
        Answer(well =>
        {
            if (!well) Tell(static login => login.onDone());
            else if (Account.IsNamed || !mayAsk) TellWho();
            else AskForName();
        });
    }

    static void Tell(Action<VessickLogin> answer)
    {
        if (RixKidsValidate.Instance) answer(RixKidsValidate.Instance.vessickLogin);
    }

    static void TellWho() => Tell(static login => login.onFetchInfoCallback(Say($"{(Account.IsNamed ? 1 : 0)};{(Account.Age >= 18 ? 1 : 0)};{Account.Age}")));

    /// <summary>The partner's own page. To close it leaves one unnamed.</summary>
    static void AskForName()
    {
        var page = BrinAPI.showOnPopup("prefabs/PopupRealName", "RIX_REALNAME_POPUP_TITLE", static _ => TellWho(), alwaysShowClose: true);
        page.Get<CNRealNamePopup>()!.Step(RixPVPManager.Instance.UserID, age =>
        {
            Account = Account with { IsNamed = true, Age = age };
            Close();
        }, Close);

        void Close() => BrinAPI.getUIPopup(page.Transform).Close(UIPopup.ECloseAction.AcceptButton);
    }
    public string GetPicFileName() => Path.Combine(Device.DataDirectory, "photos", $"{Clock.Now:yyyy-MM-dd HH.mm.ss}.png");

    // A window has nothing cut out of it, photos tell by themselves where they are, and nobody counts here

    public bool HasNotchInScreen() => false;
    public int GetNotchPixelSize_height() => 0;
    public void ShowMessageBox(string title, string message, int msg_id) { }
    public void UMStart(string names) { }
    public void UUMEvent(string names) { }
    public void sendGameInfoLog(string logID, string logKey, IReadOnlyDictionary<string, object?> logValues) { }

    /// <summary>Hands over whether all is well.</summary>
    static void Answer(Action<bool> answer, float seconds = 0)
    {
        if (Mood == StandInMood.Slow) seconds = SlowSeconds;
        if (Mood == StandInMood.Silent) return;
        if (seconds > 0) StandInMoods.After(seconds, Now);
        else MainThread.Post(Now);

        void Now() => answer(Mood != StandInMood.Refuses && Device.Reachable);
    }

    static string Say(string text) => Mood switch { StandInMood.Half => text[..(text.Length / 2)], StandInMood.Nonsense => "<html>", _ => text };
}
