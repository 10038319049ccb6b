/*
 * Blends the sky, the water surfaces and the fog colours from one day period to another. Turn
 * keeps its two ends and its length in shared fields and advances the shared time each frame;
 * UpdateBlend makes a share of it for ShowTextures and ColourWater. Turn doesn't reset that time,
 * so it must be set before Run. Darkness first completes a running periodic change, then takes the
 * same path.
 */
using System.Collections;

using DayColors = Brinefang.NightDayEffect.Environment.DayColors;
using DayPeriod = Brinefang.NightDayEffect.Environment.DayPeriod;

namespace Brinefang;
// What is seen: sky, surface and the colours of the water, between two periods.
public partial class NightDayEffect
{
    const float DarknessSeconds = 0.5f;

    private protected bool m_inTransition;
    bool m_isDarkness;
    DayPeriod m_from, m_to;

    /// <summary>Shared by all blends: whoever starts one sets it.</summary>
    float m_transitionCurrenTime;
    float m_maxTime;
    Action? m_callback;

    /// <summary>The change to the next period, while it runs.</summary>
    Routine? periodicTransition;

    DayPeriod DarkPeriod => m_darknessEnvironment!.m_dayPeriods[0];

    /// <summary>Some powers bring the night with them.</summary>
    public void ChangeToDarkness(bool value)
    {
        if (EndPeriodicTransition() && m_callback is { } finish)
        {
            // Cleared before the call, so that the callback can't be run from here a second time.
            // It runs before Turn is given m_currentDayPeriod below, so a change it makes there
            // counts.
            m_callback = null;
            finish();
        }
        m_isDarkness = value;
        m_transitionCurrenTime = 0;
        Run(value ? Turn(m_currentDayPeriod, DarkPeriod, DarknessSeconds) : Turn(DarkPeriod, m_currentDayPeriod, DarknessSeconds));
    }

    public void CheckIsDarkness()
    {
        if (m_isDarkness) ShowAtOnce(m_currentDayPeriod, DarkPeriod);
    }

    void ShowAtOnce(in DayPeriod from, in DayPeriod to)
    {
        // A start at 0.5 still passes the <= in Turn once, and the clamped share is then 1, so the
        // first step already shows the final look.
        m_transitionCurrenTime = DarknessSeconds;
        Run(Turn(from, to, DarknessSeconds));
    }

    /// <summary>False when none runs.</summary>
    bool EndPeriodicTransition()
    {
        if (periodicTransition is not { Done: false }) return false;
        Stop(periodicTransition);
        // Stopping cuts off the rest of Turn, so the end look is drawn here with a share of 1; the
        // callback is left to the caller.
        m_transitionCurrenTime = m_maxTime;
        UpdateBlend();
        m_inTransition = false;
        return true;
    }

    IEnumerator Turn(DayPeriod from, DayPeriod to, float seconds, Action? finished = null)
    {
        (m_from, m_to, m_maxTime, m_callback) = (from, to, seconds, finished);
        ShowTextures(from, to, 0);
        while (m_transitionCurrenTime <= seconds)
        {
            m_transitionCurrenTime += Clock.Delta;
            UpdateBlend();
            yield return null;
        }
        finished?.Invoke();
    }

    void UpdateBlend()
    {
        // The last step overshoots: 0.51 of 0.5 seconds would give 1.02 without the clamp.
        var share = Math.Clamp(m_transitionCurrenTime / m_maxTime, 0, 1);
        ShowTextures(m_from, m_to, share);
        ColourWater(DayColors.Lerp(m_from.m_dayColors, m_to.m_dayColors, share));
    }

    void SetupMaterials()
    {
        // A share of 0 shows the current period, with the next one already set as the other end.
        ShowTextures(m_currentDayPeriod, m_nextDayPeriod, 0);
        ColourWater(m_currentDayPeriod.m_dayColors);
    }

    private protected void ShowTextures(in DayPeriod from, in DayPeriod to, float share)
    {
        if (m_backgroundMaterial is { } sky) SeaBackdrop.Set(sky.Values, from.m_backgound, to.m_backgound, share);
        foreach (var piece in m_waterEffect)
            if (piece && piece.DrawnMaterial is { } water) SeaBackdrop.Set(water.Values, from.m_water, to.m_water, share);
    }

    private protected void ColourWater(in DayColors colors)
    {
        if (m_fogInfo is not { } fog) return;
        fog.m_waterLevelFogColor = colors.m_waterLevelFogColor;
        fog.m_waterMediumFogColor = colors.m_waterMediumFogColor;
        fog.m_waterDeeperFogColor = colors.m_waterDeeperFogColor;
        fog.m_deepSeaFogColor = colors.m_deepSeaFogColor;
    }

    /// <summary>By name, where the environment doesn't say which one it is.</summary>
    public void FindSkyMaterial()
    {
        var plane = Scenes.Find(m_currentEnvironment.m_skyPlaneName);
        if (!plane) return;
        foreach (var renderer in plane.GetAll<MeshRenderer>())
        {
            if (renderer.DrawnMaterial is not { } material || !material.Name.Contains("Background", StringComparison.OrdinalIgnoreCase)) continue;
            // The first match wins and is kept in both places; without a match the former material
            // stays.
            m_currentEnvironment.m_backgroundMaterial = m_backgroundMaterial = material;
            return;
        }
    }
}
