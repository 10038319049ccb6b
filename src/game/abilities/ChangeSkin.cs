namespace Brinefang;

/// <summary>Repaints the body of its shark, little by little: in the colours of its second skin, or any others.</summary>
public sealed class ChangeSkin : Component
{
    static readonly string[] Painted = ["_PaintR", "_PaintG", "_PaintB"], Now = ["_ColorR", "_ColorG", "_ColorB"];

    /// <summary>Up to three that it is painted in, and what they turn into. Eyes and teeth keep theirs.</summary>
    public Color[] m_ownColors = [], m_secondColors = [];

    /// <summary>Seconds.</summary>
    public float m_materialInterpolationDuration = 2;

    MaterialValues? skin;
    Color[] from = [], to = [];
    float m_currentMaterialInterpolationTime, m_blendTextureFactor;
    bool runs;

    protected override void OnStart()
    {
        skin = GetInChildren<Model>()!.Material.Values;
        from = [.. m_ownColors];
        for (var i = 0; i < m_ownColors.Length; i++) skin.Set(Painted[i], m_ownColors[i]);
        Show(m_ownColors, 1);
    }

    /// <summary>What one of its own colours looks like now.</summary>
    public Color Shown(int color) => skin is null ? m_ownColors[color] : skin.Color(Now[color]);

    /// <summary>Into the second skin, or back into its own.</summary>
    public void StartBlendTextures(bool inverse)
    {
        StartMaterialInterpolation(inverse ? m_ownColors : m_secondColors);
        m_blendTextureFactor = inverse ? 0 : 1;
    }

    /// <summary>From what it shows now.</summary>
    public void StartMaterialInterpolation(Color[] colors)
    {
        for (var i = 0; i < from.Length; i++) from[i] = Shown(i);
        (to, m_currentMaterialInterpolationTime, runs) = (colors, 0, true);
    }

    public void ShowAtOnce(Color[] colors)
    {
        runs = false;
        Show(colors, 1);
    }

    public bool BlendTextureFinished() => !runs;

    /// <summary>1: it is in its second skin; 0: in its own.</summary>
    public bool BlendTextureFinished(float value) => !runs && m_blendTextureFactor == value;

    protected override void OnUpdate()
    {
        if (!runs || App.paused) return;
        m_currentMaterialInterpolationTime += Clock.Delta;
        var share = MathF.Min(m_currentMaterialInterpolationTime / m_materialInterpolationDuration, 1);
        Show(to, share);
        runs = share < 1;
    }

    void Show(Color[] colors, float share)
    {
        for (var i = 0; i < colors.Length; i++) skin!.Set(Now[i], Color.Lerp(from[i], colors[i], share));
    }
}
