/*
 * Holds the data that the other methods of the player share: template settings, cached components,
 * and the changing state of a run. Component properties marked as non-null are really empty until
 * OnCreate or OnStart has filled them, so nothing may read them earlier. Several numbers here are
 * mere defaults that TakeCatalogueValues replaces when play begins. Health, boost and growth are
 * properties because each change must also reach the HUD.
 */
namespace Brinefang;

// What a designer sets on each shark's template (public fields), and what the shark knows about itself.
public partial class Player
{
    /// <summary>
    /// The full tank: TakeCatalogueValues sets boostPower to this when play begins.
    /// </summary>
    public const float m_boostPowerMax = 100;

    /// <summary>What the boost input does.</summary>
    public TapAction m_tapAction = TapAction.boost;
    public SpecialAbility m_specialAbility = SpecialAbility.none;
    public AbilityControl? m_ability;
    public AbilityControl? m_ultimateAbility;
    public AbilityControl? m_goldRushAbility;

    /// <summary>Named places that carry the shaken victim, shields and the boost trail, and the accessory trail.</summary>
    public string m_shakePointParentName = "Neck";
    public string m_tailPoint = "Tail";

    // Speed and boost
    public float m_speedModifier = 1;
    /// <summary>
    /// GetSpeed multiplies its factors. With a base speed of 10 and the other factors at 1, a plain
    /// boost gives 20, boosting jets give 30, and a shark that wears a jet pack but boosts without
    /// the jets gets 23.
    /// </summary>
    public float m_boostingSpeedModifier = 2;
    public float m_boostingJetPackSpeedModifier = 3;
    public float m_boostingJetPackUnderWaterSpeedModifier = 2.3f;
    public float m_boostingJetPackConsumptionModifier = 1;
    public float m_boostDrainFillRateMultiplier = 1;
    public float m_boostFillPerSecond = 20;
    /// <summary>
    /// Multiplies with the boost and gold rush factors instead of replacing them: 10 * 2 * 1.25 *
    /// 0.5 leaves 12.5 for a shocked shark that boosts in a gold rush.
    /// </summary>
    public float m_shockedSpeedMultiplier = 0.5f;
    public bool m_hasFastSwim;

    // Health
    public float m_healthDrainBeachedModifier = 2.5f;
    public float m_incomingDamageScale = 1;
    public float m_easyStartDuration = 30;
    public float m_easyStartHealthDrainMultiplier = 0.5f;
    public float m_easyStartDamageMultiplier = 0.5f;
    /// <summary>
    /// Seconds that StopPoisoning loads into poisonInvulnerabilityTimer when it is asked for
    /// protection, as it is after an antidote.
    /// </summary>
    public float m_poisonInvulnerabilityDuration = 5;
    public bool m_canBePoisoned = true;
    public float m_jetPackFallDamageSpeed = 20;
    public float m_jetPackFallDamage = 20;
    public Color m_defaultDamageTint = new(1, 0.1f, 0.1f);
    public float m_noDamageTextProbability = 0.2f;
    /// <summary>
    /// Without a prefab FreezeSolid does nothing, and an iced shark then swims at half speed
    /// instead of the quarter speed it has inside a cube.
    /// </summary>
    public SceneObject? m_iceCubePrefab;

    /// <summary>Species whose attacks count as bites.</summary>
    public TypeAttributes.Species[] largeEnemiesList =
        [TypeAttributes.Species.fish, TypeAttributes.Species.shark, TypeAttributes.Species.human, TypeAttributes.Species.sharkInvader];

    /// <summary>Breaks through obstacles and attackers.</summary>
    public bool m_unstoppable;

    /// <summary>Can't be hurt but in its gold rush.</summary>
    public bool m_isInvencibleGhost;

    // Biting
    public float m_biteRadiusFraction = 0.4f;
    public float m_bitePredictTime = 0.25f;
    public float m_biteRadiusBoostModifier = 1;
    public float m_biteAnimationSpeed = 1;
    public float m_shakeTimeScaleAtMinPower = 1;
    public float m_shakeTimeScaleAtMaxPower = 0.5f;
    public bool m_useStomp;
    public bool isTorpedoEater;
    public bool IsSailFishEater;

