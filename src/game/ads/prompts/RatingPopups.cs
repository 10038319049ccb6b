/*
 * Holds two rating popups. The first starts in Normal, and its two buttons lead to a Yes or a No
 * layout through the Turn coroutine; from there the same buttons close it, with an action that
 * depends on the state. The second has no states and maps each button straight to a close action.
 * Neither records a rating itself: the result is only the close action.
 */
using System.Collections;

namespace Brinefang;

/// <summary>Asks whether the player likes the game, and then, by the answer, for a rating or for a word about it.</summary>
public class Popup_GameInterstitial_RateUs : UIPopup
{
    enum ERateState { Normal, Yes, No }

    const float SecondsToTurn = 0.2f;

    public SceneObject m_RateUsLayout = null!, m_RateUsYesLayout = null!, m_RateUsNoLayout = null!;
    public UILocalizePro m_acceptBtnLabel = null!, m_cancelBtnLabel = null!;

    ERateState m_rateState;
    /// <summary>
    /// True while Turn runs. Both buttons ignore clicks then, so a double click can't answer the
    /// second question or start a second Turn.
    /// </summary>
    bool isTurning;

    public bool IsPopupNo() => m_rateState == ERateState.No;

    public void OnButtonAcceptClicked()
    {
        if (isTurning) return;
        if (m_rateState == ERateState.Normal) Run(Turn(ERateState.Yes, m_RateUsYesLayout, "FE_RATEME_BUTTON_YES", "FE_RATEME_BUTTON_LATERSHORT"));
        else Close(ECloseAction.AcceptButton);
    }

    public void OnButtonCancelClicked()
    {
        if (isTurning) return;
        // Declining closes with CancelButton after No, but with LaterButton after Yes, so the
        // caller can tell a refusal from a delay.
        if (m_rateState == ERateState.Normal) Run(Turn(ERateState.No, m_RateUsNoLayout, "RATE_TELL", "RATE_NO_THANKS"));
        else Close(IsPopupNo() ? ECloseAction.CancelButton : ECloseAction.LaterButton);
    }

    /// <summary>The window shrinks away and comes back with the next question.</summary>
    IEnumerator Turn(ERateState state, SceneObject layout, string acceptKey, string cancelKey)
    {
        (isTurning, m_rateState) = (true, state);
        var window = Object.Find("Holder")!.Transform;
        // Shrinks over real time: 0.05 s into the 0.2 s the scale is 0.75.
        for (var passed = 0f; passed < SecondsToTurn; passed += Clock.RealDelta)
        {
            window.LocalScale = Vector3.One * (1 - passed / SecondsToTurn);
            yield return null;
        }
        // Layouts and labels change between the two loops, while the window is at its smallest, so
        // the swap is hardly seen.
        m_RateUsLayout.SetActive(false);
        layout.SetActive(true);
        m_acceptBtnLabel.SetKey(acceptKey);
        m_cancelBtnLabel.SetKey(cancelKey);
        for (var passed = Clock.RealDelta; passed < SecondsToTurn; passed += Clock.RealDelta)
        {
            window.LocalScale = Vector3.One * (passed / SecondsToTurn);
            yield return null;
        }
        // The loop ends before it sets full size, and a frame of 0.2 s or longer skips it
        // altogether, so the scale is set here.
        window.LocalScale = Vector3.One;
        isTurning = false;
    }
}

/// <summary>Asks for a rating straight away.</summary>
public class Popup_GameInterstitial_RateMe : UIPopup
{
    public void OnButtonAcceptClicked() => Close(ECloseAction.AcceptButton);
    public void OnButtonCancelClicked() => Close(ECloseAction.CancelButton);
    public void OnButtonLaterClicked() => Close(ECloseAction.LaterButton);

    /// <summary>Nothing else opens the two.</summary>
    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>
    {
        ["show RateUs"] = static () => PopupManager.Instance.OpenPopup(PopupManager.EPopupType.GameInterstitial_RateUs),
        ["show RateMe"] = static () =>
            GUIRoot.Instance.AddToPopupLayer(Keel.Content.Load<SceneObject>("UIPrefabs/Popups/Popup_GameInterstitial_RateMe")!,
                disableCanvasGroup: true).Get<UIPopup>()!.ShowPopup(null),
    };
}
