namespace Brinefang;

public partial class NightDayEffect
{
    public delegate void DelegatePhaseDayChanged(Environment.DayState state);

    /// <summary>The day of one area: its periods in order, either one or at least four.</summary>
    public class Environment
    {
        public enum DayState
        {
            Sunrise, Morning, Evening, Night, AnyTime,
        }

        public record struct DayColors(Color m_waterLevelFogColor, Color m_waterMediumFogColor, Color m_waterDeeperFogColor, Color m_deepSeaFogColor)
        {
            public static DayColors Lerp(in DayColors a, in DayColors b, float t) => new(
                Color.Lerp(a.m_waterLevelFogColor, b.m_waterLevelFogColor, t), Color.Lerp(a.m_waterMediumFogColor, b.m_waterMediumFogColor, t),
                Color.Lerp(a.m_waterDeeperFogColor, b.m_waterDeeperFogColor, t), Color.Lerp(a.m_deepSeaFogColor, b.m_deepSeaFogColor, t));
        }

        public struct DayPeriod
        {
            public DayState m_dayState;

            /// <summary>Sky, surface and colours of the water.</summary>
            public SeaLook m_look;

            /// <summary>Seconds until the next one begins.</summary>
            public float m_duration;

            public readonly Texture? m_backgound => m_look.m_background;
            public readonly Texture? m_water => m_look.m_water;
            public readonly DayColors m_dayColors =>
                new(m_look.m_waterLevelFogColor, m_look.m_waterMediumFogColor, m_look.m_waterDeeperFogColor, m_look.m_deepSeaFogColor);
        }

        public AreaTransitionManager.Area m_area = AreaTransitionManager.Area.MainMap;
        public DayPeriod[] m_dayPeriods = [];

        /// <summary>The object that shows the sky.</summary>
        public string m_skyPlaneName = "Sky";
        public Material? m_backgroundMaterial;
    }
}
