namespace Brinefang;

/// <summary>Gives a thing one of several models: a random one, or the one that its spawner chose.</summary>
public partial class Variant : Component
{
    public enum PickType
    {
        random, fromSpawner,
    }

    public SceneObject[] m_variants = [];
    public PickType m_pickType;

    public int SpecialSpawnVariant { get; set; } = -1;
    public float OverrideScale { get; set; } = 1;

    public void InitHyperSpace() => m_pickType = PickType.random;
}
