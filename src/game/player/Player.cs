namespace Brinefang;

/// <summary>
/// The shark that the player steers. All its work of a frame runs from here, always in the same order; each topic has a
/// file of its own.
/// </summary>
public partial class Player : Component, IAnimEventReceiver
{
    public Vector3 position => Transform.Position;
    public Vector3 velocity { get => cachedRigidbody.Velocity; set => cachedRigidbody.Velocity = value; }
    public float boostPowerMax => m_boostPowerMax;
    public float HighAltitudeZoomOut { get => m_highAltitudeZoomOut; set => m_highAltitudeZoomOut = value; }
    public float CameraZoom => m_cameraZoom * Factors.View.Value;

    public Boost Boost { get; } = new();
    public Bite Bite { get; } = new();
    public Wounds Wounds { get; } = new();
    public Shore Shore { get; } = new();
    public SharkGrowth Growth { get; } = new();
    public GoldRush GoldRush { get; } = new();
    public Death Death { get; } = new();

    public SharkFactors Factors { get; } = new();
    public SharkHolds Holds { get; }

    public Player() => Holds = new SharkHolds(this);

    protected override void OnUpdate()
    {
        if (App.paused) return;
        UpdateInstantGrowthChange();
        UpdateBoost();
        UpdateRoboMinesIndicators();
        UpdateFireRoboMissile();
        UpdateTimedStackingDamage();
        UpdateHealth();
        UpdateBeaching();
        UpdateMovementControl();
        UpdateCinematicBehaviour();
        UpdateWaterEffects();
        UpdateAnimation();
        UpdateMegaBreach();
        UpdateTint();
        UpdateSyringe();
        UpdateSpecialAbility();
        UpdateDeath();
        UpdateEasyStart();
        UpdateGoldRush();
        UpdateFireImmunityByTime();
        UpdateElectricityImmunityByTime();
    }

    protected override void OnPhysicsStep()
    {
        isTouchingWorldBounds = false;
        preCollisionVelocity = velocity;
        LeaveBeach();
    }

    /// <summary>Stands still at once, and counts no way to here: it was carried.</summary>
    public void ResetVelocity()
    {
        MovementControl.MoveTowardsVelocity(Vector3.Zero, true, false);
        m_previousPos = position;
    }

    /// <summary>Hangs a part of the shark on one of its named places.</summary>
    void FixChild(Transform part, string parentName)
    {
        var parent = Object.Find(parentName);
        if (parent) part.Object.SetParent(parent);
    }
}
