namespace Brinefang;

[Pending("nobody can hide yet")]
public partial class CloakingDevice : Component
{
    public bool IsCloaking() => false;
    public void DisableDevice() { }
}
