using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>Three programmes: a video is watched for what one brings. They change with the hours, if the player likes.</summary>
public sealed class SharkRadio(SharkHomeConfig config) : HomeRoom<HomeSlot, HomeReward>(config.m_sharkConfig, config.m_sharkRewardConfig, "Radio")
{
    static readonly TimeSpan RefreshWait = TimeSpan.FromHours(2);

    /// <summary>From then on the programmes can be changed again.</summary>
    public DateTime m_radioBtnRefreshCountdown { get; set; }

    /// <summary>The video was watched.</summary>
    public void Complete(int index)
    {
        slots[index].mComplete = true;
        BrinAPI.savePlayerData();
    }

    /// <summary>False when nothing may be replaced.</summary>
    public bool RefreshRewards()
    {
        if (!Refresh()) return false;
        m_radioBtnRefreshCountdown = RixSharkHomeManager.Now + RefreshWait;
        BrinAPI.savePlayerData();
        return true;
    }

    /// <summary>Nobody waits longer because the clock was set back.</summary>
    public TimeSpan UntilRefresh(DateTime now)
    {
        if (m_radioBtnRefreshCountdown > now + RefreshWait) m_radioBtnRefreshCountdown = now + RefreshWait;
        return m_radioBtnRefreshCountdown > now ? m_radioBtnRefreshCountdown - now : TimeSpan.Zero;
    }

    public override void Load(Record block)
    {
        Load(block, "SharkRadioLevel", "SharkRadioAlreayUpdateNum", "SharkRadioCurrentCompleteNum", "SharkRadioMaxRefreshLevel");
        for (var i = 0; i < Slots; i++) slots[i] = LoadSlot(block, "mRadio", i);
    }

    public override void Save(Record block)
    {
        block["SharkRadioAlreayUpdateNum"] = m_updatedNum;
        block["SharkRadioLevel"] = m_level;
        block["SharkRadioCurrentCompleteNum"] = m_currentCompleteNum;
        block["SharkRadioMaxRefreshLevel"] = m_maxRefreshLevel;
        for (var i = 0; i < Slots; i++) SaveSlot(block, "mRadio", i, slots[i]);
    }
}
