/*
 * Collects consent to analytics and marketing, either before play or as a settings page. Setup
 * must run before the popup is shown: it sets the ticks, then hands over to SetUpOneTick for the
 * EuropeV2 layout or to SetUpChoice for the others. The confirm buttons write the answers to
 * AgeGateManager, then close and report through Confirm. Opened from the options, the popup
 * instead stores and saves the ticks in its closing callback. Links and info buttons only show
 * texts, and the legal pages opened are noted for analytics.
 */
namespace Brinefang;

/// <summary>
/// What Europeans agree to before their first game, and later among the options. The first layout asks to confirm all or only
/// what is necessary, the second one wants one tick for everything.
/// </summary>
public sealed class Popup_AgeGate_Confirm : UIPopup
{
    public RichLabel m_TxtSettings = null!, m_TxtConsent = null!, m_TxtConfirmSelected = null!;
    public Toggle m_ToggleBase = null!, m_ToggleAnalytics = null!, m_ToggleMarketing = null!, m_ToggleAnalyticsAndMarketing = null!;
    public SceneObject m_ToggleAnalyticsLock = null!, m_ToggleMarketingLock = null!;
    public SceneObject m_LegalButtons = null!, m_BtnMarketingPurposes = null!, m_BtnPartners = null!;
    public SceneObject m_BottomContent = null!, m_BtnConfirmAllBig = null!, m_BtnConfirmNecessary = null!, m_BtnManage = null!;
    public ButtonAddOns m_BtnAddonsConfirmAll = null!;
    public SceneObject m_BtnInfoAnalytics = null!, m_BtnInfoMarketing = null!;

    /// <summary>Shown to who wants to go on without the one tick.</summary>
    public TweenAnimation m_ToggleAnalyticsAndMarketingRequired = null!;
    public LinkOnClickLabel m_linkOnClick = null!;

    static AgeGateManager Consent => AgeGateManager.Instance;

    /// <summary>However it is closed, what is ticked then counts at once.</summary>
    public static void OpenFromOptions()
    {
        var popup = PopupManager.Instance.GetPopup<Popup_AgeGate_Confirm>(PopupManager.EPopupType.AgeGate_Confirm);
        if (!popup) return;
        popup.Setup(showAsSettings: true);
        // The callback ignores how the popup was closed. As Setup has loaded the stored answers
        // into the ticks, closing without a change writes the same values back.
        popup.ShowPopup(_ =>
        {
            popup.TakeToggles();
            Consent.SaveData();
        });
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        m_ToggleAnalyticsAndMarketingRequired.Object.SetActive(false);
        m_linkOnClick.OnClickCallback += OnLinkOnClick;
    }

    public void Setup(bool showAsSettings)
    {
        var (isChild, isConsole) = (AgeGateManager.IsUserAChild(), PlatformUtils.Instance.IsConsole);
        m_LegalButtons.SetActive(showAsSettings || isConsole);
        m_TxtSettings.Object.SetActive(showAsSettings);
        m_TxtConsent.Object.SetActive(!showAsSettings);
        m_BottomContent.SetActive(!showAsSettings);
        ShowClosePopupButton = showAsSettings;
        // Before play both ticks start off, whatever is stored, so nothing is agreed to until the
        // player acts. Only the settings show the stored answers.
        m_ToggleAnalytics.On = showAsSettings && Consent.AnalyticsTickState;
        m_ToggleMarketing.On = showAsSettings && Consent.MarketingTickState;
        m_ToggleBase.On = true;
        m_ToggleBase.Interactable = false;
        // Children don't get this button here. An adult on a console sees it in the settings, but
        // before play only in the EuropeV2 layout; in the others it comes with OnButton_Manage.
        m_BtnPartners.SetActive(!isChild && isConsole && (showAsSettings || Consent.mLayout == AgeGateManager.ELayout.EuropeV2));
        if (Consent.mLayout == AgeGateManager.ELayout.EuropeV2) SetUpOneTick(showAsSettings, isChild);
        else SetUpChoice(showAsSettings, isChild, isConsole);
        // Must follow the two set-up methods, because it reads which buttons they have switched
        // on. Before play, an adult off console starts on the big button in the choice layout and
        // on the one tick in EuropeV2, while a child starts on the plain confirm button in both.
        m_showDefaultButtonForConsole = showAsSettings ? (isChild ? null : m_ToggleAnalytics.Object)
            : m_BtnConfirmAllBig.ActiveSelf ? m_BtnConfirmAllBig
            : m_ToggleAnalyticsAndMarketing.Object.ActiveSelf ? m_ToggleAnalyticsAndMarketing.Object : m_BtnAddonsConfirmAll.Object;
    }

