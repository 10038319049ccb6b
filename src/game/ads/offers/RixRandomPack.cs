namespace Brinefang;

/// <summary>Leads to the pack of the weekend, and to its gems once it is bought.</summary>
public sealed class RixRandomPack : ButtonOnMenu
{
    public Image m_icon = null!;
    public Sprite m_packIcon = null!, m_gemsIcon = null!;
    public UILocalizePro m_caption = null!;
    public RichLabel m_time = null!;

    WeekendPack.Stage shown;
    int minutesShown = -1;

    static WeekendPack Pack => WeekendPack.Instance;

    public override bool IsShown => Pack.Now != WeekendPack.Stage.None;
    public override int Waiting => Pack.Now == WeekendPack.Stage.ToClaim ? 1 : 0;

    /// <summary>Whoever has bought such a shark otherwise finds another offer, or none.</summary>
    protected override void OnStart() => Pack.Look();

    protected override void OnUpdate()
    {
        if (Pack.Now != shown)
        {
            shown = Pack.Now;
            m_icon.Sprite = shown == WeekendPack.Stage.ToClaim ? m_gemsIcon : m_packIcon;
            m_caption.SetKey(shown == WeekendPack.Stage.ToClaim ? "HP_BUTTON_RANDOM_GEMS" : "HP_BUTTON_RANDOM");
        }
        var left = Pack.End - Clock.Now;
        if ((int)left.TotalMinutes == minutesShown) return;
        minutesShown = (int)left.TotalMinutes;
        m_time.Text = DateTimeObserver.TextOf(left, days: 1.5f, hours: 1, "FE_EVENT_TIME_MINUTE");
    }

    protected override void Open()
    {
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
