/*
 * Collects the shark's components when it is made, then equips and fills it when play begins.
 * OnCreate has to run first, because FindParts, called from OnStart, uses the body cached there.
 * OnStart then goes from species to parts, accessories, catalogue values, jet pack and emitters,
 * and several of these steps read what an earlier one stored. Looping effects are attached once
 * and left paused, so that later code need only switch them on and off.
 */
namespace Brinefang;

// What happens once: when the shark is made, and when play begins.
public partial class Player
{
    protected override void OnCreate()
    {
        cachedRigidbody = GetInParents<Body>(inactiveToo: true)!;
        CachedCollider = GetInChildren<Collider>(inactiveToo: true)!;
        m_snakeMovement = GetInChildren<EelPartFollow>(inactiveToo: true);
        m_mindControl = GetInChildren<MindControl>(inactiveToo: true);
        m_changeAbility = GetInChildren<ChangeAbility>(inactiveToo: true);
        m_cloakingAbility = GetInChildren<CloakingAbility>(inactiveToo: true);
        m_weresharkController = GetInChildren<WeresharkController>(inactiveToo: true);
        m_raysOfExtintion = GetInChildren<RaysOfExtintion>(inactiveToo: true);
        m_LevelUpParticles = Util.FindSubObject<ParticleSystem>(Object, "shark-levelup");
        if (m_LevelUpParticles) m_LevelUpParticles.Stop();
        m_firstBoostMessage = Localization.Get("INGAME_FIRST_BOOST");
        // A force already on the object is kept as it is; one added here starts disabled, so it
        // pushes nothing until something enables it.
        if (Get<ConstantForce>() is not { } force)
        {
            force = Add<ConstantForce>();
            force.Enabled = false;
        }
        ConstantForce = force;
        // Two instances of the same component keep burns and shocks in separate stacks, each with
        // its own damage per second.
        m_igniteStackingDamage = Add<TimedStackingDamage>();
        ShockStackingDamage = Add<TimedStackingDamage>();
    }

    protected override void OnStart()
    {
        var stats = App.ms_sharkStats;
        // Comes before the accessory check and TakeCatalogueValues, which both look the shark up
        // by this type.
        SharkType = stats.currentShark;
        VelkAnalytics.m_KilledBy = "";
        IsMegaShark = stats.IsMegaShark();
        FindParts();
        if (SharkStats.GetBasicIndex(SharkType) >= 0) PutOnAccessories(stats);
        PackItems();

        m_beachedDrops = Attach(ParticleManager.ID.beachedDrops, Transform);
        m_goldRushEmitter = Attach(ParticleManager.ID.goldStars, Transform);
        if (m_goldRushEmitter) m_goldRushEmitter.Transform.Forward = -Transform.Right;
        TakeCatalogueValues(stats);
        // The random share spreads the first chance: at game time 0 it falls somewhere between 0
        // and one full spacing.
        m_megaBreachNextAllowedTime = GameLogic.GameTime + Rng.Range(0f, MegaBreachSpacing);

        ApplyAccessoryGameplayEffects();
        PutOnJetPack();
        if (IsRobo) PrepareRoboShark();
        // Comes after PutOnJetPack, because the choice of bubbles depends on m_jetPack.
        m_boostEmitter = AttachBoostBubbles();
        PrepareShieldAndTrails();
        if (m_specialAbility == SpecialAbility.alienMouth) PrepareAlienMouth();
        foreach (var model in m_modelRenderers) model.Material.Values.Set("_TintIntensity", 0);
        hasBabySealPet = App.ms_InventoryManager.m_inGameBabySharksRefs.Exists(static baby => baby.Name.Contains("BabySeal"));
        if (UIHudManager.Instance) UIHudManager.Instance.HideAbilityButton(false);
    }

