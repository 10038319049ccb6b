namespace Brinefang.Bench;

/// <summary>
/// Of the eight goals of a small, a middle-sized and a large shark, how many are still open after five hunted lives? Birds, leaps
/// and the like come by chance to a hunter, who seeks none of them: of all fives among more lives the middle one counts.
/// </summary>
public sealed class Careers : Measure
{
    const int Career = 5, MostOpen = 3;

    public override string Name => "careers";

    public override IEnumerable<Reading> Take()
    {
        foreach (var lives in HuntedLife.PlayAll())
        {
            var missed = lives.SelectMany(static life => life.Open).CountBy(static goal => goal);
            Console.WriteLine($"{lives.Key}: of {lives.Count()} lives miss {string.Join(", ", missed.Select(static goal => $"{goal.Value} {goal.Key}"))}");
            var open = Fives([.. lives]).Select(CountOpen).Order().ToList();
            yield return new($"{lives.Key}: goals that five lives leave open", open[open.Count / 2], MostOpen, "of 8");
        }
    }

    static IEnumerable<IEnumerable<HuntedLife>> Fives(HuntedLife[] lives) =>
        Enumerable.Range(0, 1 << lives.Length).Where(static choice => BitOperations.PopCount((uint)choice) == Career)
            .Select(choice => lives.Where((_, i) => (choice >> i & 1) == 1));

    static int CountOpen(IEnumerable<HuntedLife> career) =>
        career.Select(static life => life.Open).Aggregate(static (open, missed) => [.. open.Intersect(missed)]).Length;
}
