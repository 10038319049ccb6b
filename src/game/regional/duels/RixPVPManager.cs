using System.Collections;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>Who duels, with which sharks, and against whom. Everything comes from the regional server.</summary>
public class RixPVPManager : RixMonoSingleton<RixPVPManager>
{
    const int SecondsBetweenFetches = 11;

    List<RixPvpSharkConfig> sharkConfigList = [];
    float historyAt = float.NegativeInfinity;
    bool isPreparing, isFetching;
    Action<bool>? historyTold;

    /// <summary>The player's account, as the regional servers know it.</summary>
    public string UserID => SavedID ?? VelkServer.Instance.GetUserID();
    public bool HasUserID => SavedID is not null || VelkServer.Instance.HasAccount;

    static string? SavedID => ProtectedTexts.Get(VelkServer.AccountKey) is { Length: > 0 } id ? id : null;

    /// <summary>The player's profile; null until the server has told it.</summary>
    public RixPlayerVO? playerVo => PlayerProfile.Instance.Player;
    public bool hasRixProfile => playerVo is not null;

    /// <summary>The duel that is being played, or was the last one.</summary>
    public long matchId { get; set; } = -1;
    public RixMatchVO? currentMatchVo { get; private set; }
    public IReadOnlyList<RixMatchVO> historyMatchList { get; private set; } = [];

    public RixPvpSharkConfig? GetSharkConfig(SharkType shark) => sharkConfigList.Find(one => one.sharkType == shark);
    public bool KnowsPrices => sharkConfigList.Count > 0;
    public bool IsPrepared => hasRixProfile && ServerTimeManager.Instance.isReady && KnowsPrices;

    public void Init() { }

    /// <summary>The game server has told who the player is.</summary>
    public void getPlayerData(string userId) => PlayerProfile.Instance.Fetch();

    /// <summary>False for what isn't a whole match.</summary>
    public bool SetMatchInfo(Record? data)
    {
        if (data is null || RixMatchVO.Parse(data) is not { } match) return false;
        currentMatchVo = match;
        return true;
    }

    /// <summary>Profile and prices; those that are known aren't asked for again.</summary>
    public IEnumerator Prepare()
    {
        while (isPreparing) yield return null;
        isPreparing = true;
        PlayerProfile.Instance.Fetch();
        var asks = sharkConfigList.Count == 0;
        if (asks) DuelServer.Configuration(file =>
        {
            if (file is not null) sharkConfigList = [.. RixPvpSharkConfig.Parse(file)];
            asks = false;
        });
        while (asks || PlayerProfile.Instance.hasSendGetPlayerRequest) yield return null;
        isPreparing = false;
    }

    /// <summary>Not more often than every few seconds. Who asks meanwhile waits for the same answer.</summary>
    public void FetchHistory(Action<bool>? done = null)
    {
        if (isFetching) historyTold += done;
        else if (Clock.RealTime - historyAt < SecondsBetweenFetches || !HasUserID) done?.Invoke(HasUserID);
        else
        {
            (isFetching, historyAt, historyTold) = (true, Clock.RealTime, done);
            DuelServer.History(OnHistory);
        }
    }

    void OnHistory(IEnumerable<Record>? matches)
    {
        isFetching = false;   // first: the caller may ask again
        if (matches is not null) historyMatchList = [.. matches.Select(RixMatchVO.Parse).OfType<RixMatchVO>()];
        else ForgetHistory();
        historyTold?.Invoke(matches is not null);
    }

    /// <summary>A match has changed: the next look is a new one.</summary>
    public void ForgetHistory() => historyAt = float.NegativeInfinity;

    /// <summary>Without a network or an account nobody duels; a message says so.</summary>
    internal bool CanEnter()
    {
        if (Device.Reachable && HasUserID) return true;
        var (title, text) = Device.Reachable ? ("RIX_POPUP_VELKIDFAIL_ERROR_TITLE", "RIX_POPUP_VELKIDFAIL_ERROR_MSG") : ("RIX_PVP", "RIX_PVP_NEED_NET");
        RixPopupMessage.show(title, text, RixPopupMessage.ContentIconType.Insular,
            RixPopupMessage.TitleIconType.Warning, alwaysShowCloseButton: true, acceptButton: "WX_CONFIRM");
        return false;
    }

    /// <summary>They open once the server has answered, or say why not.</summary>
    public void TryOpenPVPMenu()
    {
        if (CanEnter()) MenuManager.Instance.OpenPVP();
    }

    /// <summary>Who has no name yet chooses one first. Only scripts ask for it: names come by themselves.</summary>
    public IEnumerator CheckPlayerData()
    {
        BrinAPI.isSpinnerRunning = true;
        PlayerProfile.Instance.Fetch();
        while (PlayerProfile.Instance.hasSendGetPlayerRequest) yield return null;
        BrinAPI.isSpinnerRunning = false;
        if (hasRixProfile) MenuManager.Instance.OpenPVP();
        else Popup_UpdateName.Open(needPVPUI: true);
    }

    public void TryOpenPVPShop(MenuManager.EMenuType from)
    {
        if (!CanEnter()) return;
        BrinAPI.isSpinnerRunning = true;
        RixPointShopManager.Instance.Prepare(ready =>
        {
            BrinAPI.isSpinnerRunning = false;
            if (ready) MenuManager.Instance.OpenPVPPointShop(from);
            else RixPointShopManager.Tell("RIX_POINT_SHOP_TIP");
        });
    }
}
