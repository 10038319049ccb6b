namespace Keel;

/// <summary>Lays out changed UI once a frame; reading a size before that lays out on demand.</summary>
static class Layout
{
    public static void Step() { }
}
