/*
 * Leads players to the legal texts, on the web or inside the game. The button handlers serve the
 * scene, the static methods serve other code, and all of them end in Show. Show opens the browser
 * when the configured address starts with https and the platform is no console; otherwise it fills
 * a text popup from the named folders.
 */
namespace Brinefang;

/// <summary>Buttons that lead to the pages about the law.</summary>
public sealed class LegalPages : Component
{
    public void OnEulaButtonClicked() => Show("/eula", "FE_AGE_GATE_BUTTON_EULA", "EULA");
    public void OnTermsButtonClicked() => Show("/termsofuse", "FE_AGE_GATE_BUTTON_TERMS", "TermsOfUse");
    public void OnPolicyButtonClicked() => ShowPrivacyPolicy();

    public static void ShowPrivacyPolicy() => Show("/privacypolicy", "FE_AGE_GATE_BUTTON_PRIVACY", "PrivacyPolicy");
    public static void ShowAll() => Show("", "CONSENT_DOCUMENTS", "EULA", "TermsOfUse", "PrivacyPolicy");
    public static void ShowPurposes() => Show("/cookies", "CONSENT_PURPOSES", "PrivacyPolicy");
    public static void ShowPartners() => Show("/cookies", "CONSENT_PARTNERS", "PrivacyPolicy");

    /// <summary>On the web where there is a site, else in the game.</summary>
    static void Show(string path, string titleKey, params ReadOnlySpan<string> folders)
    {
        var site = ServerAddresses.Instance.LegalPages;
        if (site.StartsWith("https://", StringComparison.OrdinalIgnoreCase) && !PlatformUtils.Instance.IsConsole)
        {
            // The paths are empty or start with a slash, so cutting the site's own one avoids a
            // double slash.
            Device.OpenAddress(site.TrimEnd('/') + path);
            return;
        }
        var page = PopupManager.Instance.OpenPopup<Popup_LegalText>(PopupManager.EPopupType.LegalText);
        if (!page) return;
        page.SetPopupTitle(Localization.Get(titleKey));
        var text = "";
        foreach (var folder in folders) text += AgeGateManager.GetLegalText(folder).Trim() + "\n\n";
        page.SetScrollText(text.TrimEnd());
    }
}
