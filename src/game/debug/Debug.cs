namespace Brinefang;

public static class Debug
{
    /// <summary>Screens tell developers more.</summary>
    public static bool isDebugBuild =>
#if DEBUG
        true;
#else
        false;
#endif
}
