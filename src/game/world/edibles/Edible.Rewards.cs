/*
 * Settles what a kill is worth and pays it. TakeSpawnersRewards and RollRewards fix the coins and
 * gems, FollowGoldRush switches the coins with the player's gold rush, and AwardPointsForKill pays
 * out. The spawner's amounts must be in before the draw, because cash and m_gems are copies. The
 * payout turns the live stun and fire flags into flags of death, and the multiplier reads both
 * kinds, so the state at death still counts.
 */
namespace Brinefang;

/// <summary>What its kill is worth, and to whom it is paid.</summary>
public partial class Edible
{
    /// <summary>Drawn once; the coins come back with them after a gold rush.</summary>
    bool m_coinsWon;
    int m_gems;
    bool m_isGoldRushSet;
    bool m_diedWhileIgnited, m_despawnedWhileIgnited;

    /// <summary>Coins that it pays now.</summary>
    public int cash { get; private set; }
    public int pointsForKilling => GetPointsForKillingInCurrentState();
    public bool DoublePoints { get; set; }
    public bool diedWhileLaserStunned { get; private set; }
    public bool diedWhileFrozenStunned { get; private set; }

    void TakeSpawnersRewards()
    {
        if (!m_spawnedObject || m_spawnedObject.spawner is var spawner && !spawner) return;
        // -1 means no override, so 0 is a real one and makes the kill worth no points.
        if (spawner.m_overridePointsForKilling != -1) m_pointsForKilling = spawner.m_overridePointsForKilling;
        if (spawner.m_overrideCoinsForKilling != -1) m_coinsForKilling = spawner.m_overrideCoinsForKilling;
        if (spawner.m_overrideGemsForKilling != -1) m_gemsForKilling = spawner.m_overrideGemsForKilling;
    }

    void RollRewards()
    {
        // Only the chances go. m_coinsForKilling stays, so a gold rush can still make it pay.
        if (Tier < m_minSharkType) m_chanceOfCoinsFactor = m_chanceOfGemsFactor = 0;
        m_coinsWon = Rng.Value < m_chanceOfCoinsFactor;
        cash = m_coinsWon ? m_coinsForKilling : 0;
        m_gems = Rng.Value < m_chanceOfGemsFactor ? m_gemsForKilling : 0;
        // The gems are drawn first because they choose the material. Gems without coins don't
        // shine.
        if (cash > 0) SetShinyMaterial(m_gems > 0);
    }

    /// <summary>In a gold rush everything pays its coins.</summary>
    void FollowGoldRush()
    {
        // Goes on only when the rush has begun or ended since the last call, so shine and ice
        // aren't renewed each frame.
        if (m_isGoldRushSet == IsPlayersGoldRush || !GameLogic.ms_player) return;
        m_isGoldRushSet = !m_isGoldRushSet;
        // With 10 coins and a lost draw, cash is 10 during the rush and 0 after it; with a won
        // draw it stays 10.
        cash = m_isGoldRushSet || m_coinsWon ? m_coinsForKilling : 0;
        if (!m_isGoldRushSet)
        {
            if (cash < 1) RestoreFromGoldStatus();
            return;
        }
        if (cash > 0) SetShinyMaterial(m_gems > 0);
        if (CurrentArea != AreaTransitionManager.Area.Arctic) return;
        // A duration of 10 and a timer of 4 give 6 to 8 seconds of ice. The random part spreads
        // the thaws, and the thaw doesn't kill.
        var left = GameLogic.ms_player.GoldRushDuration - GameLogic.ms_player.GoldRushTimer;
        OnFreeze(left + Rng.Range(0f, 2f), noSound: true, killOnFreeze: false);
    }

    static AreaTransitionManager.Area CurrentArea =>
        AreaTransitionManager.Instance is { } areas ? areas.currentArea : AreaTransitionManager.Area.None;

