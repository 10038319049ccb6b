/*
 * Answers false for every id, so nothing counts as its item.
 */
namespace Brinefang;

[Pending("the points shop has nothing on offer")]
public static partial class RixPointShopManager
{
    public static bool isItem(string id) => false;
}
