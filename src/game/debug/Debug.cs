namespace Brinefang;

public static partial class Debug
{
    /// <summary>Screens tell developers more.</summary>
    public static bool isDebugBuild =>
#if DEBUG
        true;
#else
        false;
#endif
}