    /// <summary>Victims below this height give more points; 0 for none.</summary>
    public float m_nocturnHunterDepth;
    public int m_nocturnHunterMultiplier = 10;

    // Camera
    public float m_highAltitudeZoomOut = 50;
    public float m_cameraZoom = 1;

    // On land
    public bool m_stopTailMovement;
    public float m_groundDetectionDistance = -2;
    public ParticleSystem[] m_fx_stepdust = [];
    public FireTrailController? m_fx_fireTrail;
    public Transform[] m_stepPos = [];

    // The robo shark
    public SceneObject? m_robosharkPropellor;
    public SceneObject[] m_roboMinesIndicators = [];

    /// <summary>Dark and lit.</summary>
    public Material[] m_roboMinesIndicatorsMaterials = [];
    public int m_roboMinesMaxCanEat = 3;
    public int m_roboMinesProjectilesPerMineEaten = 10;
    public SceneObject? m_roboMissilePrefab;
    public float m_roboMissileSpeed = 25;
    public float m_roboMissileDamage = 30;

    // Its parts
    public PlayerMovementControl MovementControl { get; set; } = null!;
    /// <summary>
    /// FindParts searches for this only while it is empty, so a control assigned before OnStart is
    /// kept.
    /// </summary>
    public AnimControl animControl { get; set; } = null!;
    public Eater eater { get; internal set; } = null!;
    /// <summary>
    /// Cached in OnCreate, earlier than the eater and the sound sources, because FindParts sets its
    /// centre of mass.
    /// </summary>
    public Body cachedRigidbody { get; private set; } = null!;
    public Collider CachedCollider { get; private set; } = null!;
    public Transform cachedTransform => Transform;
    public Transform? mouthPoint { get; private set; }
    public SoundSource audioSourceMouth { get; private set; } = null!;
    public SoundSource audioSourceDanger { get; private set; } = null!;
    public ConstantForce ConstantForce { get; set; } = null!;
    public TimedStackingDamage ShockStackingDamage { get; set; } = null!;
    public CloakingDevice? CloakingDev { get; set; }
    public DonutFloat? m_donutFloat { get; private set; }

    MeshRenderer[] m_modelRenderers = [];
    EelPartFollow? m_snakeMovement;
    Transform? m_groundSensor, m_alienMouthPoint;
    Collider? m_alienMouthCollider;
    Animation? m_alienMouthAnim;
    PressureHealthDrainer? m_pressure;
    ParticleSystem? m_LevelUpParticles;
    Emitter? m_boostEmitter, m_goldRushEmitter, m_beachedDrops, m_portalBubbles;

    TimedStackingDamage m_igniteStackingDamage = null!;
    /// <summary>
    /// Created at the first ignition and then kept; between fires its emission rate is set to 0
    /// instead of removing it.
    /// </summary>
    AttachedParticleEmitter? m_ignitedEmitter;
    Emitter? m_shockedEmitter;
    /// <summary>
    /// Doubles as the sign that the shark is frozen solid: while it is set no second cube is made
    /// and speed falls to a quarter. Thaw must clear it, or the next freeze would bring no new
    /// cube.
    /// </summary>
    SceneObject? m_iceCubeChild;
    ScreenTransitioner? m_fireShield;
    TrailRenderer? boostTrailRenderer;

    // Its powers
    ChangeAbility? m_changeAbility;
    CloakingAbility? m_cloakingAbility;
    WeresharkController? m_weresharkController;
    MindControl? m_mindControl;
    RaysOfExtintion? m_raysOfExtintion;
    HeadShield? m_headShield;
    Inferno? m_inferno;

    // What it wears and carries
    readonly List<Accessory> m_cachedAccessories = [];
    SceneObject? m_objFlakJacket, m_objSyringe;
    bool m_hasLaserHat;
    JetPack? m_jetPack;
    SkateBoard? m_objSkateboard;
    SpikeMail? m_spikeMail;
    /// <summary>
    /// OnPoisonTouch treats an antidote item that is null and one with quantity 0 alike: there is
    /// no cure.
    /// </summary>
    Inventory.Item? m_itemFlakJacket, m_itemAntidote, m_itemCrabFork;

