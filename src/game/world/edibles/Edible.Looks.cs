namespace Brinefang;

/// <summary>Gold, stone and fire on its surface, and the tints of stuns and poison.</summary>
public partial class Edible
{
    Material?[]? m_originalMaterials;

    /// <summary>A status effect shows; gold has to wait.</summary>
    bool m_usingCustomMaterial;
    float m_morphProgress;

    public bool IsGolden { get; private set; }

    /// <summary>Notes what it looks like now. For things that others are hung on later; else it happens by itself.</summary>
    public void SetModelRenderersEarly() => GetOriginalMaterials();

    public void GetOriginalMaterials() => m_originalMaterials ??= Array.ConvertAll(ModelRenderers, static renderer => renderer.DrawnMaterial);

    public void RestoreOriginalMaterial()
    {
        for (var i = 0; i < m_originalMaterials?.Length && i < ModelRenderers.Length; i++)
            if (ModelRenderers[i]) ModelRenderers[i].SharedMaterial = m_originalMaterials[i];
    }

    /// <summary>Things with gems never turn to gold.</summary>
    public void SetShinyMaterial(bool gem)
    {
        if (gem || !m_canSwitchToShinyMaterial || m_usingCustomMaterial) return;
        IsGolden = true;
        Wear(ShaderManager.goldMaterial);
    }

    public void RestoreFromGoldStatus()
    {
        if (!m_canSwitchToShinyMaterial || CurrentArea == AreaTransitionManager.Area.Hyperspace) return;
        IsGolden = false;
        RestoreOriginalMaterial();
    }

    /// <summary>Ends the look of a status effect; gold shows again.</summary>
    public void ClearCustomMaterial()
    {
        m_usingCustomMaterial = false;
        Tint(Vector4.Zero);
        RestoreOriginalMaterial();
        if (IsGolden) SetShinyMaterial(gem: false);
    }

    void WearEffect(Material? material)
    {
        m_usingCustomMaterial = true;
        Wear(material);
    }

    void TintEffect(Color color, float intensity)
    {
        m_usingCustomMaterial = true;
        Tint(color.Vector with { W = intensity });
    }

    void Wear(Material? material)
    {
        if (material is null) return;
        GetOriginalMaterials();
        foreach (var renderer in ModelRenderers)
            if (renderer) renderer.SharedMaterial = material;
    }

    void Tint(Vector4 tint)
    {
        foreach (var renderer in ModelRenderers)
            if (renderer) renderer.tint = tint;
    }

    /// <summary>The shader pulls the body into the mouth.</summary>
    void UpdateSwallowShader()
    {
        m_morphProgress += Clock.Delta;
        var mouth = hold.attacker!.mouthPoint is var point && point ? point.Position : position;
        foreach (var renderer in ModelRenderers)
        {
            if (!renderer) continue;
            renderer.Material.Values.Set("_MorphProgress", m_morphProgress);
            renderer.Material.Values.Set("_MouthPoint", new Vector4(mouth, 1));
        }
        hold.attacker.swallowShaderActive = true;
    }
}
