namespace Brinefang;

/// <summary>Base of the regional popups. Escape closes them.</summary>
public class DunmoreUIPopup : UIJoystickLayer
{
    /// <summary>What keys and gamepads meet first.</summary>
    public SceneObject? m_firstButton;

    [NotAuthored] public PopupManager.EPopupType mPopupType;

    /// <summary>The popups that were in sight before.</summary>
    internal IReadOnlyList<SceneObject> Hidden { get; set; } = [];

    public void ShowPopup()
    {
        PopupManager.Instance.Regional.OnShowDunmorePopup(this);
        if (m_firstButton) ButtonSelectedForJoystick = m_firstButton;
        King._Instance._SoundPlayer.PlaySoundEffectAtPos(SoundPlayer.SoundEffect.sfx_GUI_popup_on, Transform.Position);
    }

    public void ClosePopup() => PopupManager.Instance.Regional.OnCloseDunmorePopup(this);

    public virtual void OnButtonClose() => ClosePopup();
    public override void OnBack()
    {
        Click();
        OnButtonClose();
    }
}