    void FindParts()
    {
        if (!animControl) animControl = GetInParents<AnimControl>()!;
        MovementControl = GetInParents<PlayerMovementControl>()!;
        eater = Get<Eater>()!;
        // The list is copied at this moment, so models attached later are not in it and miss the
        // tint reset at the end of OnStart.
        m_modelRenderers = [.. GetAllInChildren<Model>()];
        var voices = GetAll<SoundSource>();
        // The object needs at least two sound sources, mouth first and danger second; with fewer,
        // the indexing throws.
        audioSourceMouth = voices[0];
        audioSourceDanger = voices[1];

        mouthPoint = Util.FindSubObjectTransform(Object, "MouthPoint");
        var shakePoint = Util.FindSubObjectTransform(Object, "ShakePoint");
        if (shakePoint) FixChild(shakePoint, m_shakePointParentName);
        eater.Init(mouthPoint, Util.FindSubObjectTransform(Object, "SwallowPoint"), shakePoint, true, true, null, null);

        m_sharkVortex = IsDino ? Get<Vortex>() : null;
        m_groundSensor = Util.FindSubObjectTransform(Object, "GroundSensor1");
        if (Util.FindSubObjectTransform(Object, "CenterOfMass") is { } centre) cachedRigidbody.CentreOfMass = centre.LocalPosition;
        m_pressure = Get<PressureHealthDrainer>();
        m_headShield = Get<HeadShield>();
        m_inferno = Get<Inferno>();
    }

    void TakeCatalogueValues(SharkStats stats)
    {
        // Has to precede the filling of healthPower below, which copies the healthPowerMax set in
        // here.
        TakeSizeAndStrength(stats);
        boostPower = m_boostPowerMax;
        healthPower = healthPowerMax;
        m_healthDrainPerSecond = stats.Current.sharkHealthDrainRate;
        m_healthDrainPerSecondGhoulRush = stats.Current.sharkHealthDrainRateGhoulRush;
        m_sharkDamage = stats.Current.sharkDamage;

        var shark = stats.GetStats(SharkType);
        // Both get the same value. The growthFactor setter compares it with the initial 0, so a
        // saved growth of 0.4 already raises m_growthChanged.
        growthFactor = GameLogic.m_sessionStartGrowth = shark.progress.growth;
        m_goldRushPointsBarrier = shark.goldRushPointsBarrier;
        GoldRushDuration = shark.goldRushDuration;
        m_goldRushPointsMultiplier = shark.goldRushPointsMultiplier;
        m_goldRushSpeedMultiplier = shark.goldRushSpeedMultiplier;
    }

    /// <summary>What changes while a novelty shark grows.</summary>
    void TakeSizeAndStrength(SharkStats stats)
    {
        m_boostDrainPerSecond = CalculateBoostDrainPerSecond();
        // Changes the maximum but not healthPower, so calling this method again during growth does
        // not heal the shark.
        healthPowerMax = stats.Current.sharkHealth;
        baseSpeed = stats.Current.sharkSpeed;
        bitePower = stats.Current.sharkBitePower;
        // With the default fraction of 0.4, a shark of size 5 bites within a radius of 2.
        biteRadius = m_biteRadiusFraction * stats.Current.sharkSize;
    }

    static Emitter? Attach(ParticleManager.ID effect, Transform to)
    {
        // The endless duration keeps the emitter attached for reuse; callers must still expect
        // null.
        var emitter = ParticleManager.SpawnAttached(effect, to, float.PositiveInfinity);
        if (emitter) emitter.Pause();
        return emitter;
    }

    Emitter? AttachBoostBubbles()
    {
        // Tested first, so a robo shark gets its own bubbles even with a jet pack on; its model
        // must have a BubblePoint.
        if (IsRobo) return Attach(ParticleManager.ID.bubbleSphereBoostMassive, Util.FindSubObjectTransform(Object, "BubblePoint")!);
        return m_jetPack && Util.FindSubObjectTransform(m_jetPack, "BubblePoint") is { } jets
            ? Attach(ParticleManager.ID.bubbleSphereBoostBig, jets)
            : Attach(ParticleManager.ID.bubbleSphereBoost, Transform);
    }
}
