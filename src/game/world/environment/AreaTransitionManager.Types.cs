/*
 * Names the areas by which the current area and its fog are chosen.
 */
namespace Brinefang;

public partial class AreaTransitionManager
{
    public enum Area
    {
        None, MainMap, Arctic, AlienWorld, CrabCave, VolcanoIsland, Titanic, Hyperspace,
    }
}
