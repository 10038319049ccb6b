/*
 * Asks for the player's age with a slider on which 0 means no answer yet. Setup fits the popup to
 * the consent layout and, if an age is known already, hides the slider and leaves only the
 * confirmation. OnSlideChanged keeps the label, the accept button and the hint in step with the
 * slider, and OnAcceptButtonClicked closes the popup only once the age isn't 0.
 */
using System.Globalization;

namespace Brinefang;

/// <summary>Asks how old the player is.</summary>
public sealed partial class Popup_AgeGate : UIPopup
{
    static readonly string[] LanguagesWithLegalButtons = ["German", "Russian", "Turkish", "Korean", "Japanese", "Traditional Chinese"];

    /// <summary>Whole years; 0 until one is chosen.</summary>
    public Slider m_slider = null!;
    public RichLabel m_txtAge = null!, m_txtSetYourAge = null!, m_txtBeforePlaying = null!, m_txtDescription = null!, m_txtAcceptButton = null!;
    public ButtonAddOns m_acceptButton = null!;
    public SceneObject m_LegalButtons = null!, m_BtnMoreInfo = null!;

    /// <summary>Shown to who wants to go on without an age.</summary>
    public TweenAnimation m_AgeSliderRequired = null!;

    /// <summary>Seconds that the last answer took.</summary>
    [PerSession] public static partial float m_timeSpentInPopup { get; private set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        // The time is static and outlives the popup, so each new popup has to start it from 0.
        m_timeSpentInPopup = 0;
        m_AgeSliderRequired.Object.SetActive(false);
        // Called by hand so that label and button fit the starting value before the player moves
        // anything.
        OnSlideChanged(m_slider.Value);
    }

    protected override void OnUpdate()
    {
        m_timeSpentInPopup += Clock.RealDelta;
        base.OnUpdate();
    }

    /// <summary>
    /// Relies on the slider moving in whole years, since the cast cuts a fraction off.
    /// </summary>
    public int GetCurrentAge() => (int)m_slider.Value;

    public void Setup(int age)
    {
        if (AgeGateManager.Instance.mLayout == AgeGateManager.ELayout.Control)
        {
            m_txtBeforePlaying.Object.SetActive(false);
            m_LegalButtons.SetActive(PlatformUtils.Instance.IsConsole || LanguagesWithLegalButtons.Contains(Localization.instance.currentLanguage));
        }
        else ShowEuropean();
        var isKnown = age >= 1;
        if (isKnown)
        {
            m_txtSetYourAge.Object.SetActive(false);
            m_slider.Object.SetActive(false);
            // Though hidden, the slider still holds the answer: GetCurrentAge reads it, and at 0
            // the accept button would refuse to close.
            m_slider.Value = age;
        }
        ButtonSelectedForJoystick = m_showDefaultButtonForConsole = isKnown ? m_acceptButton.Object : m_slider.Object;
    }

    /// <summary>What the law wants said stands in the next popup.</summary>
    void ShowEuropean()
    {
        SetPopupTitle(Localization.Get("TID_CF_AGEGATE_TITLE"));
        m_txtAcceptButton.Text = Localization.Get("TID_CF_CONTINUE_BUTTON");
        foreach (var part in (ReadOnlySpan<SceneObject>)[m_txtSetYourAge.Object, m_txtDescription.Object, m_LegalButtons, m_BtnMoreInfo]) part.SetActive(false);
    }

    public void OnSlideChanged(float years)
    {
        m_txtAge.Text = years.ToString("0", CultureInfo.InvariantCulture);
        m_txtSetYourAge.Text = years == 0 ? Localization.Get("FE_AGE_GATE_SUBTITLE") : "";
        if (years == 0) m_acceptButton.RenderAs_Disabled();
        else
        {
            m_acceptButton.RenderAs_Normal();
            m_AgeSliderRequired.Object.SetActive(false);
        }
    }

    /// <summary>
    /// Checks the age itself and not the look of the button. At 0 the popup stays open and plays
    /// the hint, which OnSlideChanged hides as soon as a year is chosen.
    /// </summary>
    public void OnAcceptButtonClicked()
    {
        if (GetCurrentAge() != 0)
        {
            Close(ECloseAction.AcceptButton);
            return;
        }
        m_AgeSliderRequired.Object.SetActive(true);
        m_AgeSliderRequired.Rewind();
        m_AgeSliderRequired.Play();
        ButtonSelectedByDefault = m_slider.Object;   // also for keys after a click
    }

    /// <summary>
    /// Judges by the age on the slider at this moment, so a child's age there opens the next popup
    /// with its ticks off and locked.
    /// </summary>
    public void OnMoreInfoClicked() => Popup_AgeGate_GDPR.OpenFromLaunch(AgeGateManager.IsThisAgeAChild(GetCurrentAge()));
}
