namespace Brinefang;

/// <summary>Whether this version may still be played. Without settings, and this edition has none, every version may.</summary>
public static class ForceAppUpdate
{
    sealed class Settings
    {
        public string? minVersion, minOs;
        public List<string> versions = [], excludedModels = [];
        public bool shown;
    }

    static readonly PerSession<Settings> settings = new(static () => new());

    /// <summary>Every older version has to be updated.</summary>
    public static ref string? mMinAppVersionAllowed => ref settings.Value.minVersion;

    /// <summary>A device below this level can't take the update, so it may go on.</summary>
    public static ref string? mMinOSversion => ref settings.Value.minOs;

    /// <summary>Without a lowest version, just these have to be updated.</summary>
    public static ref List<string> mUpdateAppVersions => ref settings.Value.versions;
    public static ref List<string> mExcludedDeviceModels => ref settings.Value.excludedModels;

    /// <summary>Lists have commas. What isn't named stays as it is.</summary>
    public static void LoadRemoteConfiguration(RemoteConfigManager provider)
    {
        mMinAppVersionAllowed = Text("MinAppVersionAllowed") ?? mMinAppVersionAllowed;
        mMinOSversion = Text("MinOSVersion") ?? mMinOSversion;
        mUpdateAppVersions = List("UpdateAppVersions") ?? mUpdateAppVersions;
        mExcludedDeviceModels = List("ExcludedDeviceModels") ?? mExcludedDeviceModels;

        string? Text(string key) => provider.GetVariableString("ForceAppUpdate." + key, "") is { Length: > 0 } text ? text : null;
        List<string>? List(string key) => Text(key)?.Split(',', StringSplitOptions.TrimEntries).ToList();
    }

    public static bool IsAppUpdateRequired()
    {
        var version = VelkNativeBinding.GetBundleVersion();
        if (string.IsNullOrEmpty(mMinAppVersionAllowed))
            return mUpdateAppVersions.Exists(listed => listed != "" && VelkUtilities.CompareBundleVersions(version, listed) == 0);
        return VelkUtilities.CompareBundleVersions(version, mMinAppVersionAllowed) < 0 && CanTakeUpdate() &&
            !(GetDeviceModel() is { } model && mExcludedDeviceModels.Contains(model));
    }

    static bool CanTakeUpdate() => string.IsNullOrEmpty(mMinOSversion) || GetDeviceOSVersion() is not { } level ||
        VelkUtilities.CompareBundleVersions(Version(level), Version(mMinOSversion)) >= 0;

    static string Version(string level) => level.Contains('.') ? level : level + ".0";

    /// <summary>A desktop has no such level.</summary>
    public static string? GetDeviceOSVersion() => null;
    public static string? GetDeviceModel() => Device.Profile.Model is { Length: > 0 } model ? model : null;

    /// <summary>The only way on is out of the game.</summary>
    public static void ShowAppUpdateMessage()
    {
        if (settings.Value.shown) return;
        settings.Value.shown = true;
        var popup = PopupManager.Instance.Messages.OpenShowMessage(Localization.Get("FE_FORCE_APP_UPDATE_TITLE"), Localization.Get("FE_FORCE_APP_UPDATE_DESC"));
        popup.SetButtonAccept("FE_CLOUDSAVE_UPGRADE_THIS_DEVICE_OK", King.OpenStoreToInstallBrin);
        popup.SetLayoutType(Popup_Message.ELayoutType.One_Button);
        popup.ShowClosePopupButton = false;
    }
}
