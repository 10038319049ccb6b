namespace Brinefang;

/// <summary>Where sharks are chosen, equipped and sent into the sea.</summary>
[Pending("there is only a button that starts a run")]
public partial class UIMenu_Main : UIMenu
{
    public enum ESubPanel { None, SharkNavigator, SharkEquip }

    public ESubPanel mCurrentSubPanel { get; private set; } = ESubPanel.SharkNavigator;
    [NotAuthored] public bool mDontShowPopupsWhenOpened;

    public void OnTryScrollToShark(SharkType shark) { }

    public void OnButton_Play()
    {
        if (!King.ShouldIgnoreButtonClick()) King._Instance.Run(King._FlowManager.LaunchGamePlay_fromLoadingTips());
    }
}
