namespace Brinefang;

/// <summary>What a new player sees before the first run: the reef shark, and the way into the sea.</summary>
public class UIMenu_FirstRun : UIMenu
{
    /// <summary>The button beats, but not under the frame of a gamepad.</summary>
    public TweenAnimation m_playButtonTween = null!;

    protected override void OnCreate() => SharksCarouselManager.Instance?.SetShark(SharkType.reef);

    protected override void OnStart()
    {
        base.OnStart();
        if (VelkControllerMapper.HasJoypadConnected()) m_playButtonTween.Rewind();
    }

    public void OnButton_Play()
    {
        if (!IsMenuTouchBlocked()) RixKidsValidate.checkAutonym(static () => King._Instance.Run(King._FlowManager.RunStart.LaunchGamePlay_fromLoadingTips()));
    }
}
