using Area = Brinefang.AreaTransitionManager.Area;

namespace Brinefang;

/// <summary>Colours the water of the current area by depth. The time of day changes the colours in place.</summary>
public class FogController : Component
{
    const float WaterLevelY = 0, WateMediumLevelFogColor = -50, WaterDeepLevelFogColor = -100, DeepSeaY = -240;

    public sealed class AreaFogInfo
    {
        public Area m_area = Area.MainMap;

        /// <summary>At the surface and 50, 100 and 240 units below it; the two in the middle only where they are asked for.</summary>
        public Color m_waterLevelFogColor = Color.Black, m_waterMediumFogColor = Color.Black,
            m_waterDeeperFogColor = Color.Black, m_deepSeaFogColor = Color.Black;
        public bool m_useMediumFogColor;

        /// <summary>World z where the fog begins.</summary>
        public float m_fogStart = -35;

        public Color At(float y)
        {
            if (!m_useMediumFogColor) return Color.Lerp(m_waterLevelFogColor, m_deepSeaFogColor, Maths.InverseLerp(WaterLevelY, DeepSeaY, y));
            var color = Color.Lerp(m_waterLevelFogColor, m_waterMediumFogColor, Maths.InverseLerp(WaterLevelY, WateMediumLevelFogColor, y));
            color = Color.Lerp(color, m_waterDeeperFogColor, Maths.InverseLerp(WateMediumLevelFogColor, WaterDeepLevelFogColor, y));
            return Color.Lerp(color, m_deepSeaFogColor, Maths.InverseLerp(WaterDeepLevelFogColor, DeepSeaY, y));
        }
    }

    public List<AreaFogInfo> m_areaFogInfos = [];

    /// <summary>World z where everything has the colour of the fog.</summary>
    public float m_fogEndWorldZ = 160;

    AreaFogInfo? m_currentAreaFogInfo;
    float m_fogStartWorldZ = -35;

    protected override void OnStart()
    {
        AreaTransitionManager.AreaChanged += HandleCurrentAreaChanged;
        SceneFog.Enabled = true;
    }

    protected override void OnDestroy()
    {
        AreaTransitionManager.AreaChanged -= HandleCurrentAreaChanged;
        SceneFog.Enabled = false;
    }

    public AreaFogInfo? GetAreaFogInfos(Area area) => m_areaFogInfos.Find(info => info.m_area == area);

    void HandleCurrentAreaChanged(object? sender, Subject<Area>.SubjectChangedEventArgs change)
    {
        if (GetAreaFogInfos(change.NewValue) is not { } info) return;
        m_currentAreaFogInfo = info;
        m_fogStartWorldZ = info.m_fogStart;
    }

    protected override void OnPhysicsStep() => ForceUpdate();

    public void ForceUpdate()
    {
        if (m_currentAreaFogInfo is not { } info) return;
        var camera = CameraView.position;
        SceneFog.Set(info.At(camera.Y), m_fogStartWorldZ - camera.Z, m_fogEndWorldZ - camera.Z);
        ColourSea(info);
        if (CameraView.BackgroundFishMaterial is { } fish) fish.Values.Set("_Tint", SceneFog.Color);
    }

    /// <summary>The sea's own shaders find the colour for every depth by themselves.</summary>
    void ColourSea(AreaFogInfo info)
    {
        var values = Drawing.Globals;
        values.Set("m_waterLevelFogColor", info.m_waterLevelFogColor);
        values.Set("m_waterMediumFogColor", info.m_useMediumFogColor ? info.m_waterMediumFogColor : info.At(WateMediumLevelFogColor));
        values.Set("m_waterDeeperFogColor", info.m_useMediumFogColor ? info.m_waterDeeperFogColor : info.At(WaterDeepLevelFogColor));
        values.Set("m_deepSeaFogColor", info.m_deepSeaFogColor);
        values.Set("m_fogStart", m_fogStartWorldZ);
        values.Set("m_fogEnd", m_fogEndWorldZ);
    }
}
