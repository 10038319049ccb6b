namespace Brinefang;

/// <summary>Leads from the main menu into the home: locked at first, then new, and marked whenever something waits there.</summary>
public class RixHomeButton : ButtonOnMenu
{
    const SharkType minRadioUnlockSharkType = SharkType.hammerhead;

    /// <summary>1 from the day on which the home opens until the player has been there.</summary>
    const string SharkHomeHint = "SharkHomeHint";

    public SceneObject m_new = null!, m_lock = null!;
    public UIColorFX m_icon = null!;

    bool? wasOpen;

    static RixSharkHomeManager Model => RixSharkHomeManager.Instance;
    static SharkStats Sharks => King._Instance._SharkStats;

    /// <summary>The player has a shark that is mighty enough.</summary>
    public static bool IsModeEnabled() => HasOneFrom(minRadioUnlockSharkType);

    static bool HasOneFrom(SharkType least)
    {
        for (var i = 0; i < SharkStats.basicTypes.Count; i++)   // asked every frame
            if (SharkStats.basicTypes[i] >= least && Sharks.Unlocks.IsSharkOwned(SharkStats.basicTypes[i])) return true;
        return false;
    }

    /// <summary>A locked one shows as soon as the next shark opens it.</summary>
    public override bool IsShown => Model.Enabled && HasOneFrom(minRadioUnlockSharkType - 1);

    public override int Waiting => IsModeEnabled() ? Model.Waiting : 0;
    protected override bool NeedsNetwork => true;

    static bool IsNew => Preferences.GetInt(SharkHomeHint, 1) == 1;

    public static void UpdateNotification() => Preferences.Set(SharkHomeHint, 0);

    protected override void OnUpdate()
    {
        Model.ResetIfDue();
        var isOpen = IsModeEnabled();
        m_new.SetActive(isOpen && IsNew && Model.Waiting == 0);
        if (isOpen == wasOpen) return;
        wasOpen = isOpen;
        m_lock.SetActive(!isOpen);
        m_icon.saturation = isOpen ? 0 : -1;
    }

    protected override void Open() => Enter(Model.m_SharkHomeType);

    /// <summary>Or says why not.</summary>
    public static void Enter(RixSharkHomeManager.SharkHomeType page)
    {
        if (!Model.Enabled) BrinAPI.showNotification(Localization.Get("RIX_HOME_RADIO_TIP_DESC19"));
        else if (!RixSharkHomeManager.KnowsTime) BrinAPI.showNotification(Localization.Get("RIX_ACCOUNTBAND_DESC03"));
        else if (!IsModeEnabled())
            BrinAPI.showNotification(Localization.Format("RIX_MOD_SEASAVIOR_CONDITION_TIPDES", Sharks.GetStats(minRadioUnlockSharkType).LocalisedShortName));
        else
        {
            Model.m_SharkHomeType = page;
            MenuManager.Instance.OpenMenuSharkRadio();
        }
    }
}
