namespace Brinefang;

/// <summary>Regional popups have a stack of their own on the same layer.</summary>
public sealed class RegionalPopups(PopupManager popups)
{
    readonly List<DunmoreUIPopup> m_dunmoreopenedPopups = [];

    public T DunmoreGetPopup<T>(PopupManager.EPopupType type) where T : DunmoreUIPopup
    {
        GUIRoot.Instance.Selected = null;
        if (!PopupManager.TryMake<T>(type, VelkControllerMapper.HasJoypadConnected(), out var popup)) return null!;
        popup.mPopupType = type;
        return popup;
    }

    public DunmoreUIPopup DunmoreOpenPopup(PopupManager.EPopupType type)
    {
        var popup = DunmoreGetPopup<DunmoreUIPopup>(type);
        if (popup) popup.ShowPopup();
        return popup;
    }

    /// <summary>Everything else disappears, but stays on its stack.</summary>
    public void OnShowDunmorePopup(DunmoreUIPopup popup)
    {
        foreach (var other in m_dunmoreopenedPopups)
            if (other) other.Object.SetActive(false);
        foreach (var other in popups.Opened)
            if (other) other.Object.SetActive(false);
        m_dunmoreopenedPopups.Add(popup);
    }

    /// <summary>The last one takes the other popups with it, without a call to those who opened them.</summary>
    public void OnCloseDunmorePopup(DunmoreUIPopup popup)
    {
        if (m_dunmoreopenedPopups.Count > 0) m_dunmoreopenedPopups.RemoveAt(m_dunmoreopenedPopups.Count - 1);
        if (m_dunmoreopenedPopups is [.., var top] && top) top.Object.SetActive(true);
        App.RemoveFromPauseStack(popup.Object);
        EngineObject.Destroy(popup.Object);
        if (m_dunmoreopenedPopups.Count == 0) GUIRoot.Instance.CleanPopupLayer();
    }
}
