/*
 * Gathers what the shark wears and turns it into changes of the run. PutOn attaches the
 * accessories and keeps them in m_cachedAccessories; ApplyAccessoryGameplayEffects has to come
 * after it, since it sums over that list. The sum lives in the shared
 * GameLogic.m_accessoryEffects, which ExtraLifes, MineEater and other classes read, and goes on
 * from there to the shark's parts and the spawners. Several effects are multiplied into or added
 * to values already there, so Hunger and GoldRush must have taken theirs from the catalogue
 * before.
 */
namespace Brinefang;

/// <summary>What the shark wears, and what that changes in the run.</summary>
public sealed class Gear(Player shark)
{
    /// <summary>
    /// In the unit of the summed effects, because it is added before TurnIntoFactors.
    /// </summary>
    const float LaserHatHunger = 10;   // percent
    const float WidestView = 1.55f;

    readonly List<Accessory> m_cachedAccessories = [];
    bool m_hasLaserHat;

    public SkateBoard? SkateBoard { get; private set; }
    public DonutFloat? m_donutFloat { get; private set; }
    public CloakingDevice? CloakingDev { get; set; }

    /// <summary>The worn one.</summary>
    public Vortex? Vortex { get; private set; }
    public bool hasBabySealPet { get; private set; }

    public int ExtraLifes => GameLogic.m_accessoryEffects.m_freeContinues;
    public bool MineEater => GameLogic.m_accessoryEffects.m_mineEater;
    public bool IsCloaking => CloakingDev && CloakingDev.IsCloaking();
    public bool hasSkateBoard => SkateBoard;
    public bool isSkateBoardInUse => SkateBoard && SkateBoard.m_skateboardActive;
    public bool hasVortex => Vortex;
    public bool isVortexSuctionActive => Vortex && Vortex.suctionEnabled;

    /// <summary>The one that pulls things in: that of its power, the worn one, or one that it has by nature.</summary>
    public Vortex? vortex => shark.Powers.m_ultimateAbility is VoidMouthAbility mouth ? mouth.Vortex : Vortex ? Vortex : shark.Get<Vortex>();

    internal static bool PlaysFootball => App.ms_InventoryManager.IsEquipped("Baby Ball");
    static AccessoriesSetManager? Sets => King._Instance ? King._Instance._AccessoriesSetManager : null;

    internal void PutOn(SharkStats stats)
    {
        hasBabySealPet = App.ms_InventoryManager.m_inGameBabySharksRefs.Exists(static baby => baby.Name.Contains("BabySeal"));
        // A shark without a basic index gets no accessories here and the list stays empty; the pet
        // above is looked up for it all the same.
        if (SharkStats.GetBasicIndex(shark.SharkType) < 0) return;
        foreach (var power in Sets?.GetAttachablePowers() ?? []) power.Instantiate(shark.Object);
        // The evolved shape counts only when its record has ShowEvolved; otherwise the accessories
        // go on as they do for the basic shark.
        var shape = stats.GetStats(shark.SharkType).ShowEvolved ? shark.SharkType : SharkStats.GetBasicSharkFromEvolved(shark.SharkType);
        var places = shark.Get<AttachPointController>();
        if (places) places.AttachAccessories(shape);
        // The search comes after the attaching, as it would miss what is put on later.
        shark.Object.GetAllInChildren(m_cachedAccessories);
        foreach (var accessory in m_cachedAccessories) Recognise(accessory);
        m_donutFloat = shark.GetInChildren<DonutFloat>();
        if (m_donutFloat) m_donutFloat.Init(shark.SharkType);
        // Waits for the loop above, which is what finds the skateboard.
        if (hasSkateBoard && places && places.m_attachPointHat) TurnCapBackwards(places.m_attachPointHat);
    }

    void Recognise(Accessory accessory)
    {
        shark.Supplies.Recognise(accessory);
        // Of several vortices or skateboards the last one found is kept, while the flag of the hat
        // stays once it is set.
        if (accessory.m_isVortex) Vortex = accessory.Get<Vortex>();
        if (accessory.m_isSkateboard) SkateBoard = accessory.Get<SkateBoard>();
        m_hasLaserHat |= accessory.m_isLaserHat;
    }

    static void TurnCapBackwards(Transform hat)
    {
        if (hat.Object.Child("PF_BaseballCap") is { } cap) cap.Transform.Rotate(Vector3.UnitY, 90);
    }

