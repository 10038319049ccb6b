namespace Brinefang;

[Pending("nobody can be challenged")]
public class RixPVPManager : RixMonoSingleton<RixPVPManager>
{
    /// <summary>The player's account, as the regional servers know it.</summary>
    public string UserID => SavedID ?? VelkServer.Instance.GetUserID();
    public bool HasUserID => SavedID is not null || VelkServer.Instance.HasAccount;

    static string? SavedID => ProtectedTexts.Get(VelkServer.AccountKey) is { Length: > 0 } id ? id : null;

    /// <summary>The player's profile; null until the server has told it.</summary>
    public RixPlayerVO? playerVo => PlayerProfile.Instance.Player;
    public bool hasRixProfile => playerVo is not null;

    /// <summary>The duel that is being played, or was the last one.</summary>
    public long matchId { get; private set; } = -1;
    public RixMatchVO? currentMatchVo { get; private set; }

    /// <summary>They open once the server has answered, or say why not.</summary>
    public void TryOpenPVPMenu() { }
    public void TryOpenPVPShop(MenuManager.EMenuType from) { }

    public void Init() { }

    /// <summary>The game server has told who the player is.</summary>
    public void getPlayerData(string userId) => PlayerProfile.Instance.Fetch();
}
