/*
 * Carries the settings of an eatable thing, its start, frame and end, and the one path by which it
 * dies. OnBitten marks it as dying, notes the cause and lets its size or behaviour refuse; then
 * Reward pays, Death begins the dying and the listeners are told. KillForPlayer takes the same
 * path for kills without a bite. OnCreate applies the content changes first, since OnStart draws
 * the rewards from the fields. isDying guards it all: a kill that leads back into OnBitten finds
 * it set and pays nothing twice.
 */
namespace Brinefang;

/// <summary>
/// What makes a thing eatable or destroyable: who may eat it, and what becomes of it. Every kill of the game goes through
/// <see cref="OnBitten"/>. Its parts hold the rest.
/// </summary>
public partial class Edible : EdibleBase
{
    public int m_pointsForKilling;
    public int m_healthForKilling;
    public int m_boostForKilling;
    public int m_coinsForKilling;
    public float m_chanceOfCoinsFactor;   // 0 to 1
    public int m_gemsForKilling;
    public float m_chanceOfGemsFactor;    // 0 to 1
    public float m_growthForKilling;
    public int m_ggjGarbageAmount;

    public int m_playerShakesMinPower = 4;
    public int m_playerShakesMaxPower = 1;
    public float m_playerShakeSpeedModifier = 0.5f;

    public bool m_canBeSwallowed = true;
    public RotateToMouthType m_rotateToAttackerMouth;
    public SceneObject? m_corpsePrefab;
    public bool m_forceShowCorpse;
    public bool m_useSwallowShader;
    public bool m_fadeOut;
    public GibSpawnType m_gibSpawn;
    public bool m_noBloodOrGibs;
    public bool m_dontAttachToEater;

    /// <summary>
    /// The lowest Tier that may eat it. Tiers are compared with &lt; and &gt;=, so the order of
    /// SharkType matters.
    /// </summary>
    public SharkType m_minSharkType = SharkType.reef;
    /// <summary>
    /// Here and below, none switches the reaction off instead of being a limit that every shark
    /// passes.
    /// </summary>
    public SharkType m_minBabySharkKill = SharkType.none;
    public SharkType m_minBabySharkStun = SharkType.none;
    public bool m_useMinSharkType = true;
    /// <summary>
    /// Looked at once, in OnStart: a shark that is too small then finds the thing switched off.
    /// </summary>
    public bool m_playerIgnoresIfCantEat;

    public bool m_allowLaserStun = true;
    public bool m_allowFreeze = true;
    public bool m_allowMedusaStunned = true;
    public bool m_allowVortexStun = true;
    /// <summary>
    /// Also lets poison work. When false, OnIgniteAll bursts the thing at once instead of burning
    /// it.
    /// </summary>
    public bool m_allowIgnite = true;
    public bool m_brightLaserTint;
    public bool m_bigLaserStunParticle = true;
    public float m_hitStunColdDown = 2;   // seconds
    public float m_poisonedMaxTime = 2;   // seconds

    public bool m_alwaysMegaBreach;
    public bool m_activatesAlienMouth = true;
    public bool m_projectileHitImmunity;
    public AreaTransitionManager.Area m_areaTransitionDestination;
    public float m_areaTransitionTimeBonus;   // seconds
    public bool m_canSwitchToShinyMaterial = true;
    public bool m_spinYEdge;
    public ImpaleBehaviour m_theImpaleBehaviour;
    public TypeAttributes.Species[] largeEnemiesList =
    [
        TypeAttributes.Species.fish, TypeAttributes.Species.shark, TypeAttributes.Species.human,
        TypeAttributes.Species.sharkInvader, TypeAttributes.Species.crab,
    ];
    public TypeAttributes.TypeID m_typeID;

    /// <summary>What its kill is worth, what has come over it, what it looks like, how it dies.</summary>
    public EdibleReward Reward { get; }
    public EdibleStatus Status { get; }
    public EdibleLook Look { get; }
    public EdibleDeath Death { get; }
    public Poison Poison { get; }

