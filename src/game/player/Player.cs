namespace Brinefang;

/// <summary>The shark that the player steers.</summary>
public partial class Player : Component
{
    public Vector3 position => Transform.Position;
    public Vector3 velocity { get => cachedRigidbody.Velocity; set => cachedRigidbody.Velocity = value; }
    public float healthPower { get; set; } = 100;
    public float boostPower { get; set; }
    public float boostPowerMax => m_boostPowerMax;
    public float growthFactor { get; set; }
    public AbilityControl? Ability { get => m_ability; set => m_ability = value; }
    public float SharkDamage => 0;
    public bool CanBePoisoned => m_canBePoisoned;
    public bool Unstoppable => m_unstoppable;
    public bool IsInvencibleGhost => m_isInvencibleGhost;
    public float HighAltitudeZoomOut { get => m_highAltitudeZoomOut; set => m_highAltitudeZoomOut = value; }
    public float CameraZoom { get => m_cameraZoom; set => m_cameraZoom = value; }
    public bool CanTintWater => m_canTintWater;
    public bool IsEasyStart => false;
    public bool IsGoldRushAndInvencible => IsGoldRush != m_isInvencibleGhost;
    public bool HasUltimateAbility { get; set; }
    public bool canShock => m_specialAbility == SpecialAbility.shock;
    public bool canFreeze => m_specialAbility == SpecialAbility.freeze;
    public bool canFlamethrow => m_specialAbility == SpecialAbility.flamethrowerMouth;
    public bool hasJetPack => false;
    public bool hasVortex => false;
    public bool hasSkateBoard => false;
    public bool isJetPackBoosting => false;
    public bool canJetPackBoost => false;
    public bool jetpackInAdvancedMode => false;
    public bool isJetPackFlying => false;
    public bool isSkateBoardInUse => false;
    public bool isVortexSuctionActive => false;
    public Vortex? vortex => null;
    public SceneObject? alienMouthObject => null;
    public bool EnablePortalBubbles { set { } }
    public bool IsHeadShieldActive() => false;
    public bool IsHornBladeActive => false;
    public bool IsSteelScaleActive => false;
    public bool IsWolf => false;
    public void ResetVelocity() { }
    public void IncrementRoboMinesProjectilesStored() { }
    public void DecrementRoboMineStored() { }
    public virtual void OnAttackOther() => AttackOther?.Invoke();
}
