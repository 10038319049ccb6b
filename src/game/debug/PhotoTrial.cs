namespace Brinefang;

/// <summary>Opens the photo menu, to which no button leads, in place of the first menu.</summary>
public sealed class PhotoTrial : Component
{
    protected override void OnUpdate()
    {
        if (!King._Instance || King._FlowManager.State != FlowManager.EState.InFrontEnd) return;
        MenuManager.Instance.OpenPhotoMenu(MenuManager.EMenuType.Main);
        Destroy(Object);
    }
}
