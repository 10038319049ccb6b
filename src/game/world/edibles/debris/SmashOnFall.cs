/*
 * Keeps its collider on while the player is out of the water and not beached, and kills an Edible
 * that the collider then touches. Without a player the collider is off.
 */
namespace Brinefang;

/// <summary>Bursts what the shark lands on.</summary>
public class SmashOnFall : Component
{
    Collider? m_collider;

    protected override void OnStart() => m_collider = Get<Collider>();

    protected override void OnUpdate()
    {
        var player = GameLogic.ms_player;
        if (m_collider) m_collider.Enabled = player && player.position.Y > GameLogic.WaterHeight && !player.Shore.isBeached;
    }

    protected override void OnContactBegin(Contact contact)
    {
        var player = GameLogic.ms_player;
        var hit = contact.OtherObject;
        // Comparing heights limits this to things below the player.
        if (player && hit.Transform.Position.Y < player.position.Y && hit.Get<Edible>() is { } edible)
            edible.KillForPlayer(Edible.KillStyle.instagibs, showAt: hit.Transform.Position);
    }
}
