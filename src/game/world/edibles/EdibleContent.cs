/*
 * Overwrites an edible's kill rewards and shake settings with values from the "Enemies" part of a
 * content document. ApplyContentChanges keeps that part for the session;
 * ApplyContentChangesInEnemy then looks up the edible's name, reads an entry at its first use and
 * remembers the result. Without a document, or without an entry for the name, an edible keeps its
 * own values.
 */
namespace Brinefang;

/// <summary>
/// Rewards that the content document changes after release, by the name of the template. What an entry leaves out is 0, not
/// what the template says.
/// </summary>
public sealed record EdibleContent(int Points, int Health, int Boost, int Coins, float CoinsChance, int Gems, float GemsChance,
    float Growth, int ShakesAtMinPower, int ShakesAtMaxPower, float ShakeSpeed)
{
    sealed class Changes
    {
        public NestedDictionary? enemies;
        /// <summary>
        /// Null is kept too, for a name with no entry or an unusable one, so the lookup and its
        /// error log aren't repeated for each edible of that name. A new document starts with an
        /// empty cache.
        /// </summary>
        public readonly Dictionary<string, EdibleContent?> byTemplate = [];
    }

    static readonly PerSession<Changes> changes = new(static () => new());

    /// <summary>Takes the "Enemies" of a content document; called once, before the first run.</summary>
    public static void ApplyContentChanges(NestedDictionary content) =>
        changes.Value = new Changes { enemies = content.GetNestedDictionary("Enemies", null) };

    public static void ApplyContentChangesInEnemy(Edible edible)
    {
        if (changes.Value is not { enemies: { } enemies, byTemplate: var known }) return;
        if (!known.TryGetValue(edible.Name, out var own)) known[edible.Name] = own = Read(enemies, edible.Name);
        own?.Change(edible);
    }

    static EdibleContent? Read(NestedDictionary enemies, string template)
    {
        // "PF_Crab(Clone)" and "PF_Crab" both look for "Crab", though byTemplate caches them under
        // their full names.
        var key = template.Replace("PF_", "").Replace("(Clone)", "");
        // One unreadable value drops the whole entry, so the edible keeps all its own values and
        // never gets a mixture.
        try { return enemies.GetNestedDictionary(key, null) is { } entry ? From(entry) : null; }
        catch (Exception e) when (e is FormatException or InvalidCastException or OverflowException)
        {
            VelkLogger.LogError($"Enemies.{key} can't be used: {e.Message}");
            return null;
        }
    }

    static EdibleContent From(NestedDictionary entry) => new(
        entry.GetInt("PointsForKilling", 0), entry.GetInt("HealthForKilling", 0), entry.GetInt("BoostForKilling", 0),
        entry.GetInt("CoinsForKilling", 0), entry.GetFloat("ChanceOfCoinsFactor", 0),
        entry.GetInt("GemsForKilling", 0), entry.GetFloat("ChanceOfGemsFactor", 0), entry.GetFloat("GrowthForKilling", 0),
        entry.GetInt("PlayerShakesMinPower", 0), entry.GetInt("PlayerShakesMaxPower", 0),
        entry.GetFloat("PlayerShakeSpeedModifier", 0));

    void Change(Edible edible)
    {
        (edible.m_pointsForKilling, edible.m_healthForKilling, edible.m_boostForKilling) = (Points, Health, Boost);
        (edible.m_coinsForKilling, edible.m_chanceOfCoinsFactor) = (Coins, CoinsChance);
        (edible.m_gemsForKilling, edible.m_chanceOfGemsFactor) = (Gems, GemsChance);
        edible.m_growthForKilling = Growth;
        (edible.m_playerShakesMinPower, edible.m_playerShakesMaxPower) = (ShakesAtMinPower, ShakesAtMaxPower);
        edible.m_playerShakeSpeedModifier = ShakeSpeed;
    }
}
