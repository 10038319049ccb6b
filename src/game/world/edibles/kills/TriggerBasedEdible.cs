namespace Brinefang;

/// <summary>On a trigger that belongs to an edible: the shark or a meteor that passes through kills it.</summary>
public class TriggerBasedEdible : Component
{
    public Edible? m_edible;

    protected override void OnTriggerEnter(Collider other)
    {
        Edible.KillStyle? killStyle = other.Object.Tag switch
        {
            "Player" => Edible.KillStyle.normal,
            "Meteor" => Edible.KillStyle.instagibs,
            _ => null,
        };
        if (killStyle is { } style && m_edible) m_edible.KillForPlayer(style, showAt: Transform.Position);
    }
}
