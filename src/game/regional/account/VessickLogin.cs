using System.Globalization;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>The login of the regional partner: first the account, then whether it may play, then who the player is.</summary>
public sealed partial class VessickLogin : AutonymInfo
{
    const float MostSilence = 15;   // seconds
    const int Fine = -1;

    /// <summary>The partner's name for the account; empty before the first login.</summary>
    [PerSession] public static partial string? openid { get; private set; }
    public static string openidStr => openid ?? "";

    Action? callbacks;
    string vessickLoginInfo = "";

    /// <summary>Of the partner, since it was asked; negative while it isn't.</summary>
    float silence = -1;

    static INativeImplementation Partner => IAPCNManager.Instance;

    public override void login(Action callback, bool silent)
    {
        callbacks = callback;
        Ask(vessickLoginInfo == "" ? Partner.kidsPolicyLogin : Partner.kidsPolicyGetIdCardInfo);
    }

    void Ask(Action question)
    {
        silence = 0;
        question();
    }

    /// <summary>A partner that says nothing counts as a login that was given up, unless it shows something.</summary>
    protected override void OnUpdate()
    {
        if (silence < 0) return;
        silence = PopupManager.Instance.IsPopupOpen ? 0 : silence + Clock.RealDelta;
        if (silence > MostSilence) onDone();
    }

    /// <summary>Another player may come: nothing of the last one stays.</summary>
    public void Logout()
    {
        Forget();
        (vessickLoginInfo, openid) = ("", null);
    }

    // What the partner answers

    public void onLoginCallback(string openid)
    {
        silence = -1;
        if (openid == "") onDone();
        else onCheckRestrict(vessickLoginInfo = openid);
    }

    /// <summary>Three numbers: 1 for a real name, 1 for a grown-up, and the age. What is no number changes nothing.</summary>
    public void onFetchInfoCallback(string facts)
    {
        var parts = facts.Split(';');
        if (Read(0, out var named)) IsAutonym = named == 1;
        if (IsAutonym)
        {
            if (Read(1, out var adult)) IsAdult = adult == 1;
            if (Read(2, out var age)) Age = age;
            RixTracking.playerInfo(Partner.GetChannelName(), Age);
        }
        onDone();

        bool Read(int part, out int number) => int.TryParse(parts.ElementAtOrDefault(part), CultureInfo.InvariantCulture, out number);
    }

    public void onDone()
    {
        silence = -1;
        var waiting = callbacks;
        callbacks = null;
        waiting?.Invoke();
    }

    void onCheckRestrict(string account)
    {
        openid = account;
        RixConnectionManager.Instance.SendParamsHttpRequest(RixProtocol.RESTRICTCHECK,
            ["brin", RixPVPManager.Instance.UserID, account], null, null, Take, HttpVerb.Post);

        void Take(Record? _, Record? answer)
        {
            var error = answer?.GetValueOrDefault("err");
            if (answer is not null && error is null && answer.GetValueOrDefault("errcode") is (long)Fine) Ask(Partner.kidsPolicyGetIdCardInfo);
            else if (error is Restrictions.Restricted) ShowBan();
            else onRequestLoginAgain(account);
        }
    }

    internal static void ShowBan() => RixPopupMessage.show("RIX_ACCOUNTBAND_TITLE01", "RIX_ACCOUNTBAND_DESC01", RixPopupMessage.ContentIconType.Fault,
        onCloseCallback: static _ => King.quitGame(), acceptButton: "RIX_ACCOUNTBAND_BTN01").m_ignoreDeviceBackButton = true;

    void onRequestLoginAgain(string account) => RixPopupMessage.show("RIX_ACCOUNTBAND_TITLE01", "RIX_ACCOUNTBAND_DESC02", RixPopupMessage.ContentIconType.Fault,
        onCloseCallback: answer =>
        {
            if (answer == UIPopup.ECloseAction.AcceptButton) onCheckRestrict(account);
            else King.quitGame();
        }, acceptButton: "RIX_ACCOUNTBAND_BTN02", cancelButton: "RIX_ACCOUNTBAND_BTN01");
}
