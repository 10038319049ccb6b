/*
 * Turns what the shark wears and carries into numbers and models for the run. PutOnAccessories
 * attaches the things and fills m_cachedAccessories; ApplyAccessoryGameplayEffectsVelk sums their
 * effects into GameLogic.m_accessoryEffects and works the sum into the player's own fields. The
 * properties at the top read that shared sum at each call. The order matters: PackItems needs the
 * models that Recognise finds, while PutOnJetPack and PrepareShieldAndTrails read results of the
 * summing.
 */
namespace Brinefang;

// What the shark wears and carries, and what that changes in the run.
public partial class Player
{
    const float LaserHatHunger = 10;   // percent
    const float WidestView = 1.55f;

    public float GravityScale => GameLogic.m_accessoryEffects.m_gravityScale * Factors.Gravity.Value * (m_weresharkController ? m_weresharkController.GravityScale : 1);
    public int ExtraLifes => GameLogic.m_accessoryEffects.m_freeContinues;
    public SceneObject? AccessoryTrail => GameLogic.m_accessoryEffects.m_TrailPrefab;
    public float GrowthMultiplier => GameLogic.m_accessoryEffects.m_growthMultiplier;
    public bool MineEater => GameLogic.m_accessoryEffects.m_mineEater;
    public bool hasSkateBoard => m_objSkateboard;
    public bool isSkateBoardInUse => m_objSkateboard && m_objSkateboard.m_skateboardActive;
    public bool hasVortex => m_vortex;
    public bool isVortexSuctionActive => m_vortex && m_vortex.suctionEnabled;
    /// <summary>
    /// A void mouth ability decides alone, whatever its Vortex holds. Without one, a worn vortex
    /// comes before the shark's own.
    /// </summary>
    public Vortex? vortex => m_ultimateAbility is VoidMouthAbility mouth ? mouth.Vortex : m_vortex ? m_vortex : m_sharkVortex;

    public bool HasFlakJacket() => !isTorpedoEater && m_itemFlakJacket is { m_quantity: > 0 };

    /// <summary>
    /// Equipable items keep a flag for each shark type, indexed by SharkType; the others use slot 0
    /// for all sharks.
    /// </summary>
    public bool HasCrabFork() => m_itemCrabFork is { } fork && fork.m_isEquipped[fork.m_shopItem.IsEquipable ? (int)SharkType : 0];

    /// <summary>It takes an explosion for the shark.</summary>
    public void UseFlakJacket()
    {
        // Nothing is spent while the shark is dead, invincible or in a gold rush, as no protection
        // is needed then.
        if (isDead || isInvincible || IsGoldRush || m_itemFlakJacket is not { m_quantity: > 0 } jacket) return;
        jacket.m_quantity--;
        Show(Localization.Format("INGAME_USED_FLAK_PROTECTION", jacket.m_quantity));
        VelkAnalytics.ReportConsumableUsed("FlakJacket");
        // Gives FlashFlakJacket one second of blinking.
        m_flakFlashingTimer = 1;
    }

    /// <summary>
    /// Null as long as there is no King, so callers use ?. and go without set powers and effects.
    /// </summary>
    static AccessoriesSetManager? Sets => King._Instance ? King._Instance._AccessoriesSetManager : null;

    void PutOnAccessories(SharkStats stats)
    {
        // The powers become children of the shark before GetAllInChildren runs, so that
        // accessories among them are collected with the rest.
        foreach (var power in Sets?.GetAttachablePowers() ?? []) power.Instantiate(Object);
        // Accessories are fitted to the evolved body only if it is shown; otherwise the places of
        // the basic shark are used.
        var shape = stats.GetStats(SharkType).ShowEvolved ? SharkType : SharkStats.GetBasicSharkFromEvolved(SharkType);
        var places = Get<AttachPointController>();
        if (places) places.AttachAccessories(shape);
        Object.GetAllInChildren(m_cachedAccessories);
        foreach (var accessory in m_cachedAccessories) Recognise(accessory);
        m_spikeMail = GetInChildren<SpikeMail>();
        m_donutFloat = GetInChildren<DonutFloat>();
        if (m_donutFloat) m_donutFloat.Init(SharkType);
        if (hasSkateBoard && places && places.m_attachPointHat) TurnCapBackwards(places.m_attachPointHat);
    }

