namespace Brinefang;

/// <summary>What the player lets us collect, and the pages that say what that means.</summary>
public sealed class Popup_AgeGate_GDPR : UIPopup
{
    public Toggle m_tick1 = null!, m_tick2 = null!;
    public RichLabel m_tick1SubText = null!, m_tick2SubText = null!;

    /// <summary>Children agree to nothing.</summary>
    bool mTicksMustBeDisabled;

    [ScriptWords] public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action> { ["show Privacy"] = OpenFromOptions };

    static AgeGateManager Consent => AgeGateManager.Instance;

    /// <summary>Only what is confirmed counts; then it counts at once.</summary>
    public static void OpenFromOptions()
    {
        var popup = PopupManager.Instance.GetPopup<Popup_AgeGate_GDPR>(PopupManager.EPopupType.AgeGate_GDPR);
        if (!popup) return;
        popup.Setup(AgeGateManager.IsUserAChild());
        VelkAnalytics.ReportAgeGatePopupAction(VelkAnalytics.EAgeGateAction.shown, VelkAnalytics.EAgeGateSource.Settings_Page);
        popup.ShowPopup(action =>
        {
            if (action == ECloseAction.AcceptButton && !popup.mTicksMustBeDisabled) Keep(popup.m_tick1.On, popup.m_tick2.On);
        });
    }

    static void Keep(bool analytics, bool marketing)
    {
        if ((analytics, marketing) == (Consent.AnalyticsTickState, Consent.MarketingTickState)) return;
        (Consent.AnalyticsTickState, Consent.MarketingTickState) = (analytics, marketing);
        Consent.SaveData();
        VelkAnalytics.ReportAgeGatePopupAction(VelkAnalytics.EAgeGateAction.answered, VelkAnalytics.EAgeGateSource.Settings_Page);
    }

    /// <summary>Before it is shown: a quick click must not confirm ticks that stand nowhere yet.</summary>
    void Setup(bool isChild)
    {
        mTicksMustBeDisabled = isChild;
        m_tick1.On = !mTicksMustBeDisabled && Consent.AnalyticsTickState;
        m_tick2.On = !mTicksMustBeDisabled && Consent.MarketingTickState;
        m_tick1.Interactable = m_tick2.Interactable = !mTicksMustBeDisabled;
        UpdateSubTexts();
    }

    public void OnToggleChangeValue(bool on) => UpdateSubTexts();

    void UpdateSubTexts()
    {
        m_tick1SubText.Text = Localization.Get(m_tick1.On ? "FE_AGE_GATE_DISCOUNTS_SUBTEXT" : "FE_AGE_GATE_DISCOUNTS_TOOLTIP");
        m_tick2SubText.Text = Localization.Get(m_tick2.On ? "FE_AGE_GATE_DATA_SUBTEXT" : "FE_AGE_GATE_DATA_TOOLTIP");
    }

    public void OnAcceptButton() => Close(ECloseAction.AcceptButton);

    public void OnEulaButtonClicked() => ShowLegalText("/eula", "FE_AGE_GATE_BUTTON_EULA", "EULA");
    public void OnTermsButtonClicked() => ShowLegalText("/termsofuse", "FE_AGE_GATE_BUTTON_TERMS", "TermsOfUse");
    public void OnPolicyButtonClicked() => ShowLegalText("/privacypolicy", "FE_AGE_GATE_BUTTON_PRIVACY", "PrivacyPolicy");

    /// <summary>On the web where there is a site, else in the game.</summary>
    static void ShowLegalText(string path, string titleKey, string folder)
    {
        var site = ServerAddresses.Instance.LegalPages;
        if (site.StartsWith("https://", StringComparison.OrdinalIgnoreCase) && !PlatformUtils.Instance.IsConsole)
        {
            Device.OpenAddress(site.TrimEnd('/') + path);
            return;
        }
        var page = PopupManager.Instance.OpenPopup<Popup_LegalText>(PopupManager.EPopupType.LegalText);
        if (!page) return;
        page.SetPopupTitle(Localization.Get(titleKey));
        page.SetScrollText(AgeGateManager.GetLegalText(folder));
    }
}
