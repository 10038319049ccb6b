using Archetype = Brinefang.SharkInvadersManager.AI;

namespace Brinefang;

/// <summary>Green for who flees, violet for who comes from behind, red for who hunts: in the halo of an invader and over its skin.</summary>
public sealed class InvaderArchetypeFeedbackController : Component
{
    const float TintIntensity = 0.5f;

    public ParticleSystem? m_archetypeHalo;
    public Color m_runaway, m_assassin, m_destroyer;

    Color color;

    public void SetArchetypeColor(Archetype archetype)
    {
        color = archetype switch { Archetype.Runaway => m_runaway, Archetype.Assassin => m_assassin, _ => m_destroyer };
        if (m_archetypeHalo) m_archetypeHalo.Colors = [color];
    }

    /// <summary>Its models have their own materials by now.</summary>
    protected override void OnUpdate()
    {
        SetTint();
        Get<Edible>()!.Look.Uncovered += SetTint;
        Enabled = false;
    }

    void SetTint()
    {
        foreach (var model in GetAllInChildren<MeshRenderer>(inactiveToo: true)) Skin.Tint(model.Material.Values, color, TintIntensity);
    }
}
