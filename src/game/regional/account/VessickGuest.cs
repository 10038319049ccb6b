namespace Brinefang;

/// <summary>Who has given no name may play for an hour as a guest, counted over all starts. Most stores don't allow it.</summary>
public sealed class VessickGuest
{
    const float TimeSeconds = 3600;
    const string guestStart = "rix.guest.s", guestEnd = "rix.guest.e", guestTime = "rix.guest.t";

    public static bool DisableGuest => ChannelFeatureManager.isActive(ChannelFeature.noGuest);

    static bool IsStart => RixTool.getUserDataByKey(guestStart, false);
    public bool IsTimeOver => IsStart && playedTime >= TimeSeconds;
    static float playedTime => RixGame.Instance.GameTime.PlayedTime - RixTool.getUserDataByKey(guestTime, 0f);

    public void onButtonClick()
    {
        if (!IsStart)
        {
            RixTool.setUserDataByKey(guestStart, true);
            RixTool.setUserDataByKey(guestTime, RixGame.Instance.GameTime.PlayedTime);
            BrinAPI.savePlayerData();
            RixTracking.guestStart((int)playedTime);
        }
        RixTracking.guestClick();
    }

    /// <summary>The guest has given a name.</summary>
    public void onAutonym()
    {
        if (!IsStart || RixTool.getUserDataByKey(guestEnd, false)) return;
        RixTool.setUserDataByKey(guestEnd, true);
        RixTracking.guestEnd((int)playedTime);
    }
}
