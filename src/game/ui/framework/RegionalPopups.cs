namespace Brinefang;

/// <summary>Regional popups hide all others as long as they are open.</summary>
public sealed class RegionalPopups(PopupManager popups)
{
    public T DunmoreGetPopup<T>(PopupManager.EPopupType type) where T : DunmoreUIPopup
    {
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

    public void OnShowDunmorePopup(DunmoreUIPopup popup)
    {
        foreach (var other in popups.Layers.All<DunmoreUIPopup>()) other.Object.SetActive(false);
        foreach (var other in popups.Layers.All<UIPopup>()) other.Object.SetActive(false);
        popups.Layers.Add(popup);
    }

    /// <summary>The last one takes the other popups with it, without a call to those who opened them.</summary>
    public void OnCloseDunmorePopup(DunmoreUIPopup popup)
    {
        popups.Layers.Remove(popup);
        App.RemoveFromPauseStack(popup.Object);
        EngineObject.Destroy(popup.Object);
        if (popups.Layers.TopOf<DunmoreUIPopup>() is { } below) below.Object.SetActive(true);
        else GUIRoot.Instance.CleanPopupLayer();
    }
}
