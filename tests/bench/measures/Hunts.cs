namespace Brinefang.Bench;

/// <summary>
/// Ten minutes of real play as a small, a middle-sized and a large shark: is there food, and can it be lived on? Of all lives the
/// middle one counts, but for moments without company all do: they come by chance.
/// </summary>
public sealed class Hunts : Measure
{
    const float LeastMinutes = 5;

    public override string Name => "hunts";

    public override IEnumerable<Reading> Take()
    {
        foreach (var lives in HuntedLife.PlayAll())
        {
            var shark = lives.Key;
            var middle = lives.OrderBy(static life => life.Pages[^1].Time).ElementAt(lives.Count() / 2);
            foreach (var page in middle.Pages) Console.WriteLine(page);
            Console.WriteLine($"{shark}: {middle.Coins} coins and {middle.Gems} gems");
            if (shark == SharkType.reef)
            {
                OpenShop();
                yield return new("reef: lives that pay for something on each place of its body", (float)DearestPlace() / middle.Coins, 2, "");
                yield return new("reef: lives that pay for an antidote", (float)PriceOf("Antidote") / middle.Coins, 0.1, "");
            }
            yield return new($"{shark}: minutes that its life lacks", Math.Max(LeastMinutes - middle.Pages[^1].Time / 60, 0), 0, "min");
            yield return new($"{shark}: seconds with no food in sight", 10 * middle.Pages.Count(static page => page.Food == 0), 10, "s");
            yield return new($"{shark}: moments with at most one creature in sight", lives.Average(static life => life.LonelyShare) * 100, 5, "%");
            yield return new($"{shark}: minutes without a hunter near", lives.Average(static life => LongestCalm(life.Pages)) / 60, 1.5, "min");
            yield return new($"{shark}: spawners that have miscounted", lives.Max(static life => life.Miscounts), 0, "");
            yield return new($"{shark}: creatures stuck in rock", middle.Pages.Max(static page => page.InRock), 0, "");
        }
    }

    static void OpenShop()
    {
        Scenes.Load("Splash");
        while (!King._Instance || King._FlowManager.State != FlowManager.EState.InFrontEnd) Engine.Step();
    }

    static int PriceOf(string item) => King._Instance._ShopManager.GetItemFromName(item)!.DiscountedPrice;

    /// <summary>Of the cheapest things for coins on each place, the dearest.</summary>
    static int DearestPlace()
    {
        var shop = King._Instance._ShopManager;
        return shop.m_shopItems.Where(static item => item is { itemtype: ItemType.Accessory, priceInCoins: > 0 })
            .GroupBy(shop.GetAccessoryAttachType).Max(static place => place.Min(static item => item.priceInCoins));
    }

    /// <summary>Seconds.</summary>
    static int LongestCalm(IReadOnlyList<HuntDiary.Page> pages)
    {
        int longest = 0, calm = 0;
        foreach (var page in pages) longest = Math.Max(longest, calm = page.Attackers + page.Danger > 0 ? 0 : calm + 10);
        return longest;
    }
}
