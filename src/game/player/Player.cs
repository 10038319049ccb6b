/*
 * Gathers the parts of the player's shark around one object and runs them in a fixed order.
 * OnCreate finds or adds the part components and the body; OnStart then reads the chosen shark's
 * catalogue values, puts on its gear and prepares the parts that need both. After that OnUpdate
 * ticks the parts one after another, and OnPhysicsStep clears bumps and deals with the beach.
 * Parts reach each other through the Shark reference that Join hands out, and they share the
 * health, the death state, Factors and Holds kept here.
 */
namespace Brinefang;

/// <summary>The shark that the player steers: its parts, and the order in which they act.</summary>
public sealed partial class Player : Component
{
    /// <summary>Named places that carry the shaken victim, shields and the boost trail, and the trail of worn things.</summary>
    public string m_shakePointParentName = "Neck";
    public string m_tailPoint = "Tail";

    /// <summary>How far the camera stands off, and how much farther high above the water.</summary>
    public float m_cameraZoom = 1;
    public float m_highAltitudeZoomOut = 50;

    // What it does
    public Steering Steering { get; private set; } = null!;
    public Boost Boost { get; private set; } = null!;
    public Jets Jets { get; private set; } = null!;
    public Bite Bite { get; private set; } = null!;
    public Powers Powers { get; private set; } = null!;
    /// <summary>
    /// Null for a shark whose object carries no such component, since OnCreate looks for it but
    /// does not add it. Test it before use, as with Radiance.
    /// </summary>
    public Missiles? Missiles { get; private set; }

    // What happens to it
    public Hunger Hunger { get; private set; } = null!;
    public Wounds Wounds { get; private set; } = null!;
    public Ailments Ailments { get; private set; } = null!;
    public Bumps Bumps { get; private set; } = null!;
    public Shore Shore { get; private set; } = null!;
    public Death Death { get; private set; } = null!;
    public Cinematics Cinematics { get; }

    // What it gains
    public Rewards Rewards { get; }
    public SharkGrowth Growth { get; }
    public GoldRush GoldRush { get; private set; } = null!;

    // What it wears and shows
    public Gear Gear { get; }
    public Supplies Supplies { get; }
    public Shield Shield { get; }
    public Skin Skin { get; private set; } = null!;
    public Clips Clips { get; private set; } = null!;
    public Radiance? Radiance { get; private set; }

    // What powers and worn things hang on, besides the events of the parts
    public SharkFactors Factors { get; } = new();
    public SharkHolds Holds { get; }

    // Its body
    public PlayerMovementControl MovementControl { get; set; } = null!;
    public AnimControl animControl { get; set; } = null!;
    public Eater eater { get; internal set; } = null!;
    public Body cachedRigidbody { get; private set; } = null!;
    public Collider CachedCollider { get; private set; } = null!;
    public ConstantForce ConstantForce { get; private set; } = null!;
    public Transform? mouthPoint { get; private set; }
    public SoundSource audioSourceMouth { get; private set; } = null!;
    public SoundSource audioSourceDanger { get; private set; } = null!;

    /// <summary>The player's shark itself, not what it wears, carries or has in its mouth: that comes and goes by itself.</summary>
    public static bool IsBody(Collider other) => GameLogic.ms_player && other == GameLogic.ms_player.CachedCollider;

    public SharkType SharkType { get; internal set; } = SharkType.none;
    public bool IsMegaShark { get; private set; }

    /// <summary>The wereshark at night.</summary>
    public bool IsWolf { get; set; }

    public DeathState deathState { get; internal set; }
    /// <summary>
    /// True from the first dying frame until deathState is alive again, so also while the shark
    /// waits to come back.
    /// </summary>
    public bool isDead => deathState != DeathState.alive;
    public bool SharkCanMove => !Holds.Still.IsOn;
    public bool IsGodMode => Holds.Invulnerable.IsOn;
    public Vector3 position => Transform.Position;
    public Vector3 velocity { get => cachedRigidbody.Velocity; set => cachedRigidbody.Velocity = value; }
    public float CameraZoom => m_cameraZoom * Factors.View.Value;

