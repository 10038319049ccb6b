/*
 * Shows one decoded picture in a popup, scaled to the room its image starts with, and keeps the
 * currency display hidden from the popup's creation to its destruction. Setup has to run before
 * ShowPopup, as the script word does.
 */
namespace Brinefang;

/// <summary>A picture over everything.</summary>
public class Popup_NewsInterstitial : UIPopup
{
    /// <summary>As large as the picture may become.</summary>
    public RawImage m_bgImage = null!;

    protected override void OnCreate()
    {
        base.OnCreate();
        CurrencyManager.Instance.HideUICurrency();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (CurrencyManager.Instance) CurrencyManager.Instance.EnableUICurrency();
    }

    public void Setup(Texture texture)
    {
        m_bgImage.Texture = texture;
        var (rect, size) = (m_bgImage.Get<UiRect>()!, new Vector2(texture.Width, texture.Height));
        // The smaller ratio keeps the whole picture inside. In room of 1000 by 600, a picture of
        // 2000 by 800 gets min(0.5, 0.75) and becomes 1000 by 400. The result replaces the room it
        // was measured by.
        rect.SizeDelta = size * Math.Min(rect.SizeDelta.X / size.X, rect.SizeDelta.Y / size.Y);
    }

    public void OnImageClicked() => Close(ECloseAction.AcceptButton);
    public void OnImageCloseClicked() => Close(ECloseAction.PopupXButton);

    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>
    {
        ["show NewsPicture"] = static () =>
        {
            var popup = PopupManager.Instance.GetPopup<Popup_NewsInterstitial>(PopupManager.EPopupType.NewsInterstitial)!;
            popup.Setup(Texture.Decode(Keel.Content.Bytes(LocalNews.Picture)!));
            popup.ShowPopup(null);
        },
    };
}
