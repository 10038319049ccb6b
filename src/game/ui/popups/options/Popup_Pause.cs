namespace Brinefang;

/// <summary>The run waits behind it: go on, be quiet, or give up.</summary>
public class Popup_Pause : UIPopup
{
    public OptionSwitch m_sound = null!;

    protected override void OnStart()
    {
        base.OnStart();
        m_sound.IsOn = !King._Instance._SoundPlayer.IsSoundMuted;
    }

    /// <summary>The button that opened it goes on, too.</summary>
    protected override void OnUpdate()
    {
        if (IsOnTop() && !UiInput.IgnoresKeys && InputManager.Instance.IsGamePadButtonStartPressed()) OnButtonClose();
        base.OnUpdate();
    }

    public void OnSoundButtonClicked() => SoundSetting.Flip(m_sound);

    public void OnQuitGameClicked() => Close(ECloseAction.QuitGameRun);
}
