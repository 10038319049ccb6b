namespace Brinefang;

/// <summary>A picture that leads from a menu to something else. While nothing is there, it takes no room.</summary>
public abstract class ButtonOnMenu : Component
{
    /// <summary>Asked every frame.</summary>
    public virtual bool IsShown => true;

    /// <summary>How many things wait behind it.</summary>
    public virtual int Waiting => 0;

    /// <summary>There is something to see or to do, but nothing to take.</summary>
    public virtual bool InvitesOnly => false;

    protected virtual bool NeedsNetwork => false;

    /// <summary>Not called while the menu is busy or covered.</summary>
    protected abstract void Open();

    protected override void OnCreate()
    {
        if (Get<Button>() is var button && button) button.Clicked += OnButton_Open;
    }

    public void OnButton_Open()
    {
        if (NeedsNetwork && !Device.Reachable) PopupManager.Instance.Messages.ShowNotification(Localization.Get("RIX_ACCOUNTBAND_DESC03"));
        else if (Object.GetInParents<UIMenu>() is { } menu && !menu.IsMenuTouchBlocked()) Open();
    }
}
