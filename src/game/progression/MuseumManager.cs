/*
 * Accepts calls about eaten creatures and changes nothing, as both bodies are empty.
 */
namespace Brinefang;

public class MuseumManager
{
    [Pending("nothing is counted")] public static void IncreaseTimesEaten(TypeAttributes? attrib) { }
    [Pending("nothing is counted")] public void ResetIsNewForAllFish() { }
}