    /// <summary>
    /// Field initialisers have run by now, so the parts get an object with its default settings. Ai
    /// and Link stay null until OnStart.
    /// </summary>
    public Edible()
    {
        (Reward, Status, Look) = (new EdibleReward(this), new EdibleStatus(this), new EdibleLook(this));
        (Death, Poison) = (new EdibleDeath(this), new Poison(this));
    }

    /// <summary>Its behaviour, and its link to its spawner.</summary>
    internal AI? Ai { get; private set; }
    /// <summary>
    /// Null for a thing that no spawner made; it then keeps its own rewards.
    /// </summary>
    internal SpawnedObject? Link { get; private set; }
    /// <summary>
    /// Stays false for a thing that OnStart switches off.
    /// </summary>
    internal bool IsInitialized { get; private set; }

    /// <summary>What it is. An error line names a thing that doesn't say so.</summary>
    public TypeAttributes.TypeID TypeID
    {
        get
        {
            // Found once and kept. Without TypeAttributes it stays unassigned, so the next read
            // tries, and logs, again.
            if (m_typeID != TypeAttributes.TypeID.unassigned) return m_typeID;
            if (TypeAttributes is { } attributes) m_typeID = attributes.ID;
            else VelkLogger.LogError($"TypeID is unassigned! {Object.Path}");
            return m_typeID;
        }
        set => m_typeID = value;
    }

    /// <summary>
    /// Looked up on first use, and again while there is none, so it can be read before OnStart.
    /// </summary>
    [Living]
    public TypeAttributes? TypeAttributes => field ? field : field = Get<TypeAttributes>();
    public ObjectStrings? ObjectStrings { get; private set; }
    public AIGenericFish? AIGenericFish { get; set; }

    /// <summary>The baby shark that hunts it.</summary>
    public BabyShark? Predator { get; set; }
    /// <summary>
    /// Eaten unless someone sets it. Whoever kills in another way sets it before calling OnBitten,
    /// because the size check and the payout read it.
    /// </summary>
    public DeathCause CauseOfDeath { get; set; }
    public ImpaleBehaviour TheImpaleBehaviour => m_theImpaleBehaviour;
    public bool useMinSharkType { get => m_useMinSharkType; set => m_useMinSharkType = value; }

    /// <summary>Called with the object after each kill.</summary>
    public event Action<SceneObject>? OnEdibleKilled;

    internal static SharkType Tier => App.ms_sharkStats ? App.ms_sharkStats.Current.currentGameplaySharkType : SharkType.reef;
    internal static LiveEventSession? LiveEvent => App.ms_gameLogic ? App.ms_gameLogic.m_liveEventSession : null;
    /// <summary>
    /// Also true when there is no flow manager at all.
    /// </summary>
    internal static bool InGame => King._FlowManager is null or { State: FlowManager.EState.InGame };
    internal static bool IsPlayersGoldRush => GameLogic.ms_player is var player && player && player.GoldRush.IsGoldRush;
    internal static Eater? PlayersMouth => GameLogic.ms_player is var player && player ? player.eater : null;

    /// <summary>
    /// Must come before OnStart, where the draw copies the amounts.
    /// </summary>
    protected override void OnCreate() => EdibleContent.ApplyContentChangesInEnemy(this);

    protected override void OnStart()
    {
        var eatenByRobo = IsEatenByRobo();
        // Lifts the size limit for bites. The check further down compares the tiers itself and so
        // asks eatenByRobo again.
        if (eatenByRobo) m_useMinSharkType = false;

        Ai = Get<AI>();
        AIGenericFish = Ai as AIGenericFish;
        Link = Get<SpawnedObject>();
        ObjectStrings = Get<ObjectStrings>();
        hold.downThroat = m_canBeSwallowed;
        hold.canFade = m_fadeOut;
        // Comes after Link is found, because the spawner may override the amounts that are drawn.
        Reward.Draw(Link ? Link.spawner : null);

        if (m_playerIgnoresIfCantEat && Tier < m_minSharkType && !eatenByRobo)
        {
            Enabled = false;   // sharks bite only what is switched on
            return;
        }
        LiveEvent?.ResetEnemeyMinTimeEnvet(TypeID);
        IsInitialized = true;
    }

