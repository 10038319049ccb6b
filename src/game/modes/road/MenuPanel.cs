namespace Brinefang;

/// <summary>A window over a menu: keys stay within it, and Escape closes it.</summary>
public class MenuPanel : UIJoystickLayer
{
    public SceneObject? m_firstButton;

    static ScreenLayers Layers => PopupManager.Instance.Layers;

    public void Open()
    {
        if (Object.ActiveSelf) return;
        Layers.RememberFocus();
        Object.SetActive(true);
        Layers.Add(this);
        ButtonSelectedForJoystick = m_firstButton;
    }

    public void OnButton_Close()
    {
        if (!Object.ActiveSelf) return;
        Object.SetActive(false);
        Layers.Remove(this);
    }

    public override void OnBack()
    {
        Click();
        OnButton_Close();
    }
}
