namespace Brinefang;

/// <summary>The run waits behind it: go on, be quiet, or give up.</summary>
public class Popup_Pause : UIPopup
{
    public OptionSwitch m_sound = null!;

    DateTime m_gamePausedAt = Clock.Now;

    protected override void OnStart()
    {
        base.OnStart();
        m_gamePausedAt = Clock.Now;
        m_sound.IsOn = !King._Instance._SoundPlayer.IsSoundMuted;
    }

    /// <summary>The button that opened it goes on, too.</summary>
    protected override void OnUpdate()
    {
        if (InputManager.Instance.IsGamePadButtonStartPressed()) OnButtonClose();
        base.OnUpdate();
    }

    public void OnSoundButtonClicked() => SoundSetting.Flip(m_sound);

    public void OnQuitGameClicked() => Close(ECloseAction.QuitGameRun);

    /// <summary>Invaders are late by as long as the run waited.</summary>
    public override void OnButtonClose()
    {
        base.OnButtonClose();
        var seconds = (int)(Clock.Now - m_gamePausedAt).TotalSeconds;
        if (seconds > 0) SharkInvadersManager.Instance.OnGamePlay_GamePlayResumed(seconds);
    }
}
