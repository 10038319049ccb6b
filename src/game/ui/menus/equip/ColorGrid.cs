namespace Brinefang;

/// <summary>Three parts of a skin and a palette: choose a part, then its colour, and see it on the shark at once.</summary>
public sealed class ColorGrid : Component
{
    public Color[] m_gridColors = [];

    /// <summary>In the order of `AttachPointController.SkinColours`.</summary>
    public Image[] m_parts = [];
    public SceneObject m_grid = null!, m_cellPrefab = null!;

    /// <summary>Around the chosen part.</summary>
    public UiRect m_selector = null!;

    readonly Color[] originals = new Color[3];
    AttachPointController? m_currentRenderer;
    int current;

    public Color ColorPart1 => m_parts[0].Color;
    public Color ColorPart2 => m_parts[1].Color;
    public Color ColorPart3 => m_parts[2].Color;

    protected override void OnCreate()
    {
        for (var i = 0; i < m_parts.Length; i++)
        {
            var part = i;
            m_parts[i].Get<Button>()!.Clicked += () => OnPartColorClicked(part);
        }
        for (var i = 0; i < m_gridColors.Length; i++)
        {
            var (cell, color) = (m_cellPrefab.Instantiate(m_grid), m_gridColors[i]);
            cell.Name = $"Color{i}";
            cell.Get<Image>()!.Color = color;
            cell.Get<Button>()!.Clicked += () => OnColorClicked(color);
        }
    }

    /// <summary>Starts from the colours that the shark has now.</summary>
    public void SetMaterialToChange(AttachPointController model)
    {
        m_currentRenderer = model;
        for (var i = 0; i < m_parts.Length; i++) m_parts[i].Color = originals[i] = model.GetSkinColor(AttachPointController.SkinColours[i]);
        OnPartColorClicked(0);
    }

    public void OnPartColorClicked(int part)
    {
        current = part;
        m_selector.Transform.Position = m_parts[part].Rect.Centre;
    }

    public void OnColorClicked(Color color) => Paint(current, color);

    public void ResetColors()
    {
        for (var i = 0; i < m_parts.Length; i++) Paint(i, originals[i]);
    }

    void Paint(int part, Color color)
    {
        m_parts[part].Color = color;
        if (m_currentRenderer is var model && model) model.SetSkinColor(AttachPointController.SkinColours[part], color);
    }
}