    public float healthPowerMax { get; set; } = 100;
    /// <summary>
    /// The setter stores the value as given, without holding it between 0 and healthPowerMax, and
    /// passes it on to the HUD if there is one. The initial 100 goes straight into the backing
    /// field, so construction does not touch the HUD.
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
    /// These parts get their shark through the constructor and exist before OnCreate. The component
    /// parts, such as Steering and Boost, are still null at this time, so the constructors called
    /// here must not use them.
    /// </summary>
    public Player()
    {
        Holds = new(this);
        Cinematics = new(this);
        Rewards = new(this);
        Growth = new(this);
        Gear = new(this);
        Supplies = new(this);
        Shield = new(this);
    }

    protected override void OnUpdate()
    {
        // A pause stops all parts at once, so they need no test of their own for what they do in
        // Tick. OnPhysicsStep has no such test.
        if (App.paused) return;
        Growth.Tick();
        Boost.Tick();
        if (Missiles) Missiles.Tick();
        Ailments.Tick();
        Hunger.Tick();
        Shore.Tick();
        Steering.Tick();
        Cinematics.Tick();
        Steering.TellOfCurrent();
        Clips.Tick();
        Cinematics.RoarInLeap();
        Skin.Tick();
        Supplies.Tick();
        // Powers reads Boost.isBoosting and Shore.HasJustLanded, so it runs after both have
        // ticked; placed before them, it could act on the state of the last frame.
        Powers.Tick();
        Death.Tick();
        Hunger.CountEasyStart();
        GoldRush.Tick();
        // Radiance asks for the gold rush and for isDead, so it follows GoldRush and Death and
        // shows the light that fits this frame.
        if (Radiance) Radiance.Tick();
        Shield.Tick();
    }

    protected override void OnPhysicsStep()
    {
        Bumps.Forget();
        Shore.LeaveBeach();
    }

    protected override void OnCreate()
    {
        // A component already on the object is kept with the values set on it; a missing one is
        // added with its defaults. After this block these parts can be used without a null test.
        Steering = Object.GetOrAdd<Steering>();
        Boost = Object.GetOrAdd<Boost>();
        Jets = Object.GetOrAdd<Jets>();
        Bite = Object.GetOrAdd<Bite>();
        Powers = Object.GetOrAdd<Powers>();
        Hunger = Object.GetOrAdd<Hunger>();
        Wounds = Object.GetOrAdd<Wounds>();
        Ailments = Object.GetOrAdd<Ailments>();
        Bumps = Object.GetOrAdd<Bumps>();
        Shore = Object.GetOrAdd<Shore>();
        Death = Object.GetOrAdd<Death>();
        GoldRush = Object.GetOrAdd<GoldRush>();
        Skin = Object.GetOrAdd<Skin>();
        Clips = Object.GetOrAdd<Clips>();
        Missiles = Get<Missiles>();
        Radiance = Get<Radiance>();
        // Parts have no Shark before this call, so whatever needs it must wait until here or until
        // their OnStart.
        Join();

        cachedRigidbody = GetInParents<Body>(inactiveToo: true)!;
        CachedCollider = GetInChildren<Collider>(inactiveToo: true)!;
        Growth.FindEffect();
        if (Get<ConstantForce>() is { } force) ConstantForce = force;
        else
        {
            ConstantForce = Add<ConstantForce>();
            // PlayerMovementControl takes an enabled force as a current and then approaches its
            // speed at the rate AgainstCurrents, so one added here must stay off until something
            // pushes the shark.
            ConstantForce.Enabled = false;
        }
    }

