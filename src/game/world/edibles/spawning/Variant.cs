/*
 * Picks one model template in OnStart and hangs an instance of it under its own object.
 * SpawnerManager.Spawn can set the index and scale before that; the index counts only with
 * fromSpawner. A sphere collider found through the parents grows if the model is wider.
 */
namespace Brinefang;

/// <summary>Gives a thing one of several models: a random one, or the one that its spawner chose.</summary>
public class Variant : Component
{
    public enum PickType
    {
        random, fromSpawner,
    }

    public SceneObject[] m_variants = [];
    public PickType m_pickType;

    public int SpecialSpawnVariant { get; set; } = -1;
    public float OverrideScale { get; set; } = 1;

    /// <summary>For things that no spawner made.</summary>
    public void InitHyperSpace() => m_pickType = PickType.random;

    protected override void OnStart()
    {
        if (m_variants.Length == 0) return;
        var index = m_pickType == PickType.fromSpawner ? SpecialSpawnVariant : Rng.Range(0, m_variants.Length);
        // With fromSpawner and the default of -1, no model is made.
        if (index >= 0 && index < m_variants.Length) Wear(m_variants[index]);
        if (Get<AutoDeleter>() is { } deleter) deleter.Enabled = true;
    }

    void Wear(SceneObject template)
    {
        var model = template.Instantiate(position: Transform.Position, rotation: Transform.Rotation, scale: template.Transform.LocalScale * OverrideScale);
        model.SetParent(Object);
        if (GetInParents<SphereCollider>() is var sphere && !sphere || model.GetInChildren<MeshRenderer>() is var renderer && !renderer) return;
        // Half the width, in the sphere's own units: width 6 at scale 2 gives 1.5, so a radius of
        // 1 grows and one of 2 stays.
        sphere.Radius = MathF.Max(sphere.Radius, renderer.Bounds.Size.X / sphere.Transform.LocalScale.X * 0.5f);
    }
}
