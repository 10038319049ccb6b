namespace Brinefang;

/// <summary>What differs between the devices that the regional partner serves.</summary>
public static class RixPlatform
{
    public const float photoWidth = 640, photoHeight = 480;   // pixels

    public static void hidePrivacySettingsButton(SceneObject parent)
    {
        if (Util.FindSubObject(parent, "PrivacySettingsButton") is { } button) button.SetActive(false);
    }
}