    /// <summary>The worn one, and the one that a shark has by nature.</summary>
    Vortex? m_vortex, m_sharkVortex;

    // Its state in the run
    public SharkType SharkType { get; internal set; } = SharkType.none;
    public DeathState deathState { get; private set; }
    public CinematicState cinematicState { get; set; }

    /// <summary>
    /// While the Still hold is on, UpdateMovementControl asks for zero velocity and returns before
    /// it handles distance, cinematics or steering.
    /// </summary>
    public bool SharkCanMove => !Holds.Still.IsOn;
    /// <summary>
    /// OnIceTouch and OnPoisonTouch return true in this mode without doing anything, so their true
    /// does not prove that the shark was hurt.
    /// </summary>
    public bool IsGodMode => Holds.Invulnerable.IsOn;
    public float baseSpeed { get; set; } = 10;
    public float bitePower { get; set; } = 0.5f;
    public float biteRadius { get; set; }
    public float healthPowerMax { get; set; } = 100;
    public bool IsHealthCritic { get; private set; }
    /// <summary>
    /// Counts down in PoisonDamage, and only in frames without active poison; while it is above 0,
    /// new poison is refused.
    /// </summary>
    public float poisonInvulnerabilityTimer { get; private set; }
    public float FireImmunityTime { get; set; }

    /// <summary>A totem gave the fire immunity.</summary>
    public bool FireImmunityFromTotem { get; set; }
    public bool FireImmunitySpecial { get; set; }
    public bool isBoosting { get; private set; }
    public bool IsDrilling { get; set; }
    public bool IsTornadoPlaying { get; set; }
    public bool isBeached { get; private set; }
    public Vector3 beachNormal { get; private set; }
    public bool isTouchingWorldBounds { get; private set; }
    public Vector3 preCollisionVelocity { get; private set; }

    /// <summary>It has not been under water yet in this run.</summary>
    public bool isFallingFromSky { get; private set; } = true;
    /// <summary>
    /// RememberPlaces updates this only while the shark is free to move on, outside area changes
    /// and outside the Arctic. A stranded shark therefore keeps the place it had before it beached.
    /// </summary>
    public Vector3 lastGoodPosition { get; set; }
    /// <summary>
    /// Recorded below height 0, not below GameLogic.WaterHeight, which the distance count uses.
    /// </summary>
    public Vector3 LastUnderwaterPosition { get; set; }
    /// <summary>
    /// Keeps its last value during cinematics and before OnLiveEventStart, because CountDistance
    /// then updates nothing but m_previousPos.
    /// </summary>
    public float LastFrameMoveDelta { get; set; }
    public bool IsGoldRush { get; set; }
    public float GoldRushTimer { get; private set; }
    public float GoldRushDuration { get; private set; } = 15;
    public int GoldRushNumberThisSession { get; private set; }
    public int numItemsCollectedThisSession { get; set; }
    public int RoboMinesProjectilesStored { get; set; }
    public bool isFiring { get; private set; }
    /// <summary>
    /// True when the steered velocity has a vertical part, taken before jets and skateboard change
    /// it; gliding after release counts as well as a push.
    /// </summary>
    public bool controllerIsPressedForward { get; private set; }
    public float struggleFactor { get; private set; }
    public bool hasBabySealPet { get; set; }

    // From the catalogue
    float m_boostDrainPerSecond = 30;
    float m_healthDrainPerSecond = 3, m_healthDrainPerSecondGhoulRush = 13;
    float m_sharkDamage;
    int m_goldRushPointsBarrier = 10000, m_goldRushPointsMultiplier = 2;
    float m_goldRushSpeedMultiplier = 1.25f;

