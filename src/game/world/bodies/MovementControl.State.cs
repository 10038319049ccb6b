namespace Brinefang;

public partial class MovementControl
{
    public enum AboveWaterMovement
    {
        /// <summary>The surface changes nothing.</summary>
        free,

        /// <summary>Gravity takes over above the surface.</summary>
        fall,

        /// <summary>Wander targets stay below the surface.</summary>
        disallow,
    }

    public const float m_defaultBounceScale = 0.9f;
    public const float NormalGravityScale = 3;

    /// <summary>Nobody climbs above this height.</summary>
    public const float FlightCeiling = 100;

    /// <summary>A bounce fades by this much a second.</summary>
    public const float m_collReactBlendRate = 4;

    public bool m_rotateToMovementDirection = true;
    public bool m_alwaysFacingRight;

    /// <summary>Upright to the right or to the left, instead of rolling with the pitch.</summary>
    public bool m_rotateFlat;
    public bool m_rotateLimitedAtLowSpeed = true;

    /// <summary>Degrees a second.</summary>
    public float m_rotBlendSpeed = 500;
    public AboveWaterMovement m_aboveWaterMovement = AboveWaterMovement.fall;
    public float m_waterCurrentInfluence = 1;
    public bool m_bounceOffCollision = true;

    /// <summary>Off, a bounced body keeps facing its own motion.</summary>
    public bool m_collReactAffectRotation = true;

    /// <summary>The fastest climb 10 below the ceiling.</summary>
    public float m_breachSpeedClampSurface = 60;
    public bool m_cheapMovementOffScreen = true;
    public bool m_noPhysicsOffScreen;

    /// <summary>Obstacles never hide it from the shark's bite.</summary>
    public bool m_eatThroughObstructions;

    /// <summary>Units a second.</summary>
    public float m_movementSpeed = 5;
    public float m_movementSpeedScaleModifier = 1;

    /// <summary>Speed and clips while the wolf is in its gold rush.</summary>
    public float m_movementSpeedScalerWolf = 0.5f;

    /// <summary>Nearer than this to its target it slows down.</summary>
    public float m_slowDistance = 0.5f;
    public float m_veryCloseDist = 0.001f;
    public bool m_smoothVelocityChange;

    /// <summary>It fell back into the water and may not leave it at once.</summary>
    [NotAuthored] public bool m_breachLock;

    protected Transform m_transform = null!;
    protected Body? m_rigidbody;
    protected AnimControl? m_animControl;
    protected bool m_wasAboveWater;
    protected bool m_requestStartTurn;
    protected AnimControl.TurnType m_requestTurnType;
    protected Vector3 m_setMovementVelocity, m_setAngularVelocity;
    protected Vector3 m_waterCurrentVelocity;
    protected Vector3 m_collReactVel;
    protected float m_collReactBlend;

    /// <summary>A frame has run since the velocities were last handed to the body.</summary>
    protected bool canApplyUpdate = true;

    public AnimControl? animControl { get => m_animControl; set => m_animControl = value; }
    public float movementSpeed { get => m_movementSpeed; set => m_movementSpeed = value; }
    public float movementSpeedScaleModifier { get => m_movementSpeedScaleModifier; set => m_movementSpeedScaleModifier = value; }
    public float slowDistance { get => m_slowDistance; set => m_slowDistance = value; }
    public float VeryCloseDist { get => m_veryCloseDist; set => m_veryCloseDist = value; }
    public bool smoothVelocityChange { get => m_smoothVelocityChange; set => m_smoothVelocityChange = value; }
    public bool requestStartTurn => m_requestStartTurn;
    public AnimControl.TurnType requestTurnType => m_requestTurnType;
    public bool atTargetPoint { get; protected set; }
    public Vector3 waterCurrentVelocity => m_waterCurrentVelocity;
}
