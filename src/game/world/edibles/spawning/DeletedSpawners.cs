namespace Brinefang;

/// <summary>Spawners that are gone for good, by name. The save keeps them.</summary>
public static class DeletedSpawners
{
    const char DELIMITER = '|';

    /// <summary>These come back with each loading.</summary>
    static readonly string[] PassingNames = ["SP_GGJ_", "SP_GXGJ_", "SP_SpillMonster"];

    static readonly PerSession<List<string>> permanentDeletedSpawners = new(static () => []);

    public static string GetPermanentDeletedSpawners() => string.Join(DELIMITER, permanentDeletedSpawners.Value);

    /// <summary>An empty text changes nothing.</summary>
    public static void LoadPermanentDeletedSpawners(string? names)
    {
        if (string.IsNullOrEmpty(names)) return;
        permanentDeletedSpawners.Value =
            [.. names.Split(DELIMITER).Where(name => !PassingNames.Any(passing => name.StartsWith(passing, StringComparison.Ordinal)))];
    }

    public static bool IsSpawnerPermanentlyDeleted(string name) => permanentDeletedSpawners.Value.Contains(name);

    public static void SetSpawnerPermanentlyDeleted(string name)
    {
        if (!IsSpawnerPermanentlyDeleted(name)) permanentDeletedSpawners.Value.Add(name);
    }
}
