namespace Brinefang;

public partial class VelkNativeBinding
{
    /// <summary>The shop that installed a program; this edition never knows.</summary>
    public static string GetInstallerPackageName(string packageId) => "";
}
