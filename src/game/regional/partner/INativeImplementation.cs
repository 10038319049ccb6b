namespace Brinefang;

/// <summary>
/// What the game asks of the regional partner: adverts, gift codes, checks of names, the login. What takes time is answered
/// by `RixOrbelPlayerReceiver`.
/// </summary>
public interface INativeImplementation
{
    string GetChannelName();
    string getChannelID();
    void GiftExchange(string giftExchangeCode);
    void EditNickName(string name);
    void SubmitRankScore(string score, string level);
    bool HasNotchInScreen();
    int GetNotchPixelSize_height();
    void UMStart(string names);
    void UUMEvent(string names);
    void ShowInsertAD();
    void ShowVideoAD();
    void ShowMessageBox(string title, string message, int msg_id);

    /// <summary>Where a photo goes.</summary>
    string GetPicFileName();
    void QuitGame();
    void sendGameInfoLog(string logID, string logKey, IReadOnlyDictionary<string, object?> logValues);

    void kidsPolicyLogin();

    /// <summary>Asks whether the player has given a name, and how old they are.</summary>
    void kidsPolicyGetIdCardInfo();
}

/// <summary>Where callers find the partner.</summary>
public static class IAPCNManager
{
    static readonly PerSession<DesktopPartner> partner = new(static () => new());

    public static INativeImplementation Instance => partner.Value;
}