    void SetUpChoice(bool showAsSettings, bool isChild, bool isConsole)
    {
        m_TxtConsent.Text = Localization.Get(isChild ? "TID_CF_TERMSCHILDTEXT" : "TID_CF_TERMSADULTTEXT");
        m_BtnMarketingPurposes.SetActive(!isChild && !showAsSettings);
        // This condition and the next are opposites, so exactly one of the two confirm-all buttons
        // is on.
        m_BtnConfirmAllBig.SetActive(!isChild && !isConsole);
        m_BtnAddonsConfirmAll.Object.SetActive(isChild || isConsole);
        m_BtnConfirmNecessary.SetActive(!isChild);
        m_BtnManage.SetActive(!isChild);
        m_ToggleBase.Object.SetActive(showAsSettings);
        ShowToggles(showAsSettings && !isChild);
        m_ToggleAnalyticsAndMarketing.Object.SetActive(false);
    }

    void SetUpOneTick(bool showAsSettings, bool isChild)
    {
        m_TxtConsent.Text = Localization.Get("TID_CF_TERMSPREFERENCESTEXT");
        foreach (var part in (ReadOnlySpan<SceneObject>)[m_BtnMarketingPurposes, m_BtnConfirmAllBig, m_BtnConfirmNecessary, m_BtnManage]) part.SetActive(false);
        m_BtnAddonsConfirmAll.Object.SetActive(true);
        m_ToggleBase.Object.SetActive(true);
        // In the settings of this layout the two separate ticks can be seen but not changed.
        ShowToggles(showAsSettings && !isChild, areLocked: true);
        var asks = !isChild && !showAsSettings;
        m_ToggleAnalyticsAndMarketing.Object.SetActive(asks);
        // Has to come after ShowToggles, which switches the info buttons together with the ticks.
        // For an adult before play it has just hidden them, and here they return beside the one
        // tick.
        m_BtnInfoAnalytics.SetActive(asks);
        m_BtnInfoMarketing.SetActive(asks);
        // OnButton_ConfirmAll takes this look as the sign that the tick is missing. A child has no
        // tick to set, so the button stays usable.
        if (!isChild) m_BtnAddonsConfirmAll.RenderAs_Disabled();
    }

    void ShowToggles(bool shown, bool areLocked = false)
    {
        foreach (var part in (ReadOnlySpan<SceneObject>)[m_ToggleAnalytics.Object, m_ToggleMarketing.Object, m_BtnInfoAnalytics, m_BtnInfoMarketing])
            part.SetActive(shown);
        m_ToggleAnalytics.Interactable = m_ToggleMarketing.Interactable = !areLocked;
        m_ToggleAnalyticsLock.SetActive(areLocked);
        m_ToggleMarketingLock.SetActive(areLocked);
    }

    /// <summary>
    /// Hands the answers to the manager without saving them; OpenFromOptions calls SaveData itself.
    /// </summary>
    void TakeToggles() => (Consent.AnalyticsTickState, Consent.MarketingTickState) = (m_ToggleAnalytics.On, m_ToggleMarketing.On);

    /// <summary>
    /// Takes the ticks as they stand. Untouched, they are both off and count as necessary only;
    /// with analytics on and marketing off, that pair is stored and reported as ConfirmSelected.
    /// </summary>
    public void OnButton_ConfirmNecessary()
    {
        TakeToggles();
        Confirm(m_ToggleAnalytics.On || m_ToggleMarketing.On
            ? VelkAnalytics.EConsentFlowCompleted.ConfirmSelected : VelkAnalytics.EConsentFlowCompleted.ConfirmNecessary);
    }

    public void OnButton_ConfirmAll()
    {
        if (m_BtnAddonsConfirmAll.RenderedAs == ButtonAddOns.ERenderedAs.Disabled)
        {
            // Reported only while the hint is hidden, so repeated clicks count as one refusal
            // until setting the tick hides the hint again.
            if (!m_ToggleAnalyticsAndMarketingRequired.Object.ActiveSelf) VelkAnalytics.ReportConsentFlow(VelkAnalytics.EConsentFlowStep.acceptanceDenied);
            m_ToggleAnalyticsAndMarketingRequired.Object.SetActive(true);
            m_ToggleAnalyticsAndMarketingRequired.Rewind();
            m_ToggleAnalyticsAndMarketingRequired.Play();
            return;
        }
        // Passes over the separate ticks: both answers become true for an adult and false for
        // anyone else.
        Consent.AnalyticsTickState = Consent.MarketingTickState = AgeGateManager.IsUserAnAdult();
        Confirm(VelkAnalytics.EConsentFlowCompleted.ConfirmAll);
    }

