namespace Brinefang;

/// <summary>Stands in for the regional partner.</summary>
[Pending("it answers nothing")]
public sealed class DesktopPartner : INativeImplementation
{
    public string GetChannelName() => "";
    public string getChannelID() => "";
    public void GiftExchange(string giftExchangeCode) { }
    public void EditNickName(string name) { }
    public void SubmitRankScore(string score, string level) { }
    public bool HasNotchInScreen() => false;
    public int GetNotchPixelSize_height() => 0;
    public void UMStart(string names) { }
    public void UUMEvent(string names) { }
    public void ShowInsertAD() { }
    public void ShowVideoAD() { }
    public void ShowMessageBox(string title, string message, int msg_id) { }
    public string GetPicFileName() => "";
    public void QuitGame() { }
    public void sendGameInfoLog(string logID, string logKey, IReadOnlyDictionary<string, object?> logValues) { }
    public void kidsPolicyLogin() { }
    public void kidsPolicyGetIdCardInfo() { }
}
