namespace Brinefang.Bench;

/// <summary>
/// Ten minutes of real play as a small, a middle-sized and a large shark: is there
/// food, and can it be lived on? Of three lives the middle one counts, but for lonely moments all do: they come by chance.
/// </summary>
public sealed class Hunts : Measure
{
    const float Minutes = 10, LeastMinutes = 5;

    public override string Name => "hunts";

    public override IEnumerable<Reading> Take()
    {
        foreach (var shark in new[] { SharkType.reef, SharkType.tiger, SharkType.megalodon })
        {
            var hunts = Enumerable.Range(5, 3).Select(seed => (Pages: Hunt(shark, seed),
                Lonely: diary.LonelyShare, Coins: GameLogic.m_sessionStandardCurrency, Gems: GameLogic.m_sessionPremiumCurrency))
                .OrderBy(static life => life.Pages[^1].Time).ToList();
            var (pages, _, coins, gems) = hunts[1];
            foreach (var page in pages) Console.WriteLine(page);
            Console.WriteLine($"{shark}: {coins} coins and {gems} gems");
            if (shark == SharkType.reef)
            {
                yield return new("reef: lives that pay for something on each place of its body", (float)DearestPlace() / coins, 2, "");
                yield return new("reef: lives that pay for an antidote", (float)PriceOf("Antidote") / coins, 0.1, "");
            }
            yield return new($"{shark}: minutes that its life lacks", Math.Max(LeastMinutes - pages[^1].Time / 60, 0), 0, "min");
            yield return new($"{shark}: seconds with no food in sight", 10 * pages.Count(page => page.Food == 0), 10, "s");
            yield return new($"{shark}: moments with at most one creature in sight", hunts.Average(static life => life.Lonely) * 100, 5, "%");
            yield return new($"{shark}: minutes without a hunter near", LongestCalm(pages) / 60.0, 1.5, "min");
            yield return new($"{shark}: spawners that have miscounted", Miscounts(), 0, "");
            yield return new($"{shark}: creatures stuck in rock", pages.Max(page => page.InRock), 0, "");
        }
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

    /// <summary>Every spawner knows how many of its creatures live.</summary>
    static int Miscounts()
    {
        var living = Scenes.FindAllByType<SpawnedObject>().Where(static one => one.spawner).CountBy(static one => one.spawner!).ToDictionary();
        return App.ms_spawnerManager.allSpawners.Count(spawner => spawner.numActive != living.GetValueOrDefault(spawner));
    }

    static HuntDiary diary = null!;

    static IReadOnlyList<HuntDiary.Page> Hunt(SharkType shark, int seed)
    {
        Reset();
        Rng.Seed(seed);
        Scenes.Load("Splash");
        QuickStart.Play(shark);
        diary = Hunter.Start().Diary;
        while (GameLogic.GameTime < Minutes * 60 && !(GameLogic.ms_player && GameLogic.ms_player.isDead)) Engine.Step();
        return diary.Pages;
    }
}
