namespace Brinefang;

/// <summary>Pictures from a server.</summary>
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
