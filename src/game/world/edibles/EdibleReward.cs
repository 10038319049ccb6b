/*
 * Works out what one edible pays and hands it to the player when it is killed. Draw applies the
 * spawner's overrides and draws coins and gems into cash and m_gems. Until the kill these can
 * still change: FollowGoldRush switches the coins when a gold rush starts or ends, and
 * ConvertToGoldForced grants both without a draw. AwardPointsForKill pays what the two fields hold
 * at that moment. The golden look is asked for from the same fields, so they must be set before
 * ShowGold.
 */
using static Brinefang.Edible;

namespace Brinefang;

/// <summary>What the kill of an edible is worth now, and to whom it is paid.</summary>
public sealed class EdibleReward(Edible edible)
{
    /// <summary>Drawn once; the coins come back with them after a gold rush.</summary>
    bool m_coinsWon;
    int m_gems;
    bool m_isGoldRushSet;

    /// <summary>Coins that it pays now.</summary>
    public int cash { get; private set; }
    public int pointsForKilling => edible.GetPointsForKillingInCurrentState();
    public bool DoublePoints { get; set; }

    static AreaTransitionManager.Area CurrentArea =>
        AreaTransitionManager.Instance is { } areas ? areas.currentArea : AreaTransitionManager.Area.None;

    internal void Draw(Spawner? spawner)
    {
        if (spawner) TakeFrom(spawner);
        // Sharks below the required tier win neither coins nor gems, because a draw can't fall
        // below a chance of 0. Points aren't touched.
        if (Tier < edible.m_minSharkType) edible.m_chanceOfCoinsFactor = edible.m_chanceOfGemsFactor = 0;
        // Remembered apart from cash, which a gold rush overwrites, so that the end of the rush
        // can bring back the first result without a new draw.
        m_coinsWon = Rng.Value < edible.m_chanceOfCoinsFactor;
        cash = m_coinsWon ? edible.m_coinsForKilling : 0;
        m_gems = Rng.Value < edible.m_chanceOfGemsFactor ? edible.m_gemsForKilling : 0;
        ShowGold();
    }

    void TakeFrom(Spawner spawner)
    {
        // -1 leaves the edible's own value alone; 0 is a real override and takes the reward away.
        if (spawner.m_overridePointsForKilling != -1) edible.m_pointsForKilling = spawner.m_overridePointsForKilling;
        if (spawner.m_overrideCoinsForKilling != -1) edible.m_coinsForKilling = spawner.m_overrideCoinsForKilling;
        if (spawner.m_overrideGemsForKilling != -1) edible.m_gemsForKilling = spawner.m_overrideGemsForKilling;
    }

    void ShowGold()
    {
        if (cash > 0) edible.Look.SetShinyMaterial(m_gems > 0);
    }

    /// <summary>In a gold rush everything pays its coins.</summary>
    internal void FollowGoldRush()
    {
        // Goes on only when the rush has started or ended since the last call, so it can be called
        // again and again without repeating the freeze below.
        if (m_isGoldRushSet == IsPlayersGoldRush || !GameLogic.ms_player) return;
        m_isGoldRushSet = !m_isGoldRushSet;
        cash = m_isGoldRushSet || m_coinsWon ? edible.m_coinsForKilling : 0;
        if (!m_isGoldRushSet)
        {
            // An edible that won its coins in the draw still pays them, and so stays gold after
            // the rush.
            if (cash < 1) edible.Look.RestoreFromGoldStatus();
            return;
        }
        ShowGold();
        if (CurrentArea != AreaTransitionManager.Area.Arctic) return;
        // Frozen for the rest of the rush plus up to 2 seconds, so that the things in the area
        // don't all thaw together: with a duration of 10 and a timer of 4, for 6 to 8 seconds.
        var left = GameLogic.ms_player.GoldRush.GoldRushDuration - GameLogic.ms_player.GoldRush.GoldRushTimer;
        edible.Status.OnFreeze(left + Rng.Range(0f, 2f), noSound: true, killOnFreeze: false);
    }

    /// <summary>Only things that pay coins and no gems turn to gold.</summary>
    public bool CanBeConvertedIntoGold() =>
        !edible.Look.IsGolden && edible.m_coinsForKilling > 0 && edible.m_gemsForKilling <= 0 && edible.m_canSwitchToShinyMaterial &&
        !edible.Look.m_usingCustomMaterial && GameLogic.ms_player && GameLogic.ms_player.SharkType >= edible.m_minSharkType;

