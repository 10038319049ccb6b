namespace Brinefang;

/// <summary>A screen of the camera's room. It takes the place of the whole home until one goes back.</summary>
public abstract class HeadScreen : Component
{
    protected static RixSharkCameraManager Heads => RixSharkCameraManager.Instance;
    protected RixMI_SH_SharkCamera Camera => GetInParents<RixMI_SH_SharkCamera>()!;

    /// <summary>Keys and gamepads go on from there.</summary>
    protected void Focus(Component? part)
    {
        if (part) Camera.Home.ButtonSelectedForJoystick = part.Object;
    }

    /// <summary>Shows what there is now.</summary>
    public abstract void InitPanel();

    /// <summary>One step back within the screen, if there is one.</summary>
    public virtual bool GoesBack() => false;
}
