namespace Brinefang;

/// <summary>Moves the player's shark: the common steering with breaches, walks on land, boards and jets.</summary>
public partial class PlayerMovementControl : MovementControl
{
    /// <summary>Walks on land.</summary>
    public bool m_canWalk;

    /// <summary>Rate of the walking clip after standing up.</summary>
    public float m_walkSpeedMultiplier = 0.75f;

    /// <summary>Stands up where it reaches land, and lies down in the water.</summary>
    public bool m_walkStandUp;

    /// <summary>Degrees still to turn, from which on a turn clip is asked for.</summary>
    public float m_turnAnimRotThreshold = 150;
    public float m_turnAnimMinSpeedThreshold;

    /// <summary>Turns slower above the water.</summary>
    public bool m_reduceBlendAmount = true;

    public bool turnAnimEnabled { get; set; } = true;
    public bool beached { get; set; }
    public bool beachedOnLand { get; set; }
    public bool canSlideOnLand { get; set; }
    public Quaternion beachFixRot { get; set; } = Quaternion.Identity;
    public Vector3 desiredMoveDir { get; set; }
    public bool overrideDesiredMoveDir { get; set; }

    public void SetInitialDeathRot() { }
}
