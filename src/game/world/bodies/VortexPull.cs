namespace Brinefang;

/// <summary>How the shark's vortex draws things in: faster and faster for a second, and then at full speed.</summary>
public static class VortexPull
{
    public static float SpeedAfter(float seconds) => Util.Remap(seconds, 0, 1, 10, 100);

    /// <summary>Moves a body that minds no steering of its own.</summary>
    public static void Move(Body? body, float seconds)
    {
        var vortex = GameLogic.ms_player.vortex;
        if (body && vortex) vortex.MoveObjectToSuctionPos(body, SpeedAfter(seconds), seconds, 1, 0, 0.5f);
    }
}
