using DayColors = Brinefang.NightDayEffect.Environment.DayColors;
using DayPeriod = Brinefang.NightDayEffect.Environment.DayPeriod;

namespace Brinefang;

/// <summary>The more garbage is gone from the mangrove, the clearer is its water. Beside the one who colours it by the time of day.</summary>
public sealed class ClearingWater : FloatView
{
    public SeaLook m_dirty = null!, m_clean = null!;

    static float Progress => RunKind.Now.Progress ?? 1;

    protected override void OnLateUpdate()
    {
        if (Model is null) Model = new(Progress);
        else if (Progress != Model) Model.SetValue(Progress).Begin();
    }

    protected override void HandleFloatUpdate(float x)
    {
        base.HandleFloatUpdate(x);
        if (Get<NightDayEffect>()!.m_fogController.GetAreaFogInfos(AreaTransitionManager.Area.MainMap) is not { } fog) return;
        (fog.m_waterLevelFogColor, fog.m_waterMediumFogColor, fog.m_waterDeeperFogColor, fog.m_deepSeaFogColor) =
            DayColors.Lerp(Colors(m_dirty), Colors(m_clean), x);
    }

    static DayColors Colors(SeaLook look) => new DayPeriod { m_look = look }.m_dayColors;
}
