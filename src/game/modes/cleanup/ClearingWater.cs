using DayColors = Brinefang.NightDayEffect.Environment.DayColors;
using DayPeriod = Brinefang.NightDayEffect.Environment.DayPeriod;

namespace Brinefang;

/// <summary>The more garbage is gone from the mangrove, the clearer is its water. Beside the one who colours it by the time of day.</summary>
public sealed class ClearingWater : Component
{
    const float Pace = 0.04f;   // of the way, each second

    public SeaLook m_dirty = null!, m_clean = null!;

    float shown = -1;

    protected override void OnLateUpdate()
    {
        var progress = RunKind.Now.Progress ?? 1;
        if (progress == shown || Get<NightDayEffect>()!.m_fogController.GetAreaFogInfos(AreaTransitionManager.Area.MainMap) is not { } fog) return;
        shown = shown < 0 ? progress : Maths.MoveTowards(shown, progress, Pace * Clock.Delta);
        (fog.m_waterLevelFogColor, fog.m_waterMediumFogColor, fog.m_waterDeeperFogColor, fog.m_deepSeaFogColor) = DayColors.Lerp(Colors(m_dirty), Colors(m_clean), shown);
    }

    static DayColors Colors(SeaLook look) => new DayPeriod { m_look = look }.m_dayColors;
}
