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

public static partial class Util
{
    const int SecondsForPicture = 15;

    /// <summary>Answers later: true and the picture, or false.</summary>
    public static void LoadTextureFromURL(string url, Action<bool, Texture?> callback) => HTTPRequest.GET(url, headers: null, SecondsForPicture, answer =>
    {
        Texture? picture = null;
        if (answer.GetResponseCode == 200) VelkUtilities.CallSafely("LoadTextureFromURL", () => picture = Texture.Decode(answer.GetData));
        callback(picture is not null, picture);
    });
}
