/*
 * Shows the player's settings as switches and opens the popups behind the other buttons. OnCreate
 * copies the stored settings into the switches and hides what the device can't use. A click on
 * purchases or frame rate changes the stored setting first, then sets the switch from it and saves
 * the game. Notifications take a longer way, since the system's permission counts as well as the
 * game's own setting.
 */
namespace Brinefang;

/// <summary>What a player may set, and the ways to the controls, the statistics, the tips and the credits.</summary>
public class Popup_Options : UIPopup
{
    const float SaveDelay = 0.2f, PermissionDelay = 0.2f;   // seconds

    public OptionSwitch m_sound = null!, m_purchases = null!, m_notifications = null!, m_frameRate = null!;
    public SceneObject m_tiltButton = null!;

    /// <summary>
    /// All three must hold: no Android PC, the choice enabled in the game's data, and a device type
    /// at or above the minimum. The comparison relies on the order of the device types.
    /// </summary>
    static bool FrameRateCanBeChosen => !PlatformUtils.Instance.IsAndroidPC && GameProgress.BizLogic.m_frameRateEnabled &&
        PlatformUtils.Instance.m_deviceType >= GameProgress.BizLogic.m_frameRateMinDeviceType;

    static LocalNotificationsManager Reminders => LocalNotificationsManager.Instance;

    protected override void OnCreate()
    {
        base.OnCreate();
        m_sound.IsOn = !King._Instance._SoundPlayer.IsSoundMuted;
        m_purchases.IsOn = !BuyingProgress.m_dontAskConfirmBuy;
        // The pattern is also false when there is no manager, which hides the switch.
        m_notifications.Object.SetActive(!PlatformUtils.Instance.IsAndroidPC && Reminders is { IsAvailableForThisPlatform: true, mEnabled: true });
        ShowNotifications();
        m_frameRate.IsOn = GameProgress.BizLogic.m_frameRateAt60fps;
        m_frameRate.Object.SetActive(FrameRateCanBeChosen);
        m_tiltButton.SetActive(Input.Accelerometer is not null && !InputManager.Instance.mHasGamePadConnected);
    }

    public void OnButton_SoundState() => SoundSetting.Flip(m_sound);

    public void OnButton_ConfirmPurchases()
    {
        BuyingProgress.m_dontAskConfirmBuy = !BuyingProgress.m_dontAskConfirmBuy;
        m_purchases.IsOn = !BuyingProgress.m_dontAskConfirmBuy;
        VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.confirm_purchases);
        King.SaveGame(false);
    }

    /// <summary>
    /// Both must agree: with the game's setting on but the system's permission off, the switch
    /// shows off.
    /// </summary>
    void ShowNotifications() => m_notifications.IsOn = LocalNotificationsManager.HasAppNotificationsAllowed() && Reminders.HasNotificationsActive;

    /// <summary>Where the system lets none through, it is asked first.</summary>
    public void OnButton_Notifications()
    {
        if (LocalNotificationsManager.HasAppNotificationsAllowed())
        {
            SwitchNotifications(!Reminders.HasNotificationsActive);
            return;
        }
        Reminders.RequestAppNotificationsPermission();
        // The request's outcome isn't taken from the call; the permission is read again 0.2
        // seconds later. The wait ignores the time scale, so it ends even while the game's time
        // stands still.
        King.Wait(PermissionDelay, () =>
        {
            var isAllowed = LocalNotificationsManager.HasAppNotificationsAllowed();
            VelkAnalytics.ReportLocalNotificationOSPermissionQuery(isAllowed, VelkAnalytics.ELocalNotifPermissionZone.Menu_Options);
            if (isAllowed) SwitchNotifications(true);
        }, ignoreTimescale: true);
    }

    void SwitchNotifications(bool on)
    {
        Reminders.SetNotificationsActive(on);
        if (this) ShowNotifications();   // the system may answer after it was closed
        VelkAnalytics.ReportLocalNotificationPermissionState(on, VelkAnalytics.ELocalNotifPermissionZone.Menu_Options);
    }

    public void OnButton_FrameRate()
    {
        GameProgress.BizLogic.m_frameRateAt60fps = !GameProgress.BizLogic.m_frameRateAt60fps;
        GameProgress.BizLogic.m_frameRateChanged = true;
        m_frameRate.IsOn = GameProgress.BizLogic.m_frameRateAt60fps;
        King.SetFrameRate();
        // Saves 0.2 seconds later in game time, after the new rate has been applied. The callback
        // is static and needs nothing from the popup, which may be closed by then.
        King.Wait(SaveDelay, static () => King.SaveGame(false), ignoreTimescale: false);
    }

    public void OnButton_Controls() => OpenControls(static popup => popup.SetupControls(fromOptions: true));

    public void OnButton_Touch() => OpenControls(static popup => popup.SetupCalibrate(fromOptions: true));

    static void OpenControls(Action<Popup_ShowControlsOrCalibration> setUp)
    {
        var popup = PopupManager.Instance.GetPopup<Popup_ShowControlsOrCalibration>(PopupManager.EPopupType.ShowControlsOrCalibration);
        if (!popup) return;
        // Set up before it is shown, so that the right layer and buttons are there from the start.
        setUp(popup);
        popup.ShowPopup(null);
    }

    public void OnButton_Privacy()
    {
        if (AgeGateManager.Instance.mLayout == AgeGateManager.ELayout.Control) Popup_AgeGate_GDPR.OpenFromOptions();
        else Popup_AgeGate_Confirm.OpenFromOptions();
    }

    public void OnButton_MoreSettings() => PopupManager.Instance.OpenPopup(PopupManager.EPopupType.Options_More_Settings);

    /// <summary>
    /// Sent when the popup goes, whichever way it was closed.
    /// </summary>
    protected override void OnDestroy() => VelkAnalytics.ReportGameLocalization();
}