    /// <summary>The robo shark eats some hard things whatever its size.</summary>
    bool IsEatenByRobo() => App.ms_sharkStats && App.ms_sharkStats.currentShark == SharkType.robo &&
        TypeID is TypeAttributes.TypeID.fishingBoat or TypeAttributes.TypeID.jellyfish2 or TypeAttributes.TypeID.jellyfish3
            or TypeAttributes.TypeID.mine or TypeAttributes.TypeID.space_mine or TypeAttributes.TypeID.sharkFinningBoat;

    protected override void OnUpdate()
    {
        if (App.paused) return;
        // Stops at death, so a rush that begins or ends now no longer changes its coins or look.
        if (!isDying) Reward.FollowGoldRush();
        Status.Tick();
        LiveEvent?.AddEnemyTimeMin(Clock.Delta, TypeID);
        Poison.Tick();
        // Comes last, so the base already sees isDying when an effect has killed it in this frame.
        base.OnUpdate();
    }

    protected override void OnDestroy()
    {
        LiveEvent?.ResetEnemeyMinTimeEnvet(TypeID);
        // Done before the return below, so the particles stop even when the scene unloads.
        if (Get<AttachedParticleEmitter>() is { } emitter) ParticleManager.StopBatchedParticle(emitter.m_particlesToEmit);
        // Being cleared away with a scene, or outside a run, is no kill, so nothing is paid or
        // reported.
        if (Scenes.Unloading || !InGame) return;

        // Still burning and not dying means that it goes before its fire could kill it, so no bite
        // has paid for it yet.
        var burning = Ai && Ai.state == AI.State.ignited && !isDying;
        if (burning) Status.PayForBurntOne();
        if ((burning || isDying) && Ai && Ai.state is AI.State.stunned or AI.State.frozen or AI.State.ignited)
            MissionEventManager.FireKillByStoleSkillEvent();
    }

    // Its kill

    public virtual bool CanBeBitten() =>
        !isDying && CauseOfDeath != DeathCause.Skewered && m_theImpaleBehaviour != ImpaleBehaviour.firedImpaleOnly &&
        (!Ai || Ai.CanBeBitten());

    public BabySharkReaction GetBabySharkReaction()
    {
        // Eating is asked before stunning, so a shark that reaches both limits eats.
        if (m_minBabySharkKill != SharkType.none && Tier >= m_minBabySharkKill) return BabySharkReaction.eat;
        if (m_minBabySharkStun != SharkType.none && Tier >= m_minBabySharkStun) return BabySharkReaction.stun;
        return BabySharkReaction.none;
    }

    /// <summary>
    /// The entry of every kill. True when it is dead now or was already; false when the bite was refused and it lives on.
    /// Only eaters on the player's side are paid.
    /// </summary>
    public virtual bool OnBitten(Eater? eater, KillStyle killStyle, KillAccumulator killAccumulator)
    {
        if (isDying) return true;
        // Set before anything else runs. Both refusals below have to take it back, or the survivor
        // would count as dead for good.
        isDying = true;
        NoteCause(eater);
        // About one such bite in twenty shows the text.
        if (Status.m_isVoidMouth && Rng.Value < 0.05f) FloatingText.Quip(Localization.Get("IG_TEXTPULSE_ABYSSHARK_VOIDMOUTH"), position);

        if (IsTooBigFor(eater, killStyle))
        {
            isDying = false;
            // The check is only true for a living eater on the player's side, so eater can't be
            // null here. The flag is false when the tusk is able to impale it.
            if (Ai) Ai.OnFailedBite(eater, eater!.isPlayer && !PlayersTuskImpalesIt);
            return false;
        }
        // Only the player's side can be withstood; bites of other eaters go through.
        if (eater && eater.isPlayer && Ai && Ai.WithstandsBite())
        {
            (isDying, CauseOfDeath) = (false, DeathCause.Eaten);
            return false;
        }
        // Paid before the dying begins, so multiplier and coins go by the state and place of the
        // bite.
        Reward.AwardPointsForKill(eater, killAccumulator);
        Death.Begin(eater, killStyle, killAccumulator);
        if (eater && eater.isPlayer) GameLogic.ms_player.Bite.NoteKill(this, eater);
        // Listeners get the object before Remove, when it is already dying and paid.
        OnEdibleKilled?.Invoke(Object);
        GameTriggersManager.BroadCast("KilledEnemy", TypeID.ToString());
        // A normal kill stays to be carried to the mouth and swallowed; the other two styles are
        // gone at once.
        if (killStyle != KillStyle.normal) Remove();
        return true;
    }

