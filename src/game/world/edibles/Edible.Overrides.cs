/*
 * Lays the rewards and shake settings of a content document over those of a creature.
 * ApplyContentChanges keeps the "Enemies" section for the session; ApplyContentChangesInEnemy then
 * finds the entry for the object's Name, parses it on first use and copies it into the fields. The
 * section has to be there before an object asks, because one that finds none keeps its own values.
 * An entry replaces the whole set of fields, never a single one.
 */
namespace Brinefang;

/// <summary>Rewards that the content document changes after release, by the name of the template.</summary>
public partial class Edible
{
    /// <summary>One entry. What it leaves out is 0, not what the template says.</summary>
    sealed record EdibleContent(int Points, int Health, int Boost, int Coins, float CoinsChance, int Gems, float GemsChance,
        float Growth, int ShakesAtMinPower, int ShakesAtMaxPower, float ShakeSpeed)
    {
        /// <summary>
        /// An entry with 50 for "CoinsForKilling" but no "ChanceOfCoinsFactor" gets a chance of 0,
        /// so the draw pays no coins.
        /// </summary>
        public static EdibleContent From(NestedDictionary entry) => new(
            entry.GetInt("PointsForKilling", 0), entry.GetInt("HealthForKilling", 0), entry.GetInt("BoostForKilling", 0),
            entry.GetInt("CoinsForKilling", 0), entry.GetFloat("ChanceOfCoinsFactor", 0),
            entry.GetInt("GemsForKilling", 0), entry.GetFloat("ChanceOfGemsFactor", 0), entry.GetFloat("GrowthForKilling", 0),
            entry.GetInt("PlayerShakesMinPower", 0), entry.GetInt("PlayerShakesMaxPower", 0),
            entry.GetFloat("PlayerShakeSpeedModifier", 0));
    }

    sealed class ContentChanges
    {
        public NestedDictionary? enemies;
        /// <summary>
        /// Null stands for a name without a usable entry, so a miss is looked up, and a bad entry
        /// logged, once per name.
        /// </summary>
        public readonly Dictionary<string, EdibleContent?> byTemplate = [];
    }

    static readonly PerSession<ContentChanges> contentChanges = new(static () => new());

    /// <summary>Takes the "Enemies" of a content document; called once, before the first run.</summary>
    public static void ApplyContentChanges(NestedDictionary content) =>
        contentChanges.Value = new ContentChanges { enemies = content.GetNestedDictionary("Enemies", null) };

    static EdibleContent? Read(NestedDictionary enemies, string template)
    {
        // "PF_Tuna(Clone)" looks for the key "Tuna".
        var key = template.Replace("PF_", "").Replace("(Clone)", "");
        // One value that can't be converted drops the whole entry, and the creature keeps its own
        // rewards.
        try { return enemies.GetNestedDictionary(key, null) is { } entry ? EdibleContent.From(entry) : null; }
        catch (Exception e) when (e is FormatException or InvalidCastException or OverflowException)
        {
            VelkLogger.LogError($"Enemies.{key} can't be used: {e.Message}");
            return null;
        }
    }

    void ApplyContentChangesInEnemy()
    {
        var changes = contentChanges.Value;
        if (changes.enemies is null) return;
        if (!changes.byTemplate.TryGetValue(Name, out var own)) changes.byTemplate[Name] = own = Read(changes.enemies, Name);
        if (own is null) return;
        (m_pointsForKilling, m_healthForKilling, m_boostForKilling) = (own.Points, own.Health, own.Boost);
        (m_coinsForKilling, m_chanceOfCoinsFactor) = (own.Coins, own.CoinsChance);
        (m_gemsForKilling, m_chanceOfGemsFactor) = (own.Gems, own.GemsChance);
        m_growthForKilling = own.Growth;
        (m_playerShakesMinPower, m_playerShakesMaxPower) = (own.ShakesAtMinPower, own.ShakesAtMaxPower);
        m_playerShakeSpeedModifier = own.ShakeSpeed;
    }
}
