/*
 * Loads the texture called m_imageName from the current language's folder and puts it on the
 * Image, on creation, on each new name and whenever the localization reports a change.
 */
namespace Brinefang;

/// <summary>Shows the picture of the current language on the image beside it.</summary>
public sealed class UIImageLocalizer : Component
{
    const string PATH = "Textures/Languages/";

    public string m_imageName = "";

    public string imageName
    {
        get => m_imageName;
        set
        {
            m_imageName = value;
            Apply();
        }
    }

    public static void localizeLogo(SceneObject target) => target.Add<UIImageLocalizer>().imageName = "Logo";

    protected override void OnCreate()
    {
        // Paired with StopListening in OnDestroy; otherwise the localization would keep calling a
        // destroyed component.
        Localization.instance.LocalizationChanged += OnLocalize;
        Apply();
    }

    protected override void OnDestroy() => Localization.StopListening(OnLocalize);

    void OnLocalize(Localization localization) => Apply();

    void Apply()
    {
        if (m_imageName == "" || Get<Image>() is not { } image) return;
        // If no texture is found, the image keeps its former picture.
        if (Content.Load<Texture>($"{PATH}{Localization.instance.currentLanguage}/{m_imageName}") is { } picture)
            image.Sprite = new Sprite { Texture = picture };
    }
}
