namespace Brinefang;

/// <summary>Points at the button that leads to the shark which the live event asks for.</summary>
public sealed class LiveEventMarker : Component
{
    public UIMenu_Main m_menuMain = null!;
    public UiRect m_bubble = null!;

    /// <summary>To swim with a shark, to buy it, to change its form, and to get that.</summary>
    public UiRect m_play = null!, m_buy = null!, m_evolve = null!, m_enter = null!;

    const float Aside = 0.12f;   // of the button's width: its middle may lie under the next button

    static LiveEventsManager Events => LiveEventsManager.Instance;

    protected override void OnLateUpdate()
    {
        var button = FindButton();
        m_bubble.Object.SetActive(button);
        if (button) m_bubble.Transform.Position = button.Transform.PointToWorld(new(button.Corner + button.Size with { X = button.Size.X * Aside }, 0));
    }

    UiRect? FindButton()
    {
        if (Events.State != LiveEventsManager.EState.EventReady || Events.CurrentLiveEvent is not { RequiredShark: not SharkType.none and var required })
            return null;
        var isOther = required == SharkEvolution.OtherForm(King._Instance._SharkStats.GetStats(m_menuMain.CurrentShark));
        if (isOther && (m_evolve.Object.Active || m_enter.Object.Active)) return m_evolve.Object.Active ? m_evolve : m_enter;
        if (!isOther && required != m_menuMain.CurrentShark) return null;
        if (!isOther && m_play.Object.Active) return m_play;
        return m_buy.Object.Active ? m_buy : null;
    }
}
