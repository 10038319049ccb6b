/*
 * Kills the edible on the same object outright when the player's shark touches it and its
 * SharkType is at least m_minSharkType, then plays a sound there.
 */
namespace Brinefang;

/// <summary>Breaks when a shark that is large enough rams it.</summary>
public class CollideToEdible : Component
{
    Edible? edible;

    protected override void OnStart() => edible = Get<Edible>();

    protected override void OnContactBegin(Contact contact)
    {
        var player = GameLogic.ms_player;
        if (contact.OtherObject.Tag != "Player" || !edible || !player || player.SharkType < edible.m_minSharkType) return;
        edible.KillForPlayer(Edible.KillStyle.instagibs, showAt: Transform.Position);
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_EatBoat);
    }
}
