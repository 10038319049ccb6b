namespace Brinefang;

/// <summary>Small services for the whole game.</summary>
public partial class King
{
    /// <summary>Writes the save now.</summary>
    public static void SaveGame(bool uploadToCloudNOW)
    {
        if (!QuickStart.Playing) _PersistenceManager.SaveNow(uploadToCloudNOW, null);
    }

    /// <summary>Calls back after some seconds of game time, or of real time.</summary>
    public static void Wait(float seconds, Action callback, bool ignoreTimescale) => _Instance.Delay(seconds, callback, realTime: ignoreTimescale);

    /// <summary>60 pictures a second on computers; elsewhere 30, unless the player may choose and wants more.</summary>
    public static void SetFrameRate() => Device.TargetPictures = PlatformUtils.Instance.IsAndroidPC || Wants60() ? 60 : 30;

    static bool Wants60()
    {
        if (!GameProgress.BizLogic.m_frameRateEnabled) return false;
        if (PlatformUtils.Instance.m_deviceType < GameProgress.BizLogic.m_frameRateMinDeviceType) return false;
        if (!GameProgress.BizLogic.m_frameRateChanged)
        {
            if (GameProgress.BizLogic.m_frameRateSet60fpsByDefault) GameProgress.BizLogic.m_frameRateAt60fps = true;
            if (GameProgress.BizLogic.m_frameRateSet30fpsByDefault) GameProgress.BizLogic.m_frameRateAt60fps = false;
        }
        return GameProgress.BizLogic.m_frameRateAt60fps;
    }

    /// <summary>The dialog, or the website where older versions are sent.</summary>
    public static void OpenCustomerSupport()
    {
        if (!GameProgress.BizLogic.m_enabledContactButton) return;
        if (!GameProgress.BizLogic.m_forceContactUsWebsite || IsNewerThan(GameProgress.BizLogic.m_forceContactUsWebsiteUntilVersion))
            TrevCustomerSupport.Instance.ShowDialog();
        else if (GameProgress.BizLogic.m_contactUsURL != "") Device.OpenAddress(GameProgress.BizLogic.m_contactUsURL);
    }

    static bool IsNewerThan(string version) => Version.TryParse(version, out var limit) && Version.Parse(AppConfig.bundleVersion) > limit;

    /// <summary>The way to a newer version of the game. This edition only ends the game.</summary>
    public static void OpenStoreToInstallBrin() => quitGame();

    public static void quitGame()
    {
        GUIRoot.Instance.SetSpinner(true);
        Device.Quit();
    }
}
