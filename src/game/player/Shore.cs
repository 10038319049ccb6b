namespace Brinefang;

/// <summary>Lying, flopping and walking on land, and the way back into the water.</summary>
public sealed class Shore : SharkPart
{
    const float BoatHeight = 10;          // nothing that moves can beach a shark up there
    const float FootDegrees = 60;         // steeper ground carries no walker
    const float ShoreDepth = 3;
    const int FlopFrames = 3;             // on the shore, before a shark starts to flop, and off it, before it stops
    const int LongestTouch = 8;           // frames on the ground, between two hops

    public float m_groundDetectionDistance = -2;

    /// <summary>It glides over land as if it swam.</summary>
    public bool m_slides;

    /// <summary>How far it rolls when it flops, to either side; 0 lies still, 360 rolls anywhere.</summary>
    public float m_flopDegrees = 360;

    Transform? m_groundSensor;
    Emitter? m_beachedDrops;
    bool m_isBeachedOnLand, m_stands;
    int m_beachedFrames, m_nonBeachedFrames;
    Quaternion m_beachFixRot = Quaternion.Identity;
    float m_beachRollTimer;

    public bool isBeached { get; private set; }
    public Vector3 beachNormal { get; private set; }

    /// <summary>It may hop on at once.</summary>
    public bool HasJustLanded => isBeached && m_beachedFrames < LongestTouch;
    public bool SlidesOnLand => m_slides || Shark.Gear.hasSkateBoard;

    internal void Prepare()
    {
        m_groundSensor = Util.FindSubObjectTransform(Object, "GroundSensor1");
        m_beachedDrops = Shark.Attach(ParticleManager.ID.beachedDrops);
    }

    protected override void OnContactStay(Contact contact)
    {
        var other = contact.OtherObject;
        if (Shark.Steering.IsUnderWater || other.Layer == GameLogic.layerIndexWorldColliders) return;
        if (other.Transform.Position.Y > BoatHeight && contact.OtherBody) return;

        var ground = Vector3.Zero;
        foreach (var point in contact.Points)
            if (CanLieOn(point)) ground += point.Normal;
        if (ground == Vector3.Zero) return;
        beachNormal = Util.NormalizedXY(ground);
        isBeached = true;
        m_isBeachedOnLand = other.Layer == GameLogic.layerIndexDefault;
    }

    bool CanLieOn(ContactPoint point) =>
        point.Position.Y > GameLogic.WaterHeight - ShoreDepth
        && (Shark.MovementControl.m_canWalk ? point.Normal.Y >= MathF.Cos(FootDegrees * Maths.Radians) : point.Position.Y < Shark.position.Y);

    /// <summary>Before each physics step: only its contacts can beach a shark again, but walkers stay while there is ground.</summary>
    internal void LeaveBeach()
    {
        if (!isBeached || (Shark.MovementControl.m_canWalk && GroundBelow() >= m_groundDetectionDistance)) return;
        isBeached = false;
        beachNormal = Vector3.Zero;
    }

    float GroundBelow() => GameLogic.GetGroundHeight((m_groundSensor ? m_groundSensor : Transform).Position, float.PositiveInfinity);

    internal void Tick()
    {
        if (!IsGettingUp) Lie();
    }

    /// <summary>Or lying down.</summary>
    bool IsGettingUp => Shark.animControl.state is AnimControl.State.wade or AnimControl.State.lay;

    void Lie()
    {
        var state = Shark.animControl.state;
        if (!isBeached)
        {
            m_stands = false;
            m_beachedFrames = 0;
            m_nonBeachedFrames++;
            if (!LeavesShoreSlowly(state)) return;
        }
        m_nonBeachedFrames = 0;
        m_beachedFrames++;
        m_stands |= state == AnimControl.State.beached;
        beachNormal = Util.NormalizedXY(beachNormal);
        var landsBiting = state == AnimControl.State.attack && Shark.MovementControl.m_walkStandUp && m_beachedFrames == 1;
        var mayStand = state == AnimControl.State.swim || landsBiting;
        if (mayStand && !Shark.Gear.hasSkateBoard) GetUp();
        m_beachFixRot = Maths.FromTo(Vector3.UnitY, beachNormal);
        if (Shark.velocity.X < 0) m_beachFixRot *= Maths.AngleAxis(180, Vector3.UnitY);
        if (m_flopDegrees > 0 && !SlidesOnLand && !Shark.MovementControl.m_canWalk) Flop();
    }

    /// <summary>Those that stand up lie down when they are under water, and walk on until then. False when it swims.</summary>
    bool LeavesShoreSlowly(AnimControl.State state)
    {
        if (m_nonBeachedFrames < FlopFrames || state != AnimControl.State.beached) return false;
        if (!Shark.MovementControl.m_walkStandUp)
        {
            Shark.animControl.PlaySwim(0);
            return false;
        }
        if (!Shark.Steering.IsUnderWater) return true;
        Shark.animControl.PlayLay();
        Shark.Holds.Still.Take(this);
        return false;
    }

    void GetUp()
    {
        if (!Shark.MovementControl.m_canWalk)
        {
            if (m_beachedFrames >= FlopFrames && !m_slides) Shark.animControl.PlayBeached(1);
        }
        else if (m_stands) Shark.animControl.PlayBeached(Shark.MovementControl.m_walkSpeedMultiplier);   // a bite or a blow doesn't throw it over
        else if (Shark.MovementControl.m_walkStandUp)
        {
            Shark.animControl.PlayWade();
            Shark.Holds.Still.Take(this);
        }
        else Shark.animControl.PlayBeached(1);
    }

    /// <summary>It can be steered again when it stands or lies, whatever has cut the clip short.</summary>
    internal void LetGoWhenUp()
    {
        if (!IsGettingUp) Shark.Holds.Still.Release(this);
    }

    /// <summary>Now and then it jerks to one side for a frame.</summary>
    void Flop()
    {
        m_beachRollTimer -= Clock.RealDelta;
        if (m_beachRollTimer > 0) return;
        m_beachRollTimer = Util.RandRange(0.2f, 0.5f);
        var roll = m_flopDegrees < 360 ? Util.RandRange(-m_flopDegrees, m_flopDegrees) : Util.RandAngleDegrees();
        if (!Shark.isDead) m_beachFixRot *= Maths.AngleAxis(roll, Vector3.UnitX);
    }

    /// <summary>On the shore the movement control turns and slows the shark, and water drips from it.</summary>
    internal void HandOver()
    {
        var movement = Shark.MovementControl;
        movement.beached = isBeached;
        if (isBeached)
        {
            movement.beachedOnLand = m_isBeachedOnLand;
            movement.canSlideOnLand = SlidesOnLand;
            movement.beachFixRot = m_beachFixRot;
        }
        if (!m_beachedDrops) return;
        if (isBeached) m_beachedDrops.Transform.LocalRotation = Quaternion.Inverse(Transform.Rotation);
        m_beachedDrops.SetPaused(!isBeached || m_slides || movement.m_canWalk);
    }
}
