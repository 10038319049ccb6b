namespace Brinefang;

/// <summary>A panel in the world that fades from one colour to another.</summary>
public class FadePanel : Component
{
    static readonly Color Clear = new(0, 0, 0, 0);

    MeshRenderer m_renderer = null!;
    Color m_col0 = Color.Black, m_col1 = Color.Black;
    float m_blend = 1, m_rate = 1;

    protected override void OnCreate()
    {
        m_renderer = Get<MeshRenderer>()!;
        Show(Clear);
    }

    /// <summary>In seconds of game time; 0 ends in the next frame.</summary>
    public void Fade(Color colFrom, Color colTo, float time)
    {
        Object.SetActive(true);
        (m_col0, m_col1) = (colFrom, colTo);
        m_rate = time > 0 ? 1 / time : 9999;
        m_blend = 0;
        Show(colFrom);
    }

    /// <summary>What lies behind the panel comes into sight.</summary>
    public void FadeIn(float time, Color? col = null) => Fade(col ?? Color.Black, (col ?? Color.Black) with { A = 0 }, time);
    public void FadeOut(float time, Color? col = null) => Fade((col ?? Color.Black) with { A = 0 }, col ?? Color.Black, time);
    public bool IsFading() => m_blend < 1;

    protected override void OnUpdate()
    {
        if (App.paused) return;
        m_blend = Math.Min(m_blend + Clock.Delta * m_rate, 1);
        var now = Color.Lerp(m_col0, m_col1, m_blend);
        Show(now);
        if (now.A == 0 && m_blend == 1) Object.SetActive(false);
    }

    void Show(Color color) => m_renderer.Material.Values.Set("_Color", color);
}
