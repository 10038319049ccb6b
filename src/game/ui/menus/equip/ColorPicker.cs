/*
 * Keeps the working colour of each skin part in its swatch image and lets three sliders change the
 * chosen one. Choosing a part sends its colour through Split to the sliders; moving a slider sends
 * all three values through Mix to the swatch, the material and the listeners. SetMaterialToChange
 * ties it to a renderer and reads the starting colours.
 */
namespace Brinefang;

/// <summary>Mixes the three colours of a skin by hue, saturation and brightness. The equip screen offers a palette instead.</summary>
public sealed class ColorPicker : Component
{
    /// <summary>In the order of `AttachPointController.SkinColours`.</summary>
    public Image[] m_colorParts = [];
    public Slider m_hueSlider = null!, m_saturationSlider = null!, m_brightnessSlider = null!;
    public UiRect m_selector = null!;

    /// <summary>Whose material is mixed.</summary>
    public MeshRenderer? m_currentRenderer;

    /// <summary>
    /// As read by SetMaterialToChange. It has room for three, so `m_colorParts` must not be longer.
    /// </summary>
    readonly Color[] originals = new Color[3];
    int m_currentPart;
    bool shows;   // the sliders only follow

    public event Action? OnColorChanged;

    /// <summary>Of the chosen part.</summary>
    public Color CurrentColor
    {
        get => m_colorParts[m_currentPart].Color;
        set
        {
            // Sets swatch and sliders only; the material is left to Paint.
            m_colorParts[m_currentPart].Color = value;
            // Without the flag, the first slider set could call OnValueChanged while the others
            // still hold old values, and that mixture would overwrite the colour.
            shows = true;
            (m_hueSlider.Value, m_saturationSlider.Value, m_brightnessSlider.Value) = Split(value);
            shows = false;
        }
    }

    protected override void OnCreate()
    {
        for (var i = 0; i < m_colorParts.Length; i++)
        {
            var part = i;
            m_colorParts[i].Get<Button>()!.Clicked += () => OnPartChanged(part);
        }
        foreach (var slider in (ReadOnlySpan<Slider>)[m_hueSlider, m_saturationSlider, m_brightnessSlider]) slider.ValueChanged += _ => OnValueChanged();
    }

    protected override void OnStart() => OnPartChanged(0);

    public void SetMaterialToChange(MeshRenderer renderer)
    {
        m_currentRenderer = renderer;
        for (var i = 0; i < m_colorParts.Length; i++)
            m_colorParts[i].Color = originals[i] = renderer.Material.Values.Color(AttachPointController.SkinColours[i]);
        // Comes after the loop, as it takes the sliders' values from the first swatch.
        OnPartChanged(0);
    }

    public void ResetColors()
    {
        for (var i = 0; i < originals.Length; i++) Paint(i, originals[i]);
    }

    void OnPartChanged(int part)
    {
        m_currentPart = part;
        CurrentColor = m_colorParts[part].Color;
        m_selector.Transform.Position = m_colorParts[part].Rect.Centre;
    }

    void OnValueChanged()
    {
        if (shows) return;
        var mixed = Mix(m_hueSlider.Value, m_saturationSlider.Value, m_brightnessSlider.Value);
        // Goes round the CurrentColor setter on purpose: at brightness 0 the mix is black, Split
        // would return hue and saturation 0, and the sliders would lose the player's choice.
        m_colorParts[m_currentPart].Color = mixed;
        Paint(m_currentPart, mixed);
        OnColorChanged?.Invoke();
    }

    void Paint(int part, Color color)
    {
        if (m_currentRenderer) m_currentRenderer.Material.Values.Set(AttachPointController.SkinColours[part], color);
    }

    /// <summary>All from 0 to 1.</summary>
    public static Color Mix(float hue, float saturation, float brightness)
    {
        return new(Part(5), Part(3), Part(1));

        float Part(float turn)
        {
            // For hue 1/3 with the rest at 1, `hue * 6` is 2: red gets at = 1 and loses
            // everything, green gets 5 and loses nothing, blue gets 3 and loses everything, which
            // makes pure green. Hue 0 and 1 give the same colour.
            var at = (turn + hue * 6) % 6;
            return brightness - brightness * saturation * Math.Clamp(Math.Min(at, 4 - at), 0, 1);
        }
    }

    public static (float Hue, float Saturation, float Brightness) Split(Color color)
    {
        var (most, least) = (Math.Max(color.R, Math.Max(color.G, color.B)), Math.Min(color.R, Math.Min(color.G, color.B)));
        var range = most - least;
        // Grey has no hue, and going on would divide by zero.
        if (range == 0) return (0, 0, most);
        var hue = most == color.R ? (color.G - color.B) / range : most == color.G ? 2 + (color.B - color.R) / range : 4 + (color.R - color.G) / range;
        // Reds that lean to blue come out negative: (1, 0, 0.5) gives -0.5, which the added 6
        // turns into 5.5, so the hue is about 0.92.
        return ((hue + 6) % 6 / 6, range / most, most);
    }
}
