namespace Brinefang;

/// <summary>An edible's surface: gold, stone and fire, the tints of stuns and poison, and its way down a throat.</summary>
public sealed class EdibleLook(Edible edible)
{
    Material?[]? m_originalMaterials;

    /// <summary>A status effect shows; gold has to wait.</summary>
    internal bool m_usingCustomMaterial { get; private set; }

    /// <summary>It is all stone or fire, not only tinted.</summary>
    bool covered;
    float m_morphProgress;

    public bool IsGolden { get; private set; }

    /// <summary>Its own surface shows again, or gold: whoever has painted it paints anew.</summary>
    public event Action? Uncovered;

    /// <summary>For things that others are hung on later; else it happens by itself.</summary>
    public void SetModelRenderersEarly() => GetOriginalMaterials();

    public void GetOriginalMaterials() => m_originalMaterials ??= Array.ConvertAll(edible.ModelRenderers, static renderer => renderer.DrawnMaterial);

    public void RestoreOriginalMaterial()
    {
        for (var i = 0; i < m_originalMaterials?.Length && i < edible.ModelRenderers.Length; i++)
            if (edible.ModelRenderers[i]) edible.ModelRenderers[i].SharedMaterial = m_originalMaterials[i];
        Uncovered?.Invoke();
    }

    /// <summary>Things with gems never turn to gold.</summary>
    public void SetShinyMaterial(bool gem)
    {
        if (gem || !edible.m_canSwitchToShinyMaterial || m_usingCustomMaterial) return;
        IsGolden = true;
        Wear(ShaderManager.goldMaterial);
        Uncovered?.Invoke();
    }

    public void RestoreFromGoldStatus()
    {
        if (!edible.m_canSwitchToShinyMaterial || AreaTransitionManager.InHyperspace) return;
        IsGolden = false;
        if (!covered) RestoreOriginalMaterial();
    }

    /// <summary>Ends the look of a status effect; gold shows again.</summary>
    public void ClearCustomMaterial()
    {
        m_usingCustomMaterial = covered = false;
        Tint(Vector4.Zero);
        RestoreOriginalMaterial();
        if (IsGolden) SetShinyMaterial(gem: false);
    }

    internal void WearEffect(Material? material)
    {
        m_usingCustomMaterial = covered = true;
        Wear(material);
    }

    internal void TintEffect(Color color, float intensity)
    {
        m_usingCustomMaterial = true;
        Tint(color, intensity);
    }

    /// <summary>For a change of the tint that shows already.</summary>
    internal void Tint(Color color, float intensity) => Tint(color.Vector with { W = intensity });

    void Wear(Material? material)
    {
        if (material is null) return;
        GetOriginalMaterials();
        foreach (var renderer in edible.ModelRenderers)
            if (renderer) renderer.SharedMaterial = material;
    }

    void Tint(Vector4 tint)
    {
        foreach (var renderer in edible.ModelRenderers)
            if (renderer) renderer.tint = tint;
    }

    /// <summary>The shader pulls the body into the mouth.</summary>
    internal void UpdateSwallowShader(Eater eater)
    {
        if (IsGolden) RestoreFromGoldStatus();
        m_morphProgress += Clock.Delta;
        var mouth = eater.mouthPoint is var point && point ? point.Position : edible.position;
        foreach (var renderer in edible.ModelRenderers)
        {
            if (!renderer) continue;
            renderer.Material.Values.Set("_MorphProgress", m_morphProgress);
            renderer.Material.Values.Set("_MouthPoint", new Vector4(mouth, 1));
        }
        eater.swallowShaderActive = true;
    }
}