    /// <summary>Play begins.</summary>
    protected override void OnStart()
    {
        var stats = App.ms_sharkStats;
        // Must be set before GoldRush.Prepare and TakeCatalogueValues below, which look up the
        // stats by this type.
        SharkType = stats.currentShark;
        IsMegaShark = stats.IsMegaShark();
        GameLogic.m_KilledBy = nameof(VelkAnalytics.KILLED_BY.Unknown);
        FindBody();
        Gear.PutOn(stats);
        // Gear just put on can bring parts that the first Join could not reach. Those joined
        // before simply get the same reference again.
        Join();
        Supplies.Pack();
        Shore.Prepare();
        GoldRush.Prepare(stats.GetStats(SharkType));
        TakeCatalogueValues(stats);
        Cinematics.ChooseFirstBreach();

        Gear.ApplyAccessoryGameplayEffects();
        Jets.PutOn();
        if (Missiles) Missiles.Prepare();
        Boost.AttachBubbles();
        Shield.Prepare();
        this.MakeTrail(GameLogic.m_accessoryEffects.m_TrailPrefab, m_tailPoint);
        Boost.AttachTrail();
        if (Powers.AlienMouth) Powers.AlienMouth.Prepare();
        Skin.Clean();
        if (UIHudManager.Instance) UIHudManager.Instance.Abilities.HideAbilityButton(false);
    }

    /// <summary>Parts know their shark, those of worn things too.</summary>
    void Join()
    {
        // Inactive objects are included, so a part that is switched on later knows its shark
        // already.
        foreach (var part in GetAllInChildren<SharkPart>(inactiveToo: true)) part.Shark = this;
    }

    void FindBody()
    {
        // An AnimControl assigned beforehand is kept; the parents are searched only when there is
        // none.
        if (!animControl) animControl = GetInParents<AnimControl>()!;
        MovementControl = GetInParents<PlayerMovementControl>()!;
        eater = Get<Eater>()!;
        Skin.Find();
        // The order of the sound sources on the object decides their use: the first is the mouth,
        // the second is danger. With fewer than two the indexing below throws.
        var voices = GetAll<SoundSource>();
        audioSourceMouth = voices[0];
        audioSourceDanger = voices[1];

        mouthPoint = Util.FindSubObjectTransform(Object, "MouthPoint");
        var shakePoint = Util.FindSubObjectTransform(Object, "ShakePoint");
        if (shakePoint) this.FixChild(shakePoint, m_shakePointParentName);
        eater.Init(mouthPoint, Util.FindSubObjectTransform(Object, "SwallowPoint"), shakePoint, true, true, null, null);
        if (Util.FindSubObjectTransform(Object, "CenterOfMass") is { } centre) cachedRigidbody.CentreOfMass = centre.LocalPosition;
    }

    void TakeCatalogueValues(SharkStats stats)
    {
        // Goes first because it sets healthPowerMax, from which healthPower is filled two lines
        // on. With a sharkHealth of 250 the shark starts at 250 of 250; the other way round it
        // would start with the old maximum, 100 at first.
        TakeSizeAndStrength(stats.Current);
        Boost.boostPower = Boost.m_boostPowerMax;
        healthPower = healthPowerMax;
        Hunger.TakeCatalogueValues(stats.Current);
        Bite.TakeCatalogueValues(stats.Current);
        // The growth at the start is kept in GameLogic as well, so that it stays known while
        // growthFactor changes during the run.
        Growth.growthFactor = GameLogic.m_sessionStartGrowth = stats.GetStats(SharkType).progress.growth;
    }

    /// <summary>What changes while a novelty shark grows.</summary>
    internal void TakeSizeAndStrength(CurrentShark values)
    {
        Boost.TakeDrain();
        // Only the maximum changes here. healthPower keeps its value, so a growing shark is not
        // healed by this call.
        healthPowerMax = values.sharkHealth;
        Steering.baseSpeed = values.sharkSpeed;
        Bite.TakeSizeAndStrength(values);
    }
}
