namespace Brinefang;

/// <summary>The store with its tabs.</summary>
[Pending("it has no template; a message offers one pack in its place")]
public class Popup_IAP_Store : UIPopup
{
    /// <summary>Also when it closes, so that nobody waits for ever.</summary>
    public event Action<Popup_IAP_Store>? OnGemsPurchased;

    public void Setup(PopupManager.EIAPTab tab, bool showThisTabOnly, VelkAnalytics.EIAPStoreOrigin origin) { }
    public void RaiseGemsPurchased() => OnGemsPurchased?.Invoke(this);
    protected override void OnDestroy() => RaiseGemsPurchased();
}
