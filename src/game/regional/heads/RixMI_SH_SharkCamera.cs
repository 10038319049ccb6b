namespace Brinefang;

/// <summary>The camera's room: what the player can do with the heads.</summary>
[Pending("there is no photo")]
public sealed class RixMI_SH_SharkCamera : SharkHomePage
{
    public override string Title => Localization.Get("HOME_CAMERA_TITLE");
    public override void Init() { }
}
