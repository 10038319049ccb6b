/*
 * Opens popups of the Dunmore kind and keeps what lay in the layers before out of sight meanwhile.
 * Showing one switches off the active popups and records them in its own Hidden list; closing it
 * switches on those of the list that still exist, so the show call has to come before the close
 * call.
 */
namespace Brinefang;

/// <summary>Regional popups hide all others as long as they are open.</summary>
public sealed class RegionalPopups(PopupManager popups)
{
    public T DunmoreGetPopup<T>(PopupManager.EPopupType type) where T : DunmoreUIPopup
    {
        // Callers get null when no popup could be made, so they must check the result.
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
        UIJoystickLayer[] others = [.. popups.Layers.All<DunmoreUIPopup>(), .. popups.Layers.All<UIPopup>()];
        // Popups that are inactive already stay off the list, so closing this one doesn't reveal
        // what an earlier one had hidden.
        popup.Hidden = [.. others.Select(static other => other.Object).Where(static other => other.ActiveSelf)];
        foreach (var other in popup.Hidden) other.SetActive(false);
        popups.Layers.Add(popup);
    }

    /// <summary>What it has hidden shows again.</summary>
    public void OnCloseDunmorePopup(DunmoreUIPopup popup)
    {
        foreach (var other in popup.Hidden)
            if (other) other.SetActive(true);
        popups.Layers.Remove(popup);
        App.RemoveFromPauseStack(popup.Object);
        EngineObject.Destroy(popup.Object);
        popups.LeaveLayer();
    }
}
