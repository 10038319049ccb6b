/*
 * Finds the parts of a popup's frame by name and changes them: title, icon, close button,
 * backgrounds and spinner. FindParts has to run first, since the other methods work on the fields
 * it fills. Most of them do nothing when their part is missing, so popups with a reduced frame can
 * use the same calls.
 */
namespace Brinefang;

/// <summary>The frame that all popups share. Its parts are known by their names, and any may be missing.</summary>
public partial class UIPopup
{
    SceneObject? mPopupRoot, mPopupContent, mPopupSpinner, mCloseButtonGO, mPopupBgWithCloseButton, mPopupBgWithoutCloseButton;
    Image? mPopupIcon;

    /// <summary>Others put their own things in here.</summary>
    public Transform Content => mPopupContent!.Transform;

    /// <summary>Without the button the back button does nothing, either.</summary>
    public bool ShowClosePopupButton
    {
        get => m_showClosePopupButton;
        set
        {
            m_showClosePopupButton = value;
            if (mCloseButtonGO) mCloseButtonGO.SetActive(value);
            // A full-screen popup keeps its backgrounds as they are; otherwise the one that fits
            // the button is shown and the other hidden.
            if (ShowFullScreen) return;
            if (mPopupBgWithCloseButton) mPopupBgWithCloseButton.SetActive(value);
            if (mPopupBgWithoutCloseButton) mPopupBgWithoutCloseButton.SetActive(!value);
        }
    }

    void FindParts()
    {
        mPopupRoot = Object.Find("BasePopup");
        // Looked up from the popup itself, so content is found even where there is no frame.
        mPopupContent = Object.Find("PopupContent");
        if (!mPopupRoot) return;
        mPopupSpinner = mPopupRoot.Find("Spinner");
        mCloseButtonGO = mPopupRoot.Find("CloseButton");
        mPopupBgWithCloseButton = mPopupRoot.Find("Base");
        mPopupBgWithoutCloseButton = mPopupRoot.Find("Base no CloseButton");
        if (mPopupRoot.Find("Icon") is { } icon) mPopupIcon = icon.Get<Image>();
        if (mPopupSpinner) mPopupSpinner.SetActive(false);
    }

    /// <summary>The title of the frame.</summary>
    public void SetPopupTitle(string text)
    {
        // Searches within the frame, whereas SetTitle searches from the popup's own object.
        var title = mPopupRoot ? mPopupRoot.Find("Title") : null;
        if (!title) return;
        Write(title, text);
        title.GetOrAdd<UIFontReplacer>();
    }

    /// <summary>A text that is localised already.</summary>
    public void SetTitle(string text)
    {
        if (Object.Find("Title") is { } title) Write(title, text);
    }

    public void SetTitleId(string key) => SetTitle(Localization.Get(key));

    public void SetPopupIcon(Sprite sprite)
    {
        if (mPopupIcon) mPopupIcon.Sprite = sprite;
    }

    public void SetPopupIconType(ETypeIcon type) => m_showPopupTypeIcon = type;

    /// <summary>Only the content stays.</summary>
    public void SetBasePopupInvisible()
    {
        if (mPopupRoot) mPopupRoot.SetActive(false);
    }

    /// <summary>A spinner in place of the content.</summary>
    public void SetPopupSpinner(bool enabled)
    {
        // Both parts must exist, or the content could vanish with nothing in its place.
        if (!mPopupSpinner || !mPopupContent) return;
        mPopupSpinner.SetActive(enabled);
        mPopupContent.SetActive(!enabled);
    }

    public void ActivateSelectables(bool value)
    {
        // Gathered on the first call and kept: controls added later are not reached, and destroyed
        // ones are skipped.
        m_allSelectables ??= GetAllInChildren<Selectable>(inactiveToo: true);
        foreach (var control in m_allSelectables)
            if (control) control.Interactable = value;
    }

    public void showBehindTitle(Transform part)
    {
        var title = Object.Find("Title");
        if (!title) return;
        // The parent comes first, because the index counts among its children. Taking the title's
        // index, say 2, puts the part just before the title.
        part.Object.SetParent(title.Parent, keepWorldPose: false);
        part.Object.SiblingIndex = title.SiblingIndex;
    }

    static void Write(SceneObject label, string text)
    {
        if (label.Get<Label>() is { } written) written.Text = text;
    }
}
