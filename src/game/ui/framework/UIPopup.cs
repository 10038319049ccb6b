namespace Brinefang;

/// <summary>
/// Base of the popups: one frame, one way to open and close. Whoever opened it hears how it was closed, one frame later,
/// when everything below is as it was before.
/// </summary>
public class UIPopup : UIJoystickLayer
{
    public enum EState { None, Opening, Running, Closing, Over }
    public enum ECloseAction { PopupXButton, AcceptButton, CancelButton, QuitGameRun, LaterButton }
    public enum ETypeIcon { dontShow, information, alert, error }

    const string OpenedState = "AN_dailylogin_idle";

    public string m_titleTextID = "##TITLE##";
    public bool m_showClosePopupButton;
    public bool m_ignoreDeviceBackButton;
    public SceneObject? m_showDefaultButtonForConsole;

    /// <summary>The popup below disappears; else it stays in sight, but doesn't answer.</summary>
    public bool m_hideLastPopup = true;

    /// <summary>Hides the menu and its sharks as long as it exists.</summary>
    public bool ShowFullScreen;

    [NotAuthored] public PopupManager.EPopupType mPopupType;

    EState m_state;
    ECloseAction mCloseAction;
    bool mPopupAlreadyClosed, mButtonCloseClicked;
    int mTicksCount;
    StateMachine? m_animator;
    List<Selectable>? m_allSelectables;

    public Action<ECloseAction>? UseCloseCallback { get; set; }
    public ETypeIcon m_showPopupTypeIcon { get; private set; }

    protected override void OnCreate()
    {
        if (ShowFullScreen) ShowMenuBehind(false);
        ButtonSelectedByDefault = null;
        m_animator = GetInChildren<StateMachine>();
        FindParts();
        SetPopupTitle(Localization.Get(m_titleTextID));
        ShowClosePopupButton = m_showClosePopupButton;
    }

    protected override void OnStart()
    {
        if (mCloseButtonGO && mCloseButtonGO.Get<Button>() is { } close)
        {
            close.Clicked += OnButtonClose;
            if (VelkControllerMapper.HasJoypadConnected() || PlatformUtils.Instance.IsAndroidPC) close.Navigation = Navigation.None;
        }
        if (m_showDefaultButtonForConsole && !ButtonSelectedForJoystick) ButtonSelectedForJoystick = m_showDefaultButtonForConsole;
    }

    /// <summary>Shown already, it only takes the new callback.</summary>
    public void ShowPopup(Action<ECloseAction>? onCloseCallback)
    {
        UseCloseCallback = onCloseCallback;
        if (m_state != EState.None) return;
        PopupManager.Instance.OnShowPopup(this);
        Open();
    }

    public void SetOnCloseCallback(Action<ECloseAction>? callback) => UseCloseCallback = callback;
    public bool IsPopupOver() => m_state == EState.Over;

    public void Open()
    {
        if (m_animator)
        {
            m_state = EState.Opening;
            m_animator.Trigger("Open");
        }
        else
        {
            if (mPopupRoot) mPopupRoot.Transform.LocalScale = Vector3.One;
            if (mPopupContent) mPopupContent.Transform.LocalScale = Vector3.One;
            m_state = EState.Running;
        }
        PlaySound(SoundPlayer.SoundEffect.sfx_GUI_popup_on);
    }

    public virtual void Close(ECloseAction closeAction)
    {
        ButtonSelectedByDefault = null;
        CloseNow(closeAction);
    }

    public void CloseNow(ECloseAction closeAction)
    {
        ButtonSelectedByDefault = null;
        if (m_state is not (EState.Opening or EState.Running)) return;
        PlaySound(SoundPlayer.SoundEffect.sfx_GUI_popup_off);
        m_state = EState.Over;
        mCloseAction = closeAction;
        if (ShowFullScreen) ShowMenuBehind(true);
    }

    /// <summary>Whoever clears the popups away brings back what this one hid.</summary>
    protected override void OnDestroy()
    {
        if (ShowFullScreen && m_state != EState.Over) ShowMenuBehind(true);
    }

    /// <summary>The close button closes once, and not while a reward is shown over the popup.</summary>
    public virtual void OnButtonClose()
    {
        if (PopupManager.Instance.RewardInterstitialOpened || mButtonCloseClicked) return;
        mButtonCloseClicked = true;
        Close(ECloseAction.PopupXButton);
    }

    protected override void OnUpdate()
    {
        if (m_state == EState.Over)
        {
            if (mPopupAlreadyClosed) return;
            mPopupAlreadyClosed = true;
            PopupManager.Instance.OnClosePopup(mCloseAction, this);
            return;   // it is destroyed
        }
        if (HasNothingToSelect && IsOnTop()) SelectFirst();
        if (UiInput.SubmitPressed && HasNothingToSelect && IsOnTop()) OnBack();   // a list, a table of keys: any button says "seen"
        if (m_state == EState.Opening && m_animator && m_animator.Current == OpenedState)
        {
            m_state = EState.Running;
            m_animator.Enabled = false;
        }
        if (mTicksCount < 3 && ++mTicksCount == 3) OfferCloseButton();
        base.OnUpdate();
    }

    public override void OnBack()
    {
        if (ShowClosePopupButton && !m_ignoreDeviceBackButton) OnButtonClose();
    }

    /// <summary>What lay over it has gone, and its selected button is back.</summary>
    public virtual void OnUncovered() { }

    /// <summary>Keys have seen what the selected button leads to: the next Enter leaves, and down leads back.</summary>
    protected void LeadKeysOut()
    {
        if (ButtonFocusForJoystick is var seen && !seen || seen == mCloseButtonGO || !mCloseButtonGO) return;
        mCloseButtonGO.GetOrAdd<WayDown>().m_to = seen.Get<Selectable>()!;
        ButtonSelectedForJoystick = mCloseButtonGO;
    }

    void OfferCloseButton()
    {
        if (ShowClosePopupButton && !ButtonSelectedByDefault && !PlatformUtils.Instance.IsAndroidPC) ButtonSelectedForJoystick = mCloseButtonGO;
    }

    void PlaySound(SoundPlayer.SoundEffect sound) => King._Instance._SoundPlayer.PlaySoundEffectAtPos(sound, Transform.Position);

    static void ShowMenuBehind(bool show)
    {
        if (MenuManager.Instance.GetCurrentMenu is { } menu) menu.Object.SetActive(show);
        if (SharksCarouselManager.Instance is { } sharks) sharks.m_sharksCamTransform.Object.SetActive(show);
    }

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
            if (ShowFullScreen) return;
            if (mPopupBgWithCloseButton) mPopupBgWithCloseButton.SetActive(value);
            if (mPopupBgWithoutCloseButton) mPopupBgWithoutCloseButton.SetActive(!value);
        }
    }

    void FindParts()
    {
        mPopupRoot = Object.Find("BasePopup");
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
        if (!mPopupSpinner || !mPopupContent) return;
        mPopupSpinner.SetActive(enabled);
        mPopupContent.SetActive(!enabled);
    }

    public void ActivateSelectables(bool value)
    {
        m_allSelectables ??= GetAllInChildren<Selectable>(inactiveToo: true);
        foreach (var control in m_allSelectables)
            if (control) control.Interactable = value;
    }

    public void showBehindTitle(Transform part)
    {
        var title = Object.Find("Title");
        if (!title) return;
        part.Object.SetParent(title.Parent, keepWorldPose: false);
        part.Object.SiblingIndex = title.SiblingIndex;
    }

    static void Write(SceneObject label, string text)
    {
        if (label.Get<Label>() is { } written) written.Text = text;
    }
}
