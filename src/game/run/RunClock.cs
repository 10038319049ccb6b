using static Brinefang.GameLogic;

namespace Brinefang;

/// <summary>The clock of a run, and what hears of its seconds and minutes.</summary>
sealed class RunClock
{
    const float DeepWater = -150;
    const int LastPulseMinute = 10;

    int m_gameTimeRounded;

    static int Minute => (int)(GameTime / 60);

    public void Tick()
    {
        var minute = Minute;
        GameTime += Clock.Delta;
        CountSeconds();
        CountAreaTime();
        if (SharkAlive && Minute != minute && Minute <= LastPulseMinute) ShowSurvivalPulse();
    }

    /// <summary>Missions hear of each second; after a long frame they hear of one in each of the next frames.</summary>
    void CountSeconds()
    {
        if (MathF.Round(GameTime) < m_gameTimeRounded + 1) return;
        m_gameTimeRounded++;
        MissionEventManager.FireTimeEvent();
        var shark = ms_player;
        if (!shark) return;
        if (shark.Hunger.IsHealthCritic) MissionEventManager.FireCriticHealthTimeEvent();
        if (shark.Wounds.IsCloaking) MissionEventManager.FireStealhTimeEvent();
        if (shark.position.Y <= DeepWater) MissionEventManager.FireSurviveDepthTimeEvent();
    }

    static void CountAreaTime()
    {
        var area = AreaTransitionManager.Instance!.currentArea;
        m_areaGameTimes[area] = m_areaGameTimes.TryGetValue(area, out var spent) ? spent + Clock.Delta : 0;
    }

    static void ShowSurvivalPulse()
    {
        Signals.Show(Localization.Get("IG_TEXTPULSE_SURVIVAL"), Signals.Tone.multiplier, ScreenMessage.EPresetStyle.InfoBlink);
        PlayJingle(SoundPlayer.SoundEffect.sfx_SurvivalBonus);
        if (UIHudManager.Instance) UIHudManager.Instance.StartTimeBlink();
    }
}
