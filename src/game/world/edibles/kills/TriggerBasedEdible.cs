namespace Brinefang;

/// <summary>On a trigger that belongs to an edible: the shark or a meteor that passes through kills it.</summary>
public partial class TriggerBasedEdible : Component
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
        if (killStyle is null || !m_edible || !GameLogic.ms_player) return;
        var kills = new KillAccumulator(Transform.Position, 0, isBite: false);
        m_edible.OnBitten(GameLogic.ms_player.eater, killStyle.Value, kills);
        kills.ProcessKills(showObjectStrings: true);
    }
}
