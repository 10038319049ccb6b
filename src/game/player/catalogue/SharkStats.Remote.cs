/*
 * Overwrites prices, balancing values, menu order and secrecy in the shark records with values
 * from the remote provider. `LoadRemoteConfiguration` settles the first secret shark, then lets
 * `LoadShark` write to each record in the range, and last builds the order and the visibility. The
 * records must be in place by then, since `InitStatsTables` swaps the default ones for the
 * authored ones. A new drain rate reaches the current shark's stored values with the next
 * `RefreshCurrentSharkStats`.
 */
namespace Brinefang;

/// <summary>Prices, order and secrets by remote configuration. Nothing asks for them yet.</summary>
public partial class SharkStats
{
    SharkType[] mSpecialSharkOrder = [];

    public void LoadRemoteConfiguration(RemoteConfigManager provider)
    {
        m_showSharkNotification = ParseSharkType(provider.GetVariableString("Sharks.ShowSharkNotification", ""));
        m_firstSecretShark = ParseSharkType(provider.GetVariableString("Sharks.FirstSecretShark", ""));
        // A novelty shark, or one no later than the great white, can't be the first secret; the
        // megalodon takes its place.
        if (IsNoveltyShark(m_firstSecretShark) || m_firstSecretShark <= SharkType.greatWhite) m_firstSecretShark = SharkType.megalodon;

        for (var shark = SharkType.reef; shark <= SharkType.viking; shark++) LoadShark(provider, GetStats(shark));

        var named = provider.GetVariableString("Sharks.SpecialSharksOrder", "").Split(',').Select(ParseSharkType);
        // Named sharks come first, without repeats, and the missing ones follow: "ice,ghost" gives
        // ice, ghost, horror, robo and so on. Names that are no novelty shark drop out.
        mSpecialSharkOrder = named.Where(IsNoveltyShark).Union(noveltyTypes).ToArray();

        // Compares with the first secret shark, so this has to follow its correction above.
        foreach (var shark in basicTypes)
            if (shark < m_firstSecretShark) GetStats(shark).m_lastVisibility = SecretSharkVisibility.shark;
    }

    static void LoadShark(RemoteConfigManager provider, Stats stats)
    {
        var shark = $"Sharks.{stats.sharkType}.";
        // The key reads like Sharks.mako.PriceInCoins. Here and below the record's present value
        // goes along as the default.
        stats.priceInCoins = provider.GetVariableInt(shark + "PriceInCoins", stats.priceInCoins);
        stats.priceInGems = provider.GetVariableInt(shark + "PriceInGems", stats.priceInGems);
        stats.unlockSpecialSharkAtScore = provider.GetVariableInt(shark + "UnlockAtScore", stats.unlockSpecialSharkAtScore);
        stats.healthDrainRate = (float)provider.GetVariableDouble(shark + "HealthDrainRate", stats.healthDrainRate);
        stats.growthMultiplier = (float)provider.GetVariableDouble(shark + "GrowthMultiplier", stats.growthMultiplier);
        stats.goldRushDuration = (float)provider.GetVariableDouble(shark + "GoldRushDuration", stats.goldRushDuration);
        stats.goldRushPointsBarrier = provider.GetVariableInt(shark + "GoldRushPointsBarrier", stats.goldRushPointsBarrier);
        stats.costPerLevel = List(provider.GetVariableString(shark + "CostPerLevel", ""), ',', stats.costPerLevel);
    }
}