    /// <summary>
    /// The object fields keep the last match if several accessories carry the same flag. The laser
    /// hat is gathered with |=, so a later accessory without one doesn't clear it.
    /// </summary>
    void Recognise(Accessory accessory)
    {
        if (accessory.m_isAntidoteSyringe) m_objSyringe = accessory.Object;
        if (accessory.m_isFlakJacket) m_objFlakJacket = accessory.Object;
        if (accessory.m_isVortex) m_vortex = accessory.Get<Vortex>();
        if (accessory.m_isSkateboard) m_objSkateboard = accessory.Get<SkateBoard>();
        m_hasLaserHat |= accessory.m_isLaserHat;
    }

    static void TurnCapBackwards(Transform hat)
    {
        if (hat.Object.Child("PF_BaseballCap") is { } cap) cap.Transform.Rotate(Vector3.UnitY, 90);
    }

    /// <summary>Events and novelty sharks do without protection.</summary>
    void PackItems()
    {
        // The crab fork is looked up regardless, since only the jacket and the antidote are
        // protection.
        var isFair = FlowManager.IsEventRun || SharkStats.IsNoveltyShark(SharkType);
        m_itemFlakJacket = isFair ? null : App.ms_InventoryManager.TheInventory.FindItemByName("Flak Jacket");
        m_itemAntidote = isFair ? null : App.ms_InventoryManager.TheInventory.FindItemByName("Antidote");
        m_itemCrabFork = App.ms_InventoryManager.TheInventory.FindItemByName("Crab Fork");
        if (m_objSyringe) m_objSyringe.SetActive(false);
        // Hidden only when there is no item at all; the syringe above starts hidden in every case.
        if (m_objFlakJacket && m_itemFlakJacket is null) m_objFlakJacket.SetActive(false);
    }

    /// <summary>Sharks that fly by themselves have one of their own.</summary>
    void PutOnJetPack()
    {
        // Reads the summed effects, so they must be up to date by now. Without m_fly the shark
        // uses a jet pack found among its children, if any.
        if (!GameLogic.m_accessoryEffects.m_fly)
        {
            m_jetPack = GetInChildren<JetPack>();
            return;
        }
        var pack = new SceneObject("FakeJetPack", Object);
        for (var source = 0; source < 2; source++) pack.Add<SoundSource>();
        m_jetPack = pack.Add<JetPack>();
        m_jetPack.AdvancedFlightMode = m_jetPack.IsHeroSkin = true;
        m_jetPack.UseJets = false;
        m_boostingJetPackConsumptionModifier = 0.5f;
    }

    public void ApplyAccessoryGameplayEffects()
    {
        // The camera effects are refreshed first, so that the sum doesn't take in old ones.
        var heads = RixSharkCameraManager.Instance;
        heads.RefreshCameraGamePlayEffects();
        ApplyAccessoryGameplayEffectsVelk(heads.cameraGamePlayEffects);
    }

    /// <summary>Sums what everything worn changes, and takes it over for this run.</summary>
    public void ApplyAccessoryGameplayEffectsVelk(Accessory.GameplayEffects rixCameraFx)
    {
        var effects = GameLogic.m_accessoryEffects;
        effects.Reset();
        if (GameProgress.BizLogic.IsAdsFree) effects.m_freeContinues += 2;
        rixCameraFx.AddTo(effects);
        foreach (var accessory in m_cachedAccessories) accessory.m_gameplayEffects.AddTo(effects);
        foreach (var baby in GameLogic.ms_babySharks ?? [])
            if (baby.Get<Accessory>() is { } worn) worn.m_gameplayEffects.AddTo(effects);
            else VelkLogger.LogError($"BabyShark does not have an Accessory: {baby.Name}");
        if (m_hasLaserHat) effects.m_healthDrain += LaserHatHunger;
        // The var pattern also matches null, so the test after it is what keeps out a missing
        // prefab.
        if (App.ms_InventoryManager.IsEnabled("Telescope") && King._Instance._ShopManager.GetAccessoryPrefab(King._Instance._ShopManager.GetItemFromName("Telescope")) is var telescope && telescope)
            telescope.m_gameplayEffects.AddTo(effects);
        Sets?.GetGameplayEffects().AddTo(effects);
        // Has to follow the last AddTo: the lines above add amounts up, while those below multiply
        // and divide by the results.
        effects.TurnIntoFactors();

        m_healthDrainPerSecond *= effects.m_healthDrain;
        GoldRushDuration += effects.m_goldRushDuration;
        // A bonus of 1.25 gives 0.8. A value under 1 also earns the boost trail in
        // PrepareShieldAndTrails.
        m_boostDrainFillRateMultiplier = 1 / effects.m_boostBonus;
        m_boostFillPerSecond *= effects.m_boostRechargeSpeed;
        m_speedModifier *= effects.m_speedBonus;
        m_boostingSpeedModifier *= effects.m_boostSpeedBonus;
        m_boostingJetPackUnderWaterSpeedModifier *= effects.m_boostSpeedBonus;
        // A zoom of 1.2 with a multiplier of 1.5 would be 1.8 and is held at 1.55.
        m_cameraZoom = MathF.Min(m_cameraZoom * effects.m_cameraZoomOutMultiplier, WidestView);
        VelkAnalytics.NoteStart(healthPowerMax, m_healthDrainPerSecond, m_speedModifier * baseSpeed,
            m_boostDrainFillRateMultiplier, GoldRushDuration, m_goldRushPointsMultiplier);
        if (App.ms_spawnerManager) ChangeSpawners(App.ms_spawnerManager, effects);
    }

