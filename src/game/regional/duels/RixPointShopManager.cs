/*
 * Answers no for every id, so PointShopSeller claims no item.
 */
namespace Brinefang;

[Pending("the points shop has nothing on offer")]
public static class RixPointShopManager
{
    public static bool isItem(string id) => false;
}
