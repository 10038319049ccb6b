namespace Brinefang;

/// <summary>The account at the regional partner.</summary>
[Pending("nobody signs in")]
public class VessickLogin
{
    /// <summary>Empty before the first login.</summary>
    public static string openidStr => "";
}