    /// <summary>Turns it to gold. It bursts after two seconds, and pays only whoever eats it before.</summary>
    public void ConvertToGoldForced()
    {
        // Doesn't ask CanBeConvertedIntoGold itself; the caller has to. With gems to pay,
        // SetShinyMaterial would refuse the gold.
        cash = edible.m_coinsForKilling;
        m_gems = edible.m_gemsForKilling;
        ShowGold();
        FloatingText.Bright(Localization.Get(Util.RandBool() ? "IG_TEXTPULSE_SK_TURNGOLD_1" : "IG_TEXTPULSE_SK_TURNGOLD_2"), edible.position);
        ParticleManager.EmitBatchedParticle(ParticleManager.ID.goldShine, edible.position);
        edible.PlaySound(SoundPlayer.SoundEffect.sfx_gold_shine);
        // The null eater is what makes this burst pay nothing, as AwardPointsForKill returns
        // without one. The accumulator is built inside the callback, so it holds the place and
        // time of the burst, not of the conversion.
        edible.Delay(2, () => edible.OnBitten(null, KillStyle.instagibs, new KillAccumulator(edible.position, Clock.Time, isBite: false)));
    }

    /// <summary>Pays the player's shark and books the kill. Eaters of the sea get nothing.</summary>
    public void AwardPointsForKill(Eater? eater, KillAccumulator killAccumulator)
    {
        if (!eater || !eater.isPlayer) return;
        // Must run before the payment, since the loot can replace cash or m_gems.
        if (edible.TypeID == TypeAttributes.TypeID.enemyGrinch) TakeGrinchsLoot();
        // Turns a running laser stun, ice or fire into its "died while" flag. IsHelpless reads
        // those too, so the double points survive.
        edible.Status.KeepStateOfDeath();
        if (edible.Object.Parent) edible.Object.SetParent(null);
        RunKind.Now.CollectAt(edible.position, edible.m_ggjGarbageAmount);
        GameLogic.ms_player.Rewards.AwardPointsHealthBoostCoinsGemsGrowth(
            pointsForKilling, edible.m_healthForKilling, edible.m_boostForKilling, cash, m_gems, edible.m_growthForKilling);
        // For a baby eater only incrementEat differs; the rewards above are the same.
        killAccumulator.UpdateBiteKills(edible, incrementEat: !eater.isBaby);
        AddTime();
        if (cash > 0) CoinsDealer.Instance.InstantiateCoins(edible.position, cash, isTrash: false);
        if (m_gems > 0) CoinsDealer.Instance.InstantiateDiamonds(edible.position, m_gems);
        if (edible.m_alwaysMegaBreach) SlowMotion.StartMegaBreach(2, forced: true, playRoar: true);
        if (GetStatePointsMultiplier() is > 1 and var times) FloatingText.Explosive($"{edible.m_pointsForKilling} X{times}", edible.position);
    }

    /// <summary>Whatever it had in its bag. Things are handed over at the end of the run.</summary>
    void TakeGrinchsLoot()
    {
        VelkAnalytics.ReportXmasEnemyKilled();
        var isAlternative = GachaManager.Instance.GetGachaReward(out var loot);
        if (loot is null) return;
        // Replaces the drawn coins and doesn't add to them: 5 drawn and 200 in the bag pay 200.
        // Drawn gems are still paid, and the same holds the other way round.
        if (loot.m_sku == "Coins") cash = loot.m_amount;
        else if (loot.m_sku == "Gems") m_gems = loot.m_amount;
        else GachaManager.Instance.AddSessionReward(loot);
        VelkAnalytics.ReportXmasRewardCollected(loot.m_sku, loot.m_amount, isAlternative);
    }

    /// <summary>Where the stay is timed, ordinary edibles prolong it.</summary>
    void AddTime()
    {
        // CurrentArea is None when there is no manager, so a timed area also proves that Instance
        // exists below.
        var timed = CurrentArea is AreaTransitionManager.Area.Arctic or AreaTransitionManager.Area.VolcanoIsland or AreaTransitionManager.Area.Titanic;
        if (timed && edible.m_areaTransitionDestination == AreaTransitionManager.Area.None)
            AreaTransitionManager.Instance!.TimeRestriction += edible.m_areaTransitionTimeBonus;
    }

    /// <summary>
    /// The factors don't stack: a stunned edible with DoublePoints gives 2, not 4. The hunter's
    /// multiplier goes first and replaces the 2: with a depth of -40, an edible at Y -55 gets it
    /// whether stunned or not, and one at -30 falls through to the second test. A depth of 0 turns
    /// the hunter's part off.
    /// </summary>
    public int GetStatePointsMultiplier()
    {
        var player = GameLogic.ms_player;
        if (player && player.Bite.m_nocturnHunterDepth != 0 && edible.position.Y < player.Bite.m_nocturnHunterDepth)
            return player.Bite.m_nocturnHunterMultiplier;
        return edible.Status.IsHelpless || DoublePoints || edible.CauseOfDeath == DeathCause.AtomicBreath ? 2 : 1;
    }
}
