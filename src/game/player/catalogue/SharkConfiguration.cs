/*
 * Overwrites values in the records of SharkStats, in place, from one of two sources.
 * ApplyContentChanges goes through the records and sets fields by name, through reflection, from a
 * nested dictionary. LoadRemoteConfiguration asks a provider for one key after another and also
 * settles the first secret shark and the order of the novelty sharks. Both use List for arrays.
 * CurrentShark keeps copies of some of these values, so a change shows there only after its next
 * refresh.
 */
using System.Globalization;
using System.Reflection;
using static Brinefang.SharkStats;

namespace Brinefang;

/// <summary>What the remote configuration changes in the catalogue.</summary>
public sealed class SharkConfiguration(SharkStats sharks)
{
    /// <summary>The values of a record that the configuration may change, under their own names.</summary>
    static readonly IReadOnlyList<FieldInfo> changeable = Array.AsReadOnly(Array.ConvertAll(
    [
        "healthMin", "healthMax", "healthDrainRate", "healthDrainAmpPerSecond", "healthDrainRateGhoulRush", "healthDrainDepthMin",
        "healthDrainDepthMax", "healthDrainMultiplierMin", "healthDrainMultiplierMax", "priceInCoins", "priceInGems",
        "unlockSpecialSharkAtScore", "speedMin", "speedMax", "bitePowerMin", "bitePowerMax", "boostTimeMin", "boostTimeMax",
        "invaderDamageMin", "invaderDamageMax", "growthMultiplier", "goldRushDuration", "goldRushPointsBarrier",
        "goldRushPointsMultiplier", "goldRushSpeedMultiplier",
    ], name => typeof(Stats).GetField(name)!));

    public void ApplyContentChanges(NestedDictionary content)
    {
        foreach (var stats in sharks.AllStats)
            try
            {
                // The second name is tried only when the first gives null; with neither, the
                // record stays as it is.
                var section = content.GetNestedDictionary("Sharks." + stats.sharkType, null) ??
                    content.GetNestedDictionary("SharkStats." + stats.sharkType, null);
                if (section is not null) Apply(section, stats);
            }
            catch (Exception e) when (e is FormatException or InvalidCastException or OverflowException)
            {
                VelkLogger.LogError($"The configuration of the shark {stats.sharkType} can't be used: {e.Message}");
            }
    }

    static void Apply(NestedDictionary section, Stats stats)
    {
        // The type of the present value picks the reader, and that value is also the fallback. The
        // cast to object matters: without it the whole switch would be a float, and an int field
        // such as priceInCoins would be handed a boxed float, which SetValue refuses with an
        // exception that Keep does not catch.
        foreach (var field in changeable)
            Keep(field.Name, () => field.SetValue(stats, field.GetValue(stats) switch
            {
                int present => (object)section.GetInt(field.Name, present),
                var present => section.GetFloat(field.Name, (float)present!),
            }));
        // Set by itself because the field's name starts with m_ and the key does not.
        Keep("destroyerSharkRange", () => stats.m_destroyerSharkRange = section.GetInt("destroyerSharkRange", stats.m_destroyerSharkRange));
        stats.costPerLevel = List(section.GetString("costPerLevel", null), ';', stats.costPerLevel);
        stats.growthPerLevel = List(section.GetString("growthPerLevel", null), ';', stats.growthPerLevel);

        // One wrong value costs itself, not the others
        void Keep(string name, Action apply)
        {
            try { apply(); }
            catch (Exception e) when (e is FormatException or InvalidCastException or OverflowException)
            {
                VelkLogger.LogError($"Sharks.{stats.sharkType}.{name} can't be used: {e.Message}");
            }
        }
    }

    /// <summary>Prices, order and secrets. Nothing asks for them in this edition.</summary>
    public void LoadRemoteConfiguration(RemoteConfigManager provider)
    {
        sharks.m_showSharkNotification = ParseSharkType(provider.GetVariableString("Sharks.ShowSharkNotification", ""));
        sharks.m_firstSecretShark = ParseSharkType(provider.GetVariableString("Sharks.FirstSecretShark", ""));
        // A novelty shark, or one up to greatWhite in the order of the enum, can't be the first
        // secret one; megalodon takes its place.
        if (IsNoveltyShark(sharks.m_firstSecretShark) || sharks.m_firstSecretShark <= SharkType.greatWhite) sharks.m_firstSecretShark = SharkType.megalodon;

        // Goes by the numeric order of the enum, both ends included, so GetStats has to know each
        // value between them.
        for (var shark = SharkType.reef; shark <= SharkType.viking; shark++) LoadShark(provider, sharks.GetStats(shark));

        var named = provider.GetVariableString("Sharks.SpecialSharksOrder", "").Split(',').Select(ParseSharkType);
        // Union keeps the order and drops repeats: with novelty types A, B, C, the names C, A, C
        // give C, A, B. A type that the text leaves out still gets a place.
        sharks.mSpecialSharkOrder = named.Where(IsNoveltyShark).Union(noveltyTypes).ToArray();

        // Compares with the first secret shark, so it has to run after the correction above.
        foreach (var shark in basicTypes)
            if (shark < sharks.m_firstSecretShark) sharks.GetStats(shark).m_lastVisibility = SecretSharkVisibility.shark;
    }

    static void LoadShark(RemoteConfigManager provider, Stats stats)
    {
        var shark = $"Sharks.{stats.sharkType}.";
        stats.priceInCoins = provider.GetVariableInt(shark + "PriceInCoins", stats.priceInCoins);
        stats.priceInGems = provider.GetVariableInt(shark + "PriceInGems", stats.priceInGems);
        stats.unlockSpecialSharkAtScore = provider.GetVariableInt(shark + "UnlockAtScore", stats.unlockSpecialSharkAtScore);
        stats.healthDrainRate = (float)provider.GetVariableDouble(shark + "HealthDrainRate", stats.healthDrainRate);
        stats.growthMultiplier = (float)provider.GetVariableDouble(shark + "GrowthMultiplier", stats.growthMultiplier);
        stats.goldRushDuration = (float)provider.GetVariableDouble(shark + "GoldRushDuration", stats.goldRushDuration);
        stats.goldRushPointsBarrier = provider.GetVariableInt(shark + "GoldRushPointsBarrier", stats.goldRushPointsBarrier);
        stats.costPerLevel = List(provider.GetVariableString(shark + "CostPerLevel", ""), ',', stats.costPerLevel);
    }

    /// <summary>"1;2;3": taken whole, or not at all when a piece is wrong or missing.</summary>
    static T[] List<T>(string? text, char separator, T[] present) where T : INumberBase<T>
    {
        var pieces = text?.Split(separator) ?? [];
        // Another count would change the number of levels, and CurrentShark divides by the length
        // of costPerLevel. Against three present values, "10;20" and "10;x;30" change nothing,
        // while "10;20;30" replaces them all.
        if (pieces.Length != present.Length) return present;
        var values = new T[pieces.Length];
        for (var i = 0; i < pieces.Length; i++)
            if (!T.TryParse(pieces[i], NumberStyles.Any, CultureInfo.InvariantCulture, out values[i]!)) return present;
        return values;
    }
}
