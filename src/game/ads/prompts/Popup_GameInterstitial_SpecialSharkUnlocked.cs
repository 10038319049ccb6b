/*
 * Shows a shark's museum picture and localised name in a popup. Setup fills both from the shark's
 * type and has to come before ShowPopup, as the script word does with pyro; accepting just closes
 * the popup with AcceptButton for whoever passed a callback.
 */
namespace Brinefang;

/// <summary>Presents a special shark that can now be bought.</summary>
public class Popup_GameInterstitial_SpecialSharkUnlocked : UIPopup
{
    public Image m_sharkSprite = null!;
    public RichLabel m_sharkName = null!;

    public void Setup(SharkType shark)
    {
        m_sharkSprite.Sprite = Atlas.GetSharkMuseum(shark);
        m_sharkName.Text = King._Instance._SharkStats.GetStats(shark).LocalisedName;
    }

    public void OnButtonAcceptClicked() => Close(ECloseAction.AcceptButton);

    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>
    {
        ["show NewSpecial"] = static () =>
        {
            var popup =
                PopupManager.Instance.GetPopup<Popup_GameInterstitial_SpecialSharkUnlocked>(PopupManager.EPopupType.GameInterstitial_SpecialSharkUnlocked)!;
            popup.Setup(SharkType.pyro);
            popup.ShowPopup(null);
        },
    };
}
