/*
 * Popups whose close button can have a picture behind it, and script words that open a popup and a
 * survey for a look. The popup with one button reports a click on it by closing with AcceptButton.
 */
namespace Brinefang;

/// <summary>A popup that can put things behind its close button.</summary>
public class RixUIPopup : UIPopup
{
    public void showBehindCloseButton(Transform part)
    {
        if (Object.Find("CloseButton") is not { } close) return;
        part.Object.SetParent(close.Parent);
        // Taking the close button's index pushes that button one further: from 3 to 4, with the
        // part at 3. Without a close button the part stays where it was.
        part.Object.SiblingIndex = close.SiblingIndex;
    }
}

/// <summary>With one button, and a cross as well.</summary>
public sealed class PopupAcceptX : RixUIPopup
{
    protected override void OnCreate()
    {
        base.OnCreate();
        ShowClosePopupButton = true;
    }

    public void onClickUpgrade() => Close(ECloseAction.AcceptButton);

    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>
    {
        ["show AcceptX"] = static () =>
        {
            var popup = GUIRoot.Instance.AddToPopupLayer(Keel.Content.Load<SceneObject>("Prefabs/PopupAcceptX")!,
                disableCanvasGroup: true).Get<PopupAcceptX>()!;
            popup.ShowPopup(null);
            popup.showBehindCloseButton(UICreate.CreateImage("Star", "ui/icons/star", popup.Object).transform.rectTrans.Transform);
        },
        ["show Survey"] = static () =>
        {
            // RixSurvey hides its children when created, so showButton has to follow.
            if (MenuManager.Instance.GetCurrentMenu is { } menu)
                Keel.Content.Load<SceneObject>("Prefabs/RixSurvey")!.Instantiate(menu.Object).Get<RixSurvey>()!.showButton();
        },
    };
}
