namespace Brinefang;

/// <summary>Arms of the kraken that are drawn as lines, in the colours that its skin has just then.</summary>
public abstract class KrakenArms : Component
{
    const float Sunlight = 1.45f;   // lines have none of their own

    /// <summary>One for each arm.</summary>
    public LineRenderer[] m_arms = [];

    readonly Color[] colors = new Color[2];   // shared by all lines
    ChangeSkin? skin;

    protected override void OnCreate()
    {
        skin = GetInParents<ChangeSkin>();
        foreach (var arm in m_arms) arm.Colors = colors;
    }

    protected void TakeColors()
    {
        if (!skin) return;
        for (var i = 0; i < colors.Length; i++) colors[i] = skin.Shown(i) * Sunlight;
    }
}
