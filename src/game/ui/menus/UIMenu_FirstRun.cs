namespace Brinefang;

/// <summary>What a new player sees before the first run.</summary>
[Pending("the plain form: a title and one button")]
public class UIMenu_FirstRun : UIMenu
{
    public void OnButton_Play()
    {
        if (!IsMenuTouchBlocked()) King._Instance.Run(King._FlowManager.RunStart.LaunchGamePlay_fromLoadingTips());
    }
}
