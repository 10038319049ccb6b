/*
 * Sends a typed gift code to GiftCodes and shows how it ends. A press on the button or Enter
 * checks the length, starts the spinner and sends; the result comes back later through the
 * Answered event, where null means success and closes the popup as accepted. A fault, or 20
 * seconds of silence, stops the spinner and lets the player type again. CodeDesk opens the popup
 * from the shop and counts only that accepted close as a sale.
 */
namespace Brinefang;

/// <summary>Takes a gift code, and waits for the partner's answer.</summary>
public sealed class Popup_ExchargeCode : Component
{
    const int ShortestCode = 5;
    const float m_totalTime = 20;   // seconds

    public SceneObject m_btnSure = null!;
    public TextField m_inputField = null!;
    public RichLabel m_textResult = null!;

    float m_currentCountTime;
    bool waits;

    protected override void OnCreate()
    {
        GiftCodes.Instance.Answered += OnAnswer;
        m_btnSure.Get<Button>()!.Clicked += OnSureButtonClick;
        m_inputField.Entered += OnSureButtonClick;
        m_textResult.Object.SetActive(false);
    }

    /// <summary>One can type at once.</summary>
    protected override void OnStart()
    {
        BrinAPI.getUIPopup(Transform).ButtonSelectedForJoystick = m_inputField.Object;
        m_inputField.StartTyping();
    }

    protected override void OnDestroy()
    {
        GiftCodes.Instance.Answered -= OnAnswer;
        // Only a spinner that this popup started is stopped here.
        if (waits) BrinAPI.isSpinnerRunning = false;
    }

    void OnSureButtonClick()
    {
        if (BrinAPI.ignoreButtonDoubleClick()) return;
        var code = m_inputField.Text.Trim();
        // Counted after trimming: blanks alone get the first text, "ab12" the second, and five
        // characters are sent.
        if (code.Length < ShortestCode)
        {
            Show(Localization.Get(code == "" ? "RIX_REDEEM_INFO1" : "RIX_REDEEM_INFO5"));
            return;
        }
        // Before Send, so that an answer arriving during the call ends this wait instead of
        // preceding it.
        Wait(true);
        GiftCodes.Instance.Send(code);
    }

    void Wait(bool on)
    {
        (waits, m_currentCountTime) = (on, 0);
        BrinAPI.isSpinnerRunning = on;
        if (on) m_textResult.Object.SetActive(false);
    }

    /// <summary>The code can be corrected at once; otherwise Backspace would leave.</summary>
    void Show(string fault)
    {
        m_textResult.Text = fault;
        m_textResult.Object.SetActive(true);
        m_inputField.StartTyping();
    }

    /// <summary>After the wait is over, too.</summary>
    void OnAnswer(string? fault)
    {
        Wait(false);
        if (fault is not null) Show(fault);
        else BrinAPI.getUIPopup(Transform).Close(UIPopup.ECloseAction.AcceptButton);
    }

    protected override void OnUpdate()
    {
        // Time is added only while waiting. Running out doesn't unsubscribe, so a late success
        // still closes the popup.
        if (!waits || (m_currentCountTime += Clock.RealDelta) < m_totalTime) return;
        Wait(false);
        Show(Localization.Get("RIX_REDEEM_TIME_OUT"));
    }

    public static void Open(Action<UIPopup.ECloseAction>? closed) =>
        BrinAPI.showOnPopup("prefabs/Popup_ExchargeCode", "SHOP_ITEM_EXCHANGEBOX", closed, alwaysShowClose: true);

    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action> { ["show Code"] = static () => Open(null) };
}

/// <summary>The box at the end of the wardrobe, which takes gift codes.</summary>
public sealed class CodeDesk : Seller
{
    public override bool Sells(ShopManager.ShopItem item) => item.id == "ExchangeBox";

    public override void Open(ShopManager.ShopItem item, Action sold) => Popup_ExchargeCode.Open(action =>
    {
        if (action == UIPopup.ECloseAction.AcceptButton) sold();
    });
}
