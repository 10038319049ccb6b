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
    /// <summary>Answers later, on the main thread: true and the picture, or false.</summary>
    public static async void LoadTextureFromURL(string url, Action<bool, Texture?> callback)
    {
        Texture? picture = null;
        try
        {
            using var client = new HttpClient { Timeout = TimeSpan.FromSeconds(15) };
            picture = Texture.Decode(await client.GetByteArrayAsync(url));
        }
        catch (Exception e) { VelkLogger.LogError($"No picture at {url}: {e.Message}"); }
        callback(picture is not null, picture);
    }
}
