namespace Brinefang;

/// <summary>Leads from the main menu to the special modes. Before the player has a shark that may take part, it says which one that is.</summary>
public sealed class RixModeButton : ButtonOnMenu
{
    const string Hint = "GjjModeHint";

    public UIColorFX m_look = null!;
    public SceneObject m_lock = null!, m_new = null!;

    static SharkStats Sharks => King._Instance._SharkStats;

    /// <summary>One of the usual row, at least as large as the one that opens the modes.</summary>
    public static bool IsModeEnabled() => Sharks.Unlocks.GetHighestOwnedShark() >= AppConfig.unlockModeSharkType;

    /// <summary>Locked ones show when the next shark opens them.</summary>
    public override bool IsShown => Sharks.Unlocks.GetHighestOwnedShark() >= AppConfig.unlockModeSharkType - 1;

    /// <summary>Rewards that can be taken. Only runs and the menu behind this button change them.</summary>
    public override int Waiting => waiting;

    int waiting;

    protected override void OnCreate()
    {
        base.OnCreate();
        if (IsModeEnabled()) waiting = RixMenu_HegemonyRoad.WaitingRewards;
    }

    protected override void OnUpdate()
    {
        var enabled = IsModeEnabled();
        if (enabled && !Preferences.Has(Hint)) Preferences.Set(Hint, 1);
        m_look.saturation = enabled ? 0 : -1;
        m_lock.SetActive(!enabled);
        m_new.SetActive(enabled && Waiting == 0 && Preferences.GetInt(Hint, 0) > 0);
    }

    /// <summary>The player has seen what is new.</summary>
    public static void UpdateNotification() => Preferences.Set(Hint, 0);

    protected override void Open()
    {
        if (IsModeEnabled()) MenuManager.Instance.OpenMenuSharkInvaders();
        else BrinAPI.showNotification(Localization.Format("RIX_MOD_SEASAVIOR_CONDITION_TIPDES", Sharks.GetStats(AppConfig.unlockModeSharkType).LocalisedName));
    }
}