    /// <summary>
    /// Both callers store the answers first, so whatever Close sets off finds them in place.
    /// </summary>
    void Confirm(VelkAnalytics.EConsentFlowCompleted option)
    {
        Close(ECloseAction.AcceptButton);
        VelkAnalytics.ReportConsentFlow(VelkAnalytics.EConsentFlowStep.confirmation);
        VelkAnalytics.ReportConsentFlowLegalTermsPopUp(option);
    }

    /// <summary>
    /// Swaps the short choice for separate, unlocked ticks. The button for what is necessary stays,
    /// and its text then follows the ticks.
    /// </summary>
    public void OnButton_Manage()
    {
        m_ToggleBase.Object.SetActive(true);
        ShowToggles(true);
        m_LegalButtons.SetActive(true);
        m_BtnPartners.SetActive(true);
        foreach (var part in (ReadOnlySpan<SceneObject>)[m_BtnMarketingPurposes, m_BtnManage, m_BtnConfirmAllBig]) part.SetActive(false);
        m_BtnAddonsConfirmAll.Object.SetActive(true);
        m_TxtConsent.Text = Localization.Get("TID_CF_TERMSPREFERENCESTEXT");
        m_linkOnClick.Refresh();
        VelkAnalytics.ConsentOptionsManaged = true;
        // The buttons just hidden may have held the selection, so it moves to one that is visible.
        ButtonSelectedForJoystick = m_BtnAddonsConfirmAll.Object;
        VelkAnalytics.ReportConsentFlow(VelkAnalytics.EConsentFlowStep.manageOptions);
    }

    /// <summary>
    /// Reads both ticks and not the argument: switching marketing off while analytics is on must
    /// keep the text for a selection.
    /// </summary>
    public void OnToogle_AnalyticsOrMarketing(bool on) => m_TxtConfirmSelected.Text =
        Localization.Get(m_ToggleAnalytics.On || m_ToggleMarketing.On ? "TID_CF_CONFIRMSELECTED_BUTTON" : "TID_CF_CONFIRMNECESSARY_BUTTON");

    public void OnToogle_AnalyticsAndMarketing(bool on)
    {
        if (on)
        {
            m_BtnAddonsConfirmAll.RenderAs_Normal();
            m_ToggleAnalyticsAndMarketingRequired.Object.SetActive(false);
        }
        else m_BtnAddonsConfirmAll.RenderAs_Disabled();
    }

    public void OnButton_AnalyticsInfo() => Explain("TID_CF_TERMSANALYTICS_INFOBOX");
    public void OnButton_MarketingInfo() => Explain("TID_CF_TERMSMARKETING_INFOBOX");
    static void Explain(string key) =>
        PopupManager.Instance.Messages.showMessage("FE_AGE_GATE_TITLE", key, "FE_POPUP_CONFIRM", null, alwaysShowCloseButton: false);

    /// <summary>
    /// An id that matches none of these does nothing.
    /// </summary>
    public void OnLinkOnClick(string id)
    {
        if (id == "privacyPolicy") OnButton_PrivacyPolicy();
        else if (id == "legalDocs") OnButton_LegalDocs();
        else if (id == "marketing") OnButton_MarketingPurposes();
        else if (id == "partners") OnButton_Partners();
    }

    public void OnButton_PrivacyPolicy() => Open("PrivacyPolicy", LegalPages.ShowPrivacyPolicy);
    public void OnButton_LegalDocs() => Open("LegalDocs", LegalPages.ShowAll);
    public void OnButton_MarketingPurposes() => Open("MarketingPurposes", LegalPages.ShowPurposes);
    public void OnButton_Partners() => Open("Partners", LegalPages.ShowPartners);

    static void Open(string name, Action show)
    {
        ref var seen = ref VelkAnalytics.ConsentLinksChecked;
        // Builds a list without repeats, such as "PrivacyPolicy,Partners". Contains looks for a
        // piece of text, so a new name must not be part of another one, or it could be left out.
        if (!seen.Contains(name)) seen += seen == "" ? name : $",{name}";
        show();
    }
}