    // Steering and boost
    Vector3 m_previousPos;
    /// <summary>
    /// Stays true until OnLiveEventStart, which also resets m_previousPos, so that moving the shark
    /// to its starting place adds nothing to the distance travelled.
    /// </summary>
    bool m_isLiveEventLoading = true;
    /// <summary>
    /// These three drive GlidingVelocity. Let go at a speed of 8: the first frame asks for 0, after
    /// 0.25 s of gliding the request is 8 * 0.75 = 6, and after 1 s it is 0 and the flag drops. New
    /// input clears the flag at once.
    /// </summary>
    bool mIsDeaccelerating;
    Vector3 mInitialSpeed;
    float mDeaccelerateTime;
    bool m_hasBoosted, m_isBoostingOld;
    float m_boostedTimer, m_boostSoundTimer;
    string m_firstBoostMessage = "";
    float m_jetPackReleaseCountDown, m_jetPackBoostMomentum;

    // On the shore
    bool m_isBeachedOnLand;
    int m_beachedFrames, m_nonBeachedFrames;
    Quaternion m_beachFixRot = Quaternion.Identity;
    float m_beachRollTimer;

    // Suffering
    float m_easyStartTimer;
    /// <summary>
    /// Times are seconds left and rates are damage per second; their product is the damage still to
    /// come, by which a new touch is compared with the old one. A time of 0 means that the effect
    /// is over, even if its rate is still stored.
    /// </summary>
    float m_icedTime, m_icedDamageRate, m_poisonTime, m_poisonDamageRate, m_moonShieldTime;
    Color m_damageTint;
    float m_damageTintBlend;
    bool m_isTinted;
    float m_syringeVisibleTimer, m_syringeScale;
    float m_flakFlashingTimer, m_flakFlashPhase;

    // Death
    float m_slowKillAwardToleranceTimer;
    TypeAttributes.TypeID m_lastAttacker;
    readonly List<TypeAttributes.Species> m_lastAttackerSpecies = [];
    bool m_isDeathAwarded;
    float m_boxDeathTimer = BoxDeathSeconds, m_deathWaitTimer, m_deathFlashingTimer, m_deathFlashPhase;

    // Growth and gold rush
    bool m_growthChanged;
    int m_goldRushBasePoints, m_goldRushLockedRelativePoints;
    float m_goldRushMeterValue, m_goldRushStartMeter;

    // Cinematics
    Portal? m_cinematicPortal;
    Vector3 m_cinematicTargetPos, m_cinematicEnterPos;
    float m_cinematicSwimSpeed, m_cinematicSplineLerpValue;
    bool m_cinematicAtTargetPos, m_portalEnterInitialStage;
    /// <summary>
    /// The first value is a moment on the game clock, not a countdown, so it must be compared with
    /// GameLogic.GameTime.
    /// </summary>
    float m_megaBreachNextAllowedTime, m_lastStruggleAngle;

    // Missiles
    bool m_lastIsFiring, m_roboMinesProjectilesIncremented, m_roboMinesProjectilesChanged;
    float m_timeSinceLastMissileFired;

    /// <summary>What the last search has found.</summary>
    readonly List<Collider> found = [];

    /// <summary>A bite has killed something.</summary>
    public event Action? AttackOther;

    /// <summary>
    /// The setter does not clamp, so callers have to keep the value in range. The initial 100 goes
    /// straight to the backing field and does not touch the HUD.
    /// </summary>
    public float healthPower
    {
        get;
        set
        {
            field = value;
            if (UIHudManager.Instance) UIHudManager.Instance.SetHealth(value);
        }
    } = 100;

    /// <summary>
    /// Starts at 0 until TakeCatalogueValues fills it; as with health, the value is stored even
    /// when there is no HUD.
    /// </summary>
    public float boostPower
    {
        get;
        set
        {
            field = value;
            if (UIHudManager.Instance) UIHudManager.Instance.SetBoostTime(value);
        }
    }

    /// <summary>0 newly hatched to 1 full-grown.</summary>
    public float growthFactor
    {
        get;
        set
        {
            // Must compare before the field is overwritten. The flag accumulates: going from 0.2
            // to 0.3 raises it, and setting 0.3 again does not lower it.
            m_growthChanged |= value != field;
            field = value;
            if (UIHudManager.Instance) UIHudManager.Instance.SetGrowth(value);
        }
    }
}