    /// <summary>Pays the player's shark and books the kill. Eaters of the sea get nothing.</summary>
    public void AwardPointsForKill(Eater? eater, KillAccumulator killAccumulator)
    {
        if (!eater || !eater.isPlayer) return;
        // Has to come before the points are read. Clearing the live flags also makes a later thaw
        // or BlowUp return at once.
        KeepStateOfDeath();
        if (Object.Parent) Object.SetParent(null);
        CollectEventPoints();
        GameLogic.ms_player.AwardPointsHealthBoostCoinsGemsGrowth(
            GetPointsForKillingInCurrentState(), m_healthForKilling, m_boostForKilling, cash, m_gems, m_growthForKilling);
        // A baby's kill is booked without raising the eat count, though the player is paid in
        // full.
        killAccumulator.UpdateBiteKills(this, incrementEat: !eater.isBaby);

        // CurrentArea is None without a manager, so a timed area proves that Instance is there.
        var timed = CurrentArea is AreaTransitionManager.Area.Arctic or AreaTransitionManager.Area.VolcanoIsland or AreaTransitionManager.Area.Titanic;
        if (timed && m_areaTransitionDestination == AreaTransitionManager.Area.None)
            AreaTransitionManager.Instance!.TimeRestriction += m_areaTransitionTimeBonus;
        if (cash > 0) CoinsDealer.Instance.InstantiateCoins(position, cash, isTrash: false);
        if (m_gems > 0) CoinsDealer.Instance.InstantiateDiamonds(position, m_gems);

        GameLogic.IncrementNumEats(CauseOfDeath);
        if (TypeAttributes.IsSpecialShark(TypeID)) LiveEvent?.AddGenericEvent("SPECIAL_SHARK_EATEN", 1);
        LiveEvent?.EndEnemyMinTimeEvent(TypeID);
        if (m_alwaysMegaBreach) GameLogic.StartMegaBreach(2, forced: true, playRoar: true);
        // Shows the factors, not the product: 50 points doubled read "50 X2".
        if (GetStatePointsMultiplier() is > 1 and var times) FloatingText.Explosive($"{m_pointsForKilling} X{times}", position);
    }

    /// <summary>The stun, ice or fire in which it died goes on counting.</summary>
    void KeepStateOfDeath()
    {
        if (m_laserStunned) ClearCustomMaterial();
        // Keeps a flag that is already set: DieOfIce sets the frozen one without the creature ever
        // having been in ice.
        diedWhileLaserStunned |= m_laserStunned;
        diedWhileFrozenStunned |= m_frozenStunned;
        m_diedWhileIgnited |= m_ignited;
        m_laserStunned = m_frozenStunned = m_ignited = false;
    }

    void CollectEventPoints()
    {
        if (m_ggjGarbageAmount < 1) return;
        // The run and the game event are asked separately, so one kill can pay into both, each
        // with its own coins.
        if (GGJManager.Instance.mIsGGJRun)
        {
            GGJManager.Instance.OnGarbageCollected(m_ggjGarbageAmount);
            CoinsDealer.Instance.InstantiateCoins(position, m_ggjGarbageAmount, isTrash: true);
        }
        if (!GameEventManager.Instance.IsPlayingGameEvent || !GameEventManager.Instance.CanGetEventPoints) return;
        GameEventManager.Instance.OnEventPointsCollected(m_ggjGarbageAmount);
        CoinsDealer.Instance.InstantiateCoins(position, m_ggjGarbageAmount, isTrash: true);
    }

    public virtual int GetPointsForKillingInCurrentState() => m_pointsForKilling * GetStatePointsMultiplier();

    public int GetStatePointsMultiplier()
    {
        var player = GameLogic.ms_player;
        // This multiplier replaces the factor 2 below and isn't multiplied with it. A depth of 0
        // turns it off; with -50, a thing at -60 qualifies.
        if (player && player.m_nocturnHunterDepth != 0 && position.Y < player.m_nocturnHunterDepth) return player.m_nocturnHunterMultiplier;
        var helpless = m_laserStunned || diedWhileLaserStunned || m_frozenStunned || diedWhileFrozenStunned || m_hitStunned ||
            (m_ignited || m_diedWhileIgnited) && !m_despawnedWhileIgnited;
        // Reasons don't add up: a frozen thing with DoublePoints still gives 2.
        return helpless || DoublePoints || CauseOfDeath == DeathCause.AtomicBreath ? 2 : 1;
    }

    /// <summary>Only things that pay coins and no gems turn to gold.</summary>
    public bool CanBeConvertedIntoGold() =>
        !IsGolden && m_coinsForKilling > 0 && m_gemsForKilling <= 0 && m_canSwitchToShinyMaterial && !m_usingCustomMaterial &&
        GameLogic.ms_player && GameLogic.ms_player.SharkType >= m_minSharkType;

    /// <summary>Turns it to gold. It bursts after two seconds, and pays only whoever eats it before.</summary>
    public void ConvertToGoldForced()
    {
        cash = m_coinsForKilling;
        m_gems = m_gemsForKilling;
        if (cash > 0) SetShinyMaterial(m_gems > 0);
        FloatingText.Bright(Localization.Get(Util.RandBool() ? "IG_TEXTPULSE_SK_TURNGOLD_1" : "IG_TEXTPULSE_SK_TURNGOLD_2"), position);
        ParticleManager.EmitBatchedParticle(ParticleManager.ID.goldShine, position);
        PlaySound(SoundPlayer.SoundEffect.sfx_gold_shine);
        // With no eater AwardPointsForKill returns at once, so the burst pays nothing. If it was
        // eaten before, OnBitten finds it dying and does nothing.
        Delay(2, () => OnBitten(null, KillStyle.instagibs, new KillAccumulator(position, Clock.Time, isBite: false)));
    }
}
