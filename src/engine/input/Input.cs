namespace Keel;

/// <summary>Keyboard, mouse, touches and gamepads as the game sees them in one logic frame.</summary>
public static partial class Input
{
    internal static void Sample() { }
    internal static void Reset() { }
}
