namespace Brinefang;

/// <summary>
/// What makes a thing eatable or destroyable: what its kill is worth, who may eat it, and how it dies. Every kill of the
/// game goes through <see cref="OnBitten"/>.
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

    public SharkType m_minSharkType = SharkType.reef;
    public SharkType m_minBabySharkKill = SharkType.none;
    public SharkType m_minBabySharkStun = SharkType.none;
    public bool m_useMinSharkType = true;
    public bool m_playerIgnoresIfCantEat;

    public bool m_allowLaserStun = true;
    public bool m_allowFreeze = true;
    public bool m_allowMedusaStunned = true;
    public bool m_allowVortexStun = true;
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

    public TypeAttributes.TypeID TypeID { get => m_typeID; set => m_typeID = value; }
    public TypeAttributes? TypeAttributes => Get<TypeAttributes>();
    public ObjectStrings? ObjectStrings => Get<ObjectStrings>();
    public AIGenericFish? AIGenericFish { get; set; }
    public int pointsForKilling => GetPointsForKillingInCurrentState();
    public int cash => 0;
    public bool IsGolden => false;
    public bool DoublePoints { get; set; }
    public DeathCause CauseOfDeath { get; set; }
    public BabyShark? Predator { get; set; }
    public ImpaleBehaviour TheImpaleBehaviour => m_theImpaleBehaviour;
    public bool useMinSharkType { get => m_useMinSharkType; set => m_useMinSharkType = value; }
    public bool diedWhileLaserStunned => false;
    public bool diedWhileFrozenStunned => false;

    /// <summary>Called with the object after each kill.</summary>
    public event Action<SceneObject>? OnEdibleKilled;

    public virtual bool CanBeBitten() => true;

    /// <summary>The entry of every kill. False when the bite was refused and the edible lives on.</summary>
    public virtual bool OnBitten(Eater? eater, KillStyle killStyle, KillAccumulator killAccumulator) { OnEdibleKilled?.Invoke(Object); return false; }
    public virtual bool OnBittenVelk(Eater? eater, KillStyle killStyle, KillAccumulator killAccumulator, BoolVector3 rixAllowHumanBlood) => false;
    public void AwardPointsForKill(Eater? eater, KillAccumulator killAccumulator) { }
    public virtual int GetPointsForKillingInCurrentState() => m_pointsForKilling;
    public virtual int GetStatePointsMultiplier() => 1;
    public virtual void SpawnGibs() { }
    public BabySharkReaction GetBabySharkReaction() => BabySharkReaction.none;
    public bool CanBeConvertedIntoGold() => false;
    public void ConvertToGoldForced() { }
    public void RestoreFromGoldStatus() { }
    public void SetShinyMaterial(bool gem) { }
    public void GetOriginalMaterials() { }
    public void SetModelRenderersEarly() { }
    public void RestoreOriginalMaterial() { }
    public void ClearCustomMaterial() { }
    public static void ApplyContentChanges(NestedDictionary content) { }
    public void ApplyContentChangesInEnemy() { }
}
