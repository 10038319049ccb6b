using System.Collections;

namespace Brinefang;

/// <summary>Failures and pictures that leave the game.</summary>
public static partial class VelkUtilities
{
    public static void CallSafely(string name, Action action)
    {
        try { action(); }
        catch (Exception e) { VelkLogger.LogError($"Caught exception while calling: {name} : {e}"); }
    }

    /// <summary>For a routine: writes what the screen shows to the working directory.</summary>
    public static IEnumerator TakePhoto()
    {
        yield return Wait.EndOfFrame;
        Device.SavePicture("photomaton.jpg");
    }
}
