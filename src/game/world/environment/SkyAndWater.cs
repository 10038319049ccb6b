using DayColors = Brinefang.NightDayEffect.Environment.DayColors;
using DayPeriod = Brinefang.NightDayEffect.Environment.DayPeriod;

namespace Brinefang;

/// <summary>What is seen of the time of day: sky, surface and the colours of the water, between two periods.</summary>
sealed class SkyAndWater
{
    /// <summary>The pieces of the water's surface.</summary>
    public MeshRenderer[] Surface = [];
    public Material? Sky;
    public FogController.AreaFogInfo? Fog;

    public void Show(in DayPeriod from, in DayPeriod to, float share)
    {
        ShowTextures(from, to, share);
        Colour(DayColors.Lerp(from.m_dayColors, to.m_dayColors, share));
    }

    public void ShowTextures(in DayPeriod from, in DayPeriod to, float share)
    {
        if (Sky is { } sky) SeaBackdrop.Set(sky.Values, from.m_backgound, to.m_backgound, share);
        foreach (var piece in Surface)
            if (piece && piece.DrawnMaterial is { } water) SeaBackdrop.Set(water.Values, from.m_water, to.m_water, share);
    }

    void Colour(in DayColors colors)
    {
        if (Fog is not { } fog) return;
        fog.m_waterLevelFogColor = colors.m_waterLevelFogColor;
        fog.m_waterMediumFogColor = colors.m_waterMediumFogColor;
        fog.m_waterDeeperFogColor = colors.m_waterDeeperFogColor;
        fog.m_deepSeaFogColor = colors.m_deepSeaFogColor;
    }

    /// <summary>By its name, among the materials of the plane that shows the sky.</summary>
    public static Material? FindSky(string planeName)
    {
        var plane = Scenes.Find(planeName);
        if (!plane) return null;
        foreach (var renderer in plane.GetAll<MeshRenderer>())
            if (renderer.DrawnMaterial is { } material && material.Name.Contains("Background", StringComparison.OrdinalIgnoreCase)) return material;
        return null;
    }
}
