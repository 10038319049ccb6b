/*
 * Reports that nothing is cloaked, whether or not DisableDevice was called.
 */
namespace Brinefang;

[Pending("nobody can hide yet")]
public class CloakingDevice : Component
{
    public bool IsCloaking() => false;
    public void DisableDevice() { }
}
