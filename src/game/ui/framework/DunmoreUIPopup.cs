namespace Brinefang;

/// <summary>Base of the regional popups.</summary>
public class DunmoreUIPopup : UIJoystickLayer
{
    [NotAuthored] public PopupManager.EPopupType mPopupType;

    public void ShowPopup()
    {
        PopupManager.Instance.Regional.OnShowDunmorePopup(this);
        King._Instance._SoundPlayer.PlaySoundEffectAtPos(SoundPlayer.SoundEffect.sfx_GUI_popup_on, Transform.Position);
    }

    public virtual void OnButtonClose() => PopupManager.Instance.Regional.OnCloseDunmorePopup(this);
}
