/*
 * Sets up the widgets once at start, then drives the bar from the clock in each frame and lets
 * clicks on the link and the tiles set off blinks.
 */
namespace Brinefang;

/// <summary>Keeps the widgets of the scene `Controls` busy that wait for somebody's call.</summary>
public sealed class WidgetTrial : Component
{
    const float Seconds = 8;   // to fill the bar

    public UIBlink m_blink = null!;
    public RixProgressBar m_progress = null!;
    public LinkOnClickLabel m_link = null!;
    public RixSelectable[] m_tiles = [];

    protected override void OnStart()
    {
        m_progress.Total = 10;
        m_link.OnClickCallback += _ => m_blink.Blink(2);
        for (var i = 0; i < m_tiles.Length; i++)
        {
            m_tiles[i].setup(i, null);
            m_tiles[i].clickedListener += TakeFromOthers;
        }
        m_tiles[0].onClicked();
    }

    void TakeFromOthers(RixSelectable chosen)
    {
        foreach (var tile in m_tiles)
            if (tile != chosen) tile.setSelected(false);
        m_blink.Blink(1);
    }

    /// <summary>
    /// Gives eleven equal steps, 0 to 10, of about 0.73 s, so the full bar also shows before it
    /// wraps: at 4 s, 5.5 becomes 5.
    /// </summary>
    protected override void OnUpdate() => m_progress.Progress = MathF.Floor(Clock.Time % Seconds / Seconds * 11);
}
