/*
 * Asks for the player's age and, unless the layout is Control, for consent in a second popup, and
 * writes the answers into the given AgeGateManager. Ask is a coroutine: it may choose a layout,
 * opens the first popup and then waits frame by frame until the gate reports the query as
 * completed. The popups do the rest in their closing callbacks, where AskAge leads on to
 * AskConsent. The script words skip the choice of layout and begin at AskAge.
 */
using System.Collections;

namespace Brinefang;

/// <summary>How old is the player? In Europe, some are then asked what they agree to, in one of two layouts that are compared.</summary>
sealed class AgeQuestion(AgeGateManager gate)
{
    const string Test = "AB-Test";

    public IEnumerator Ask()
    {
        // Somebody who is already in the test goes through the choice wherever they are; others
        // only in Europe and not on a console.
        if (gate.mInABTest || (!PlatformUtils.Instance.IsConsole && gate.IsCountryInEurope)) ChooseLayout();
        AskAge();
        while (!AgeGateManager.IsUserAgeQueryCompleted()) yield return null;
    }

    void ChooseLayout()
    {
        // The test is described in place, in the form that ApplyABTest reads: three groups, each
        // with the number of its layout.
        var document = new NestedDictionary
        {
            [$"{Test}.Enabled"] = true,
            [$"{Test}.Targeting-Criteria.StartDate"] = "2023-07-24",
            [$"{Test}.Targeting-Criteria.EndDate"] = "2023-08-13",
            [$"{Test}.Experiment"] = "2023-07-24_AB_DATA_PRIVACY_CONSENT_FLOW",
            [$"{Test}.Groups"] = "A,B,C",
            [$"{Test}.GroupDefinitions.A.Layout"] = (int)AgeGateManager.ELayout.Control,
            [$"{Test}.GroupDefinitions.B.Layout"] = (int)AgeGateManager.ELayout.EuropeV1,
            [$"{Test}.GroupDefinitions.C.Layout"] = (int)AgeGateManager.ELayout.EuropeV2,
        };
        // If the test isn't applied, the gate keeps the layout it had and nothing is saved.
        if (!ABTestEntry.ApplyABTest(document, "", Test, null, "[AgeGate] ")) return;
        gate.mLayout = (AgeGateManager.ELayout)document.GetInt("Layout", 0);
        gate.SaveData();
    }

    public void AskAge()
    {
        var popup = PopupManager.Instance.GetPopup<Popup_AgeGate>(PopupManager.EPopupType.AgeGate);
        if (!popup) return;
        popup.Setup(gate.mAge);
        popup.ShowPopup(_ =>
        {
            gate.mlegalTermsRevision = 0;
            // An age of 1 or more is kept, whatever the popup shows; only a lower one, such as the
            // -1 from AskAnew, is replaced.
            if (gate.mAge < 1) gate.OnAgeSet(popup.GetCurrentAge());
            gate.SaveData();
            VelkAnalytics.ReportConsentFlow(VelkAnalytics.EConsentFlowStep.age);
            // Control has no second popup, so its confirmation counts as done at once.
            if (gate.mLayout == AgeGateManager.ELayout.Control) gate.mConfirmPopupDone = true;
            else AskConsent();
        });
    }

    void AskConsent()
    {
        var popup = PopupManager.Instance.GetPopup<Popup_AgeGate_Confirm>(PopupManager.EPopupType.AgeGate_Confirm);
        if (!popup) return;
        popup.Setup(showAsSettings: false);
        popup.ShowPopup(_ =>
        {
            // Set before saving, so that the saved data include the confirmation.
            gate.mConfirmPopupDone = true;
            gate.SaveData();
        });
    }

    /// <summary>No start of this edition asks by itself.</summary>
    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>
    {
        ["show AgeGate"] = static () => AskAnew(AgeGateManager.ELayout.Control),
        ["show Consent"] = static () => AskAnew(AgeGateManager.ELayout.EuropeV1),
        ["show ConsentInOne"] = static () => AskAnew(AgeGateManager.ELayout.EuropeV2),
    };

    static void AskAnew(AgeGateManager.ELayout layout)
    {
        // The age of -1 lets AskAge accept a new one, and the cleared flag makes the confirmation
        // open again.
        var gate = AgeGateManager.Instance;
        (gate.mAge, gate.mLayout, gate.mConfirmPopupDone) = (-1, layout, false);
        // AskAge is called directly, since Ask could replace the layout set above with one from
        // the test.
        new AgeQuestion(gate).AskAge();
    }
}
