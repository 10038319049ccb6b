/*
 * Pays out one reward at a time. AwardPointsHealthBoostCoinsGemsGrowth caps health and boost
 * itself, leaves the rest to TakeCoins, TakeGems, Grow and Score, and tells a running live event
 * last. The session's currencies and score are static fields of GameLogic, which
 * ResetPointsHealthBoostCoinsGemsGrowth sets back to zero. The HUD is told only when there is one.
 */
namespace Brinefang;

/// <summary>What the shark is paid for its kills.</summary>
public sealed class Rewards(Player shark)
{
    public int numItemsCollectedThisSession { get; set; }

    /// <summary>Every reward of a run comes in here. A dead shark gets nothing.</summary>
    public void AwardPointsHealthBoostCoinsGemsGrowth(int points, float health, float boost, int coins, int gems, float growth)
    {
        if (shark.isDead) return;
        var food = health * GameLogic.m_accessoryEffects.m_food;
        shark.healthPower = MathF.Min(shark.healthPower + food, shark.healthPowerMax);
        // The meter gets the whole of the food, even the part that the health cap has just cut
        // off.
        if (shark.Powers.HasUltimateAbility || PortalController.Instance is { m_isInHyperSpace: false }) FillAbilityMeter(food);
        shark.Boost.boostPower = MathF.Min(shark.Boost.boostPower + boost, Boost.m_boostPowerMax);
        if (coins > 0) TakeCoins(coins);
        if (gems > 0) TakeGems(gems);
        Grow(App.ms_sharkStats.GetStats(shark.SharkType).growthMultiplier * growth);
        // The live event below is given this scaled result, not the raw points.
        var scored = Score(points);

        if (App.ms_gameLogic.m_liveEventSession is not { } liveEvent) return;
        if (coins > 0) liveEvent.AddCoins(coins);
        if (scored > 0) liveEvent.AddPoints(scored);
    }

    public void ResetPointsHealthBoostCoinsGemsGrowth()
    {
        // A shark with 80 health starts with 80, one with 300 starts with 100.
        shark.healthPower = MathF.Min(100, App.ms_sharkStats.Current.sharkHealth);
        // Boost is only capped here, not refilled.
        shark.Boost.boostPower = MathF.Min(shark.Boost.boostPower, Boost.m_boostPowerMax);
        GameLogic.m_sessionStandardCurrency = GameLogic.m_sessionPremiumCurrency = GameLogic.playerScore = 0;
    }

    public static void FillAbilityMeter(float food)
    {
        if (UIHudManager.Instance) UIHudManager.Instance.Abilities.AbilityAmount += food;
    }

    static void TakeCoins(int coins)
    {
        GameLogic.m_sessionStandardCurrency += coins;
        if (UIHudManager.Instance) UIHudManager.Instance.AddGold(coins);
        MissionEventManager.FireCoinsEvent(coins);
        App.ms_GameStats.Raise(GameStats.StatsType.mostCoins, GameLogic.m_sessionStandardCurrency);
    }

    static void TakeGems(int gems)
    {
        GameLogic.m_sessionPremiumCurrency += gems;
        if (UIHudManager.Instance) UIHudManager.Instance.AddGems(gems);
        MissionEventManager.FireGemsEvent(gems);
    }

    /// <summary>Novelty sharks grow up within one run; the others may go on, and the catalogue keeps what counts.</summary>
    void Grow(float growth)
    {
        var grown = shark.Growth;
        if (SharkStats.IsNoveltyShark(shark.SharkType))
        {
            grown.growthFactor = Math.Clamp(grown.growthFactor + growth, 0, 1);
            return;
        }
        var events = BonusEventManager.Instance;
        if (events.IsEventTypeRunning(BonusEventManager.EBonusType.Growth)) growth *= events.GetBonusMultiplier();
        // With growth 0.02, an event multiplier of 2 and a GrowthMultiplier of 0.1 this adds 0.02
        // * 2 * 1.1 = 0.044, and the sum may pass 1.
        grown.growthFactor += growth * (1 + grown.GrowthMultiplier);
    }

    static int Score(int points)
    {
        // In hyperspace 50 points with a kill multiplier of 3 reach the accessory scaling as 300.
        if (AreaTransitionManager.InHyperspace) points *= 2;
        points = GameLogic.GetAccessoryScaledPoints(points * App.ms_killManager.GetCurrentPointsMultiplier());
        GameLogic.playerScore += points;
        MissionEventManager.FireScoreEvent(points);
        App.ms_GameStats.Raise(GameStats.StatsType.highestScore, GameLogic.playerScore);
        return points;
    }
}
