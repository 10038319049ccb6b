/*
 * Puts the weekend pack on the main menu, as an offer or, once bought, as gems to claim. OnStart
 * has WeekendPack look at its offer; after that the button only reads it, redrawing when the stage
 * changes. A press leads to RixPopupRandomPack.
 */
namespace Brinefang;

/// <summary>Leads to the pack of the weekend, and to its gems once it is bought.</summary>
public sealed class RixRandomPack : ButtonOnMenu
{
    public Image m_icon = null!;
    public Sprite m_packIcon = null!, m_gemsIcon = null!;
    public UILocalizePro m_caption = null!, xDiscount = null!;
    public DateTimeObserver endDateObserver = null!;

    /// <summary>
    /// The stage that the icon and captions were last drawn for; OnUpdate compares it on every
    /// frame and leaves them alone while it is the same.
    /// </summary>
    WeekendPack.Stage shown;

    static WeekendPack Pack => WeekendPack.Instance;

    public override bool IsShown => Pack.Now != WeekendPack.Stage.None;
    public override int Waiting => Pack.Now == WeekendPack.Stage.ToClaim ? 1 : 0;

    /// <summary>Whoever has bought such a shark otherwise finds another offer, or none.</summary>
    protected override void OnStart() => Pack.Look();

    protected override void OnUpdate()
    {
        // Assigned only when the end has changed, not on every frame.
        if (endDateObserver.Model != Pack.End) endDateObserver.Model = Pack.End;
        if (Pack.Now == shown) return;
        shown = Pack.Now;
        var isClaim = shown == WeekendPack.Stage.ToClaim;
        m_icon.Sprite = isClaim ? m_gemsIcon : m_packIcon;
        m_caption.SetKey(isClaim ? "HP_BUTTON_RANDOM_GEMS" : "HP_BUTTON_RANDOM");
        xDiscount.SetKey(isClaim ? "HP_BUTTON_RANDOM_D" : "HP_BUTTON_RANDOM_S");
    }

    protected override void Open()
    {
        // Claiming needs no store prices, so the popup opens directly. A sale goes through the
        // store first, and the menu may be gone when it answers.
        if (Pack.Now == WeekendPack.Stage.ToClaim)
        {
            RixPopupRandomPack.Open();
            return;
        }
        if (Pack.Pack is not { } pack) return;
        RixTracking.IAPPackClick($"{pack.AnalyticsName}_{Pack.Gems}", "MainMenu", "IAPShow");
        PopupManager.Instance.Store.tryOpenIAP(() =>
        {
            if (this) RixPopupRandomPack.Open();
        });
    }
}
