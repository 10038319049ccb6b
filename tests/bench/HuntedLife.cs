namespace Brinefang.Bench;

/// <summary>What ten minutes of a hunter were like, or less if it died. Several measures look at the same lives.</summary>
/// <param name="Miscounts">Spawners that did not know how many of their creatures live.</param>
/// <param name="Open">Its goals that it did not reach.</param>
sealed record HuntedLife(IReadOnlyList<HuntDiary.Page> Pages, float LonelyShare, int Coins, int Gems, int Miscounts, string[] Open)
{
    const int Lives = 6, Minutes = 10;

    /// <summary>Those of a small, a middle-sized and a large shark.</summary>
    public static ILookup<SharkType, HuntedLife> PlayAll() => SideBySide.Play(Live, Lives, SharkType.reef, SharkType.tiger, SharkType.megalodon);

    static HuntedLife Live(SharkType shark, int seed)
    {
        Measure.Reset();
        Rng.Seed(seed);
        Scenes.Load("Splash");
        QuickStart.Play(shark);
        var diary = Hunter.Start().Diary;
        while (GameLogic.GameTime < Minutes * 60 && !(GameLogic.ms_player && GameLogic.ms_player.isDead)) Engine.Step();
        var goals = King._Instance._MissionAchievementsManager.MissionsOf(shark)[..^1];
        return new(diary.Pages, diary.LonelyShare, GameLogic.m_sessionStandardCurrency, GameLogic.m_sessionPremiumCurrency, CountMiscounts(),
            [.. goals.Where(static goal => goal.Status != MissionStatus.eCompleted).Select(static goal => goal.Name)]);
    }

    static int CountMiscounts()
    {
        var living = Scenes.FindAllByType<SpawnedObject>().Where(static one => one.spawner).CountBy(static one => one.spawner!).ToDictionary();
        return App.ms_spawnerManager.allSpawners.Count(spawner => spawner.numActive != living.GetValueOrDefault(spawner));
    }
}
