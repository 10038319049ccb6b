/*
 * Works out a multiplier for the health drain from how deep the centre of the shark's collider
 * lies below the surface, with the limits taken from that shark's stats.
 */
namespace Brinefang;

/// <summary>Makes a shark hungrier the deeper it dives.</summary>
public class PressureHealthDrainer : Component
{
    public string WarningText = "";

    public bool ShouldFlashWarning { get; private set; }

    public float GetHealthDrainMultiplier()
    {
        var player = GameLogic.ms_player;
        var shark = App.ms_sharkStats.GetStats(player.SharkType);
        var inCave = AreaTransitionManager.Instance is { currentArea: AreaTransitionManager.Area.CrabCave };   // there is a boss to fight
        var depth = inCave ? 0 : GameLogic.WaterHeight - player.CachedCollider.Bounds.Centre.Y;
        // Refreshed only by this call, so the flag is as recent as the last request for the
        // multiplier.
        ShouldFlashWarning = depth >= shark.healthDrainDepthMin;
        return Util.Remap(depth, shark.healthDrainDepthMin, shark.healthDrainDepthMax,
            shark.healthDrainMultiplierMin, shark.healthDrainMultiplierMax);
    }
}
