/*
 * Names the states and choices that the shark's parts switch on; Player.isDead counts every
 * DeathState but alive as dead, animating and waiting included.
 */
namespace Brinefang;

public partial class Player
{
    public enum DeathState
    {
        alive, animating, waiting, gameOver,
    }

    public enum CinematicState
    {
        none, portalEnter, portalExit,
    }

    public enum DamageBlood
    {
        none, small, medium, large,
    }

    public enum SpecialAbility
    {
        none, shock, freeze, missile, alienMouth, flamethrowerMouth, narwhal, blowhole, crossWalls, Dash,
    }

    public enum TapAction
    {
        boost, fire, specialOnly,
    }
}
