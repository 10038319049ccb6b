namespace Brinefang;

/// <summary>How the shark's vortex draws things in: faster and faster for a second, and then at full speed.</summary>
public static class VortexPull
{
    static float SpeedAfter(float seconds) => Util.Remap(seconds, 0, 1, 10, 100);

    static Vortex? Vortex => GameLogic.ms_player ? GameLogic.ms_player.Gear.vortex : null;

    /// <summary>Moves a body that minds no steering of its own.</summary>
    public static void Move(Body? body, float seconds)
    {
        if (!body) return;
        body.Kinematic = false;
        var vortex = Vortex;
        if (vortex) vortex.MoveObjectToSuctionPos(body, SpeedAfter(seconds), seconds, 1, 0, 0.5f);
    }

    /// <summary>Steers one that does; with a `radiusScale` of 0 straight ahead.</summary>
    public static void Steer(MovementControl? movement, float seconds, float randomizer = 0, float radiusScale = 0, float timeScale = 0.5f)
    {
        if (!movement) return;
        movement.movementSpeed = SpeedAfter(seconds);
        var vortex = Vortex;
        if (vortex) movement.MoveTowardsPoint(vortex.GetSuctionPos(seconds, randomizer, radiusScale, timeScale), true, false);
    }
}
