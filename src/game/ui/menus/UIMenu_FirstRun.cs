namespace Brinefang;

/// <summary>What a new player sees before the first run.</summary>
public partial class UIMenu_FirstRun : UIMenu
{
    public void OnButton_Play()
    {
        if (!King.ShouldIgnoreButtonClick()) King._Instance.Run(King._FlowManager.LaunchGamePlay_fromLoadingTips());
    }
}