    static void ChangeSpawners(SpawnerManager spawners, Accessory.GameplayEffects effects)
    {
        foreach (var spawner in spawners.allSpawners)
        {
            // The types and amounts are parallel lists, so the index found in one is used in the
            // other; -1 means that this type is unchanged.
            var place = effects.m_spawnChanceModifierTypes.IndexOf(spawner.spawnType);
            if (place >= 0) AddChance(spawner, effects.m_spawnChanceModifierAmounts[place]);
            var kind = spawner.TypeAttributes;
            if (kind && spawner.m_baseRespawnTime > 0 && kind.OwnsToSpecie(TypeAttributes.Species.fish))
                spawner.m_baseRespawnTime *= 1 - effects.m_spawnerResetCoolDownModifier / 100;
        }
        // These chances must be raised before PerformLateRandomChecks, or the checks would use the
        // old ones.
        foreach (var spawner in spawners.lateRandomCheckSpawners) AddChance(spawner, effects.m_gemFishFrequency);
        spawners.PerformLateRandomChecks();
    }

    /// <summary>
    /// Adds points rather than scaling: 20 and 15 make 35, while 90 and 20 stop at 100.
    /// </summary>
    static void AddChance(Spawner spawner, float percentagePoints) =>
        spawner.m_randomSpawnPercent = Math.Clamp(spawner.m_randomSpawnPercent + percentagePoints, 0, 100);

    void PrepareShieldAndTrails()
    {
        if (FireImmunity || ExplosionImmunity || ProjectileImmunity || RoboMineImmunity) MakeShield();
        if (AccessoryTrail is var worn && worn) MakeTrail(worn, m_tailPoint);
        // Only a shark whose boost drains slower than normal gets the trail.
        if (m_boostDrainFillRateMultiplier >= 1) return;
        boostTrailRenderer = MakeTrail(Content.Load<SceneObject>("GamePrefabs/Effects/BoostTrail"), m_shakePointParentName);
        if (boostTrailRenderer) boostTrailRenderer.Time = 0;
    }

    /// <summary>
    /// Returns null for a missing template, and also when the new object has no TrailRenderer. The
    /// width is multiplied by the shark's scale so that the trail fits its size.
    /// </summary>
    TrailRenderer? MakeTrail(SceneObject? template, string place)
    {
        if (!template) return null;
        var trail = template.Instantiate(Object);
        FixChild(trail.Transform, place);
        trail.Transform.LocalPosition = Vector3.Zero;
        var renderer = trail.Get<TrailRenderer>();
        if (renderer) renderer.StartWidth *= Transform.LocalScale.X;
        return renderer;
    }

    /// <summary>After a use the jacket blinks, and stays if there is another one.</summary>
    void FlashFlakJacket()
    {
        if (m_flakFlashingTimer <= 0 || !m_objFlakJacket) return;
        m_flakFlashPhase += Clock.Delta * FlashRate;
        if (m_flakFlashPhase > 1) m_flakFlashPhase = 0;
        var isOver = Util.SubClamp(ref m_flakFlashingTimer, Clock.Delta, 0);
        // While time is left the phase decides, as in Flash; the last step settles it by whether a
        // jacket remains.
        m_objFlakJacket.SetActive(isOver ? m_itemFlakJacket is { m_quantity: > 0 } : m_flakFlashPhase > 0.5f);
    }
}