    /// <summary>Kills it in the player's name, without a bite. Points and texts only show when there is a place for them.</summary>
    public bool KillForPlayer(KillStyle killStyle, Vector3? showAt = null)
    {
        var kills = new KillAccumulator(showAt ?? position, Clock.Time, isBite: false);
        // Without a player there is no mouth, and OnBitten then takes it as a kill by nobody: no
        // size check and no pay.
        var killed = OnBitten(PlayersMouth, killStyle, kills);
        if (showAt is not null) kills.ProcessKills(showObjectStrings: true);
        return killed;
    }

    void NoteCause(Eater? eater)
    {
        if (Status.IsVortexStunned() && Status.m_isVoidMouth) CauseOfDeath = DeathCause.VoidMouth;
        // Holds for the player's own mouth only, not for a baby's. Causes other than the two below
        // are left as the caller set them.
        if (!eater || eater != PlayersMouth) return;
        if (GameLogic.ms_player.Bite.Cause.Value is DeathCause.Drilled or DeathCause.HornBlade) CauseOfDeath = GameLogic.ms_player.Bite.Cause.Value;
    }

    /// <summary>
    /// Kills without an eater, by eaters of the sea or with instagibs are never too big. For the
    /// player a gold rush lifts the limit, as do two causes of death and CanEatThis.
    /// </summary>
    bool IsTooBigFor(Eater? eater, KillStyle killStyle) =>
        eater && eater.isPlayer && m_useMinSharkType && Tier < m_minSharkType && killStyle != KillStyle.instagibs &&
        CauseOfDeath is not (DeathCause.BehemothPortal or DeathCause.Lightning) &&
        !IsPlayersGoldRush && !eater.CanEatThis(TypeID);

    /// <summary>
    /// False for any other ability, and when the tusk is gone.
    /// </summary>
    bool PlayersTuskImpalesIt =>
        GameLogic.ms_player.Powers.Ability is NarwhalAbility narwhal && narwhal.m_tuskPrefab is var tusk && tusk && tusk.CanImpale(this);

    protected override void UpdateDying()
    {
        // The attacker can vanish while it swallows, so it is checked each frame.
        if (isBeingSwallowed && m_useSwallowShader && hold.attacker) Look.UpdateSwallowShader(hold.attacker);
        base.UpdateDying();
        if (isBeingSwallowed && m_corpsePrefab) Death.SwitchToCorpse();
    }

    protected override void OnReachedMouth()
    {
        // Needs the attacker to be there still. Hanging on its shakePoint, the prey moves with the
        // mouth.
        if (!m_dontAttachToEater && hold.attacker!.shakePoint is var shakePoint && shakePoint) Object.SetParent(shakePoint.Object);
        if (m_useSwallowShader) Look.UpdateSwallowShader(hold.attacker!);
        SpawnGibs();
    }

    // What some kinds do in their own way

    public virtual int GetPointsForKillingInCurrentState() => m_pointsForKilling * Reward.GetStatePointsMultiplier();

    /// <summary>It is made of pieces that anyone may see.</summary>
    internal virtual bool AlwaysBursts => false;

    public virtual void SpawnGibs() => Death.SpawnGibs();

    /// <summary>The ice that it is in now; null when there is none to be had.</summary>
    internal virtual IceCube? PutIntoIce() => IceCube.Around(Object);

    /// <summary>Of deadly ice, that is.</summary>
    internal virtual bool DiesOfIce => true;

    /// <summary>
    /// Played at a place and not tied to the object, which a caller such as BlowUp kills right
    /// after.
    /// </summary>
    internal void PlaySound(SoundPlayer.SoundEffect sound)
    {
        Signals.PlayAt(position, sound);
    }

    internal void PlaySound(SoundPlayer.SoundEffect sound, float volume, float pitch)
    {
        Signals.PlayAt(position, sound, volume, pitch);
    }
}