    internal void Tint(Color colour, float strength)
    {
        foreach (var accessory in m_cachedAccessories)
            if (accessory.m_canTint) accessory.SetTint(colour, strength);
    }

    public void ApplyAccessoryGameplayEffects()
    {
        var heads = RixSharkCameraManager.Instance;
        heads.RefreshCameraGamePlayEffects();
        ApplyAccessoryGameplayEffectsVelk(heads.cameraGamePlayEffects);
    }

    /// <summary>Sums what everything worn changes, and takes it over for this run.</summary>
    public void ApplyAccessoryGameplayEffectsVelk(Accessory.GameplayEffects rixCameraFx)
    {
        var effects = GameLogic.m_accessoryEffects;
        // AddTo piles up on what is there, and the last call left factors behind instead of sums,
        // so the shared object is emptied first.
        effects.Reset();
        if (GameProgress.BizLogic.IsAdsFree) effects.m_freeContinues += 2;
        rixCameraFx.AddTo(effects);
        foreach (var accessory in m_cachedAccessories) accessory.m_gameplayEffects.AddTo(effects);
        foreach (var baby in GameLogic.ms_babySharks ?? [])
            if (baby.Get<Accessory>() is { } worn) worn.m_gameplayEffects.AddTo(effects);
            else VelkLogger.LogError($"BabyShark does not have an Accessory: {baby.Name}");
        if (m_hasLaserHat) effects.m_healthDrain += LaserHatHunger;
        // The effects come from the shop's prefab, not from an object on the shark.
        if (App.ms_InventoryManager.IsEnabled("Telescope") && King._Instance._ShopManager is var shop &&
            shop.GetAccessoryPrefab(shop.GetItemFromName("Telescope")) is var telescope && telescope)
            telescope.m_gameplayEffects.AddTo(effects);
        Sets?.GetGameplayEffects().AddTo(effects);
        // Closes the sum: anything added later would land on a finished factor, and TakeOver
        // multiplies and divides by the results.
        effects.TurnIntoFactors();
        TakeOver(effects);
        if (App.ms_spawnerManager) ChangeSpawners(App.ms_spawnerManager, effects);
    }

    void TakeOver(Accessory.GameplayEffects effects)
    {
        var (boost, steering) = (shark.Boost, shark.Steering);
        shark.Hunger.healthDrainPerSecond *= effects.m_healthDrain;
        shark.GoldRush.GoldRushDuration += effects.m_goldRushDuration;
        // The reciprocal, since a bigger bonus has to drain less: 1.25 gives 0.8.
        boost.m_boostDrainFillRateMultiplier = 1 / effects.m_boostBonus;
        boost.m_boostFillPerSecond *= effects.m_boostRechargeSpeed;
        steering.m_speedModifier *= effects.m_speedBonus;
        boost.m_boostingSpeedModifier *= effects.m_boostSpeedBonus;
        shark.Jets.m_boostingJetPackUnderWaterSpeedModifier *= effects.m_boostSpeedBonus;
        // A zoom of 1.3 with a multiplier of 1.25 would be 1.625 and is held at 1.55.
        shark.m_cameraZoom = MathF.Min(shark.m_cameraZoom * effects.m_cameraZoomOutMultiplier, WidestView);
    }

    static void ChangeSpawners(SpawnerManager spawners, Accessory.GameplayEffects effects)
    {
        foreach (var spawner in spawners.allSpawners)
        {
            // The lists of types and amounts run in parallel, so the place in one serves for the
            // other; -1 leaves the chance alone.
            var place = effects.m_spawnChanceModifierTypes.IndexOf(spawner.spawnType);
            if (place >= 0) spawner.AddChance(effects.m_spawnChanceModifierAmounts[place]);
            var kind = spawner.TypeAttributes;
            // The modifier is still a percentage here: 25 turns a respawn time of 8 into 6.
            if (kind && spawner.m_baseRespawnTime > 0 && kind.OwnsToSpecie(TypeAttributes.Species.fish))
                spawner.m_baseRespawnTime *= 1 - effects.m_spawnerResetCoolDownModifier / 100;
        }
        // These chances have to be raised before the checks below are made.
        foreach (var spawner in spawners.lateRandomCheckSpawners) spawner.AddChance(effects.m_gemFishFrequency);
        spawners.PerformLateRandomChecks();
    }
}
