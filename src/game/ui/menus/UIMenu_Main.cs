namespace Brinefang;

[Pending("there is only a button that starts a run")]
public partial class UIMenu_Main : UIMenu
{
    public void OnButton_Play() => King._Instance.Run(King._FlowManager.LaunchGamePlay_fromLoadingTips());
}
