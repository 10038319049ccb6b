/*
 * Tests the input by AutonymTool, then the network, and only then asks AutonymManager. Step has to
 * be called first, as it hands over the user's id and both callbacks. Success and retry go to the
 * caller, who also closes the window; a failure stays here as a message, and the player can try
 * again.
 */
namespace Brinefang;

/// <summary>Takes a name and an identity number, and has them checked. They are kept nowhere.</summary>
public sealed class CNRealNamePopup : Component
{
    /// <summary>
    /// Codes that get the same message as input refused by AutonymTool; any other code gets
    /// ERROR03.
    /// </summary>
    static readonly int[] WrongInput = [7, 90, 2001];

    public TextField m_nameInputField = null!, m_cardIDInputField = null!;
    public RichLabel m_errorText = null!;

    string velkID = "";
    Action<int> callbackSuccess = static _ => { };
    Action callbackRetry = static () => { };

    /// <summary>`success` hears the age; `retry` that the service needs more time.</summary>
    public void Step(string userID, Action<int> success, Action retry) => (velkID, callbackSuccess, callbackRetry) = (userID, success, retry);

    /// <summary>One can type at once; Enter leads on.</summary>
    protected override void OnStart()
    {
        m_errorText.Object.SetActive(false);
        m_nameInputField.Entered += () => Type(m_cardIDInputField);
        m_cardIDInputField.Entered += BtnSure_OnClick;
        Type(m_nameInputField);
    }

    /// <summary>
    /// The field is also made the popup's joystick selection, so that selection and typing stay on
    /// the same field.
    /// </summary>
    void Type(TextField field)
    {
        BrinAPI.getUIPopup(Transform).ButtonSelectedForJoystick = field.Object;
        field.StartTyping();
    }

    public void InputField_OnChanged(string text) => m_errorText.Object.SetActive(false);

    void ShowErrorMessage(string key)
    {
        m_errorText.Text = Localization.Get(key);
        m_errorText.Object.SetActive(true);
        Type(m_cardIDInputField);   // otherwise Backspace would leave
    }

    public void BtnSure_OnClick()
    {
        // `name` is the trimmed text, and it is what gets sent. Either check failing gives the
        // same message, which doesn't tell which field was wrong.
        if (!AutonymTool.CheckNameIsAvailed(m_nameInputField.Text, out var name, out _) ||
            !AutonymTool.CheckCardIDIsAvailed(m_cardIDInputField.Text, out _, out _, out _, out _)) ShowErrorMessage("RIX_REALNAME_POPUP_ERROR01");
        else if (!Device.Reachable) ShowErrorMessage("RIX_REALNAME_POPUP_ERROR02");
        else
        {
            GUIRoot.Instance.SetSpinner(true);
            // The check hands back no cleaned number, so the same trimming and upper case are
            // repeated: a typed "x" at the end passes the check and is sent as "X".
            AutonymManager.Instance.checkAutonym(velkID, name, m_cardIDInputField.Text.Trim().ToUpperInvariant(), age => End(() =>
            {
                RixTracking.authSuccess();
                callbackSuccess(age);
            }), () => End(callbackRetry), code => End(() =>
            {
                RixTracking.authFail("failed");
                ShowErrorMessage(WrongInput.Contains(code) ? "RIX_REALNAME_POPUP_ERROR01" : "RIX_REALNAME_POPUP_ERROR03");
            }));
        }

        // All three answers pass through here, so the spinner is gone before the caller closes the
        // window or the player types again.
        static void End(Action then)
        {
            GUIRoot.Instance.SetSpinner(false);
            then();
        }
    }
}
