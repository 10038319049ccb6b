/*
 * Hands out shared copies of four materials and advances the global _UnitTime. Each static
 * property goes through Shared to the manager in App and copies its material on first use, so the
 * authored one stays untouched and later callers get the same copy. The two static helpers deal
 * with shader variants by the _Alpha naming rule.
 */
namespace Brinefang;

/// <summary>Materials that many things share, and the time that animated ones read.</summary>
public class ShaderManager : Component
{
    const float UnitsPerSecond = 0.01f;

    public Material? m_goldMaterial, m_gemMaterial, m_igniteMaterial, m_rockMaterial;

    Material? m_goldMaterialInstance, m_gemMaterialInstance, m_igniteMaterialInstance, m_rockMaterialInstance;

    /// <summary>From 0 to 1 in 100 seconds.</summary>
    float m_unitTime;

    public static Material? goldMaterial => Shared(manager => manager.m_goldMaterialInstance ??= manager.m_goldMaterial?.Copy());
    public static Material? gemMaterial => Shared(manager => manager.m_gemMaterialInstance ??= manager.m_gemMaterial?.Copy());
    public static Material? igniteMaterial => Shared(manager => manager.m_igniteMaterialInstance ??= manager.m_igniteMaterial?.Copy());
    public static Material? rockMaterial => Shared(manager => manager.m_rockMaterialInstance ??= manager.m_rockMaterial?.Copy());

    /// <summary>
    /// Null while there is no manager, or where the material was not assigned, so callers have to
    /// allow for it.
    /// </summary>
    static Material? Shared(Func<ShaderManager, Material?> one) => App.ms_shaderManager ? one(App.ms_shaderManager) : null;

    protected override void OnUpdate()
    {
        m_unitTime += Clock.Delta * UnitsPerSecond;
        // Taking 1 off keeps the excess: 1.002 becomes 0.002, and the animation does not lose time
        // at the wrap.
        if (m_unitTime > 1) m_unitTime--;
        Drawing.Globals.Set("_UnitTime", m_unitTime);
    }

    /// <summary>The shader that draws the same and can fade.</summary>
    public static string? GetAlphaVariant(string shader)
    {
        var variant = shader + "_Alpha";
        if (Content.Text($"shaders/{variant}") is not null) return variant;
        VelkLogger.LogError($"No Alpha variant found for: {shader}");
        return null;
    }

    public static bool IsAlphaVariant(Material? material) =>
        material is not null && (material.Values.Has("_Alpha") || material.Shader.Contains("_Alpha"));
}
