namespace Brinefang;

/// <summary>Changes a shark into its evolved form and back. Levels, growth and clothes go along.</summary>
public static class SharkEvolution
{
    static SharkStats Sharks => King._Instance._SharkStats;
    static InventoryManager Inventory => King._Instance._InventoryManager;

    /// <summary>`none` for the many that have only one.</summary>
    public static SharkType OtherForm(SharkStats.Stats stats) => stats.isEvolution ? stats.baseSharkType : stats.evolvedSharkType;

    /// <summary>The first whose evolved form was paid for and never shown, because the game ended before.</summary>
    public static SharkType Due() => SharkStats.basicTypes.FirstOrDefault(static shark =>
        Sharks.GetStats(shark) is { IsEvolved: false, ShowEvolved: true, evolvedSharkType: not SharkType.none and var evolved } &&
        !Sharks.GetStats(evolved).m_progress.playLocked, SharkType.none);

    /// <summary>Into its other form, and saved at once. An evolved form never loses levels; the basic one has fewer of them.</summary>
    public static void Change(SharkType shark)
    {
        var from = Sharks.GetStats(shark);
        var to = Sharks.GetStats(OtherForm(from));
        (from.isEvolution ? to : from).IsEvolved = !from.isEvolution;
        from.ShowEvolved = to.ShowEvolved = !from.isEvolution;
        from.ShowEvolveNotification = to.ShowEvolveNotification = false;

        TakeOverLevels(to.sharkType);
        foreach (var item in Inventory.GetEquippedItems(to.sharkType).ToArray()) Inventory.SetEquipped(to.sharkType, item.m_name, false);
        foreach (var item in Inventory.GetEquippedItems(shark).ToArray())
        {
            Inventory.SetEquipped(shark, item.m_name, false);
            Inventory.SetEquipped(to.sharkType, item.m_name, true);
        }
        if (Sharks.currentShark == shark) Sharks.currentShark = to.sharkType;
        King.SaveGame(uploadToCloudNOW: false);
    }

    /// <summary>Those of its other form.</summary>
    public static void TakeOverLevels(SharkType shark)
    {
        var to = Sharks.GetStats(shark);
        var from = Sharks.GetStats(OtherForm(to));
        var (before, after) = (from.m_progress, to.m_progress);
        after.sizeLevel = Level(before.sizeLevel, after.sizeLevel, to.maxNumLevels);
        after.speedLevel = Level(before.speedLevel, after.speedLevel, to.costPerLevel.Length);
        after.biteLevel = Level(before.biteLevel, after.biteLevel, to.costPerLevel.Length);
        after.boostLevel = Level(before.boostLevel, after.boostLevel, to.costPerLevel.Length);
        after.currentLevelGrowth = before.currentLevelGrowth;
        after.growth = to.growthPerLevel.Take(after.sizeLevel - 1).Sum() + to.growthPerLevel[after.sizeLevel - 1] * before.currentLevelGrowth;

        int Level(int old, int present, int most) => from.isEvolution ? Math.Min(old, most) : Math.Max(old, present);
    }
}
