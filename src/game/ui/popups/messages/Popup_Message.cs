namespace Brinefang;

/// <summary>A message with no, one or two buttons. A button with a callback of its own leaves the popup open.</summary>
public class Popup_Message : UIPopup
{
    public enum ELayoutType { Message_Only, One_Button, Two_Buttons }

    public RichLabel m_messageLabel = null!;
    public SceneObject m_oneButtonGO = null!, m_twoButtonsGO = null!;

    /// <summary>Each lies on its button.</summary>
    public RichLabel m_oneButtonAcceptLabel = null!, m_twoButtonsAcceptLabel = null!, m_twoButtonsCancelLabel = null!;
    public Image? m_image;

    ELayoutType mLayoutType;
    bool prefersCancel;
    Action? mButtonAcceptClickedCallback, mButtonCancelClickedCallback;

    protected override void OnCreate()
    {
        base.OnCreate();
        m_oneButtonGO.SetActive(false);
        m_twoButtonsGO.SetActive(false);
    }

    protected override void OnStart()
    {
        base.OnStart();
        SetLayoutType(mLayoutType);
    }

    public void SetLayoutType(ELayoutType type)
    {
        mLayoutType = type;
        m_oneButtonGO.SetActive(type == ELayoutType.One_Button);
        m_twoButtonsGO.SetActive(type == ELayoutType.Two_Buttons);
        if (type == ELayoutType.Message_Only)
        {
            if (VelkControllerMapper.HasJoypadConnected()) ButtonSelectedForJoystick = Object.Find("CloseButton");
        }
        else
            ButtonSelectedForJoystick =
                (type == ELayoutType.One_Button ? m_oneButtonAcceptLabel : prefersCancel ? m_twoButtonsCancelLabel : m_twoButtonsAcceptLabel).Object.Parent;
    }

    /// <summary>Keys and gamepads meet the second button first: the first one does what can't be taken back, or leads away.</summary>
    public void PreferCancel()
    {
        prefersCancel = true;
        SetLayoutType(mLayoutType);
    }

    /// <summary>The window grows by the picture, and the text stands below it.</summary>
    public void SetImage(Sprite sprite)
    {
        if (!m_image) return;
        m_image.Sprite = sprite;
        if (m_image.Object.ActiveSelf) return;
        m_image.Object.SetActive(true);
        var room = m_image.Object.Get<UiRect>()!.SizeDelta with { X = 0 };
        Object.Find("Holder")!.Get<UiRect>()!.SizeDelta += room;
        m_messageLabel.Object.Get<UiRect>()!.OffsetMax -= room;
    }

    public void SetImage(string path)
    {
        if (Keel.Content.Load<Sprite>(path) is { } sprite) SetImage(sprite);
    }

    /// <summary>Units, for what needs more room than a text.</summary>
    public void SetSize(Vector2 size) => Object.Find("Holder")!.Get<UiRect>()!.SizeDelta = size;

    public void SetMessage(string? text) => m_messageLabel.Text = text ?? "";
    public void SetMessageId(string? key) => SetMessage(Localization.Get(key));

    public void SetButtonAccept(string? key, Action? callback)
    {
        foreach (var label in (ReadOnlySpan<RichLabel>)[m_oneButtonAcceptLabel, m_twoButtonsAcceptLabel])
        {
            label.Text = Localization.Get(key);
            label.Object.Parent!.SetActive(true);
        }
        mButtonAcceptClickedCallback = callback;
        if (mLayoutType == ELayoutType.Message_Only) SetLayoutType(ELayoutType.One_Button);
    }

    /// <summary>Without a text there is no such button.</summary>
    public void SetButtonCancel(string? key, Action? callback)
    {
        m_twoButtonsCancelLabel.Text = Localization.Get(key);
        m_twoButtonsCancelLabel.Object.Parent!.SetActive(!string.IsNullOrEmpty(key));
        mButtonCancelClickedCallback = callback;
    }

    /// <summary>Escape leaves a message that has nothing but "seen", too.</summary>
    public override void OnBack()
    {
        if (mLayoutType == ELayoutType.One_Button && mButtonAcceptClickedCallback is null && !m_ignoreDeviceBackButton) Close(ECloseAction.PopupXButton);
        else base.OnBack();
    }

    public void OnAcceptClicked()
    {
        if (mButtonAcceptClickedCallback is { } answer) answer();
        else Close(ECloseAction.AcceptButton);
    }

    public void OnCancelClicked()
    {
        if (mButtonCancelClickedCallback is { } answer) answer();
        else Close(ECloseAction.CancelButton);
    }
}
