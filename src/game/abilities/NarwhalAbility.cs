namespace Brinefang;

/// <summary>Fires its tusk.</summary>
[Pending("gadgets and powers of sharks are still to be built")]
public class NarwhalAbility : AbilityControl
{
    public Impaler? m_tuskPrefab;
}

/// <summary>A horn or tusk that runs victims through.</summary>
public class Impaler : Component
{
    public SharkType m_impaleTier;

    public bool CanImpale(Edible edible) => !edible.useMinSharkType || m_impaleTier >= edible.m_minSharkType;
}
