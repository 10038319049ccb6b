/*
 * Flies a glider along a figure of waves round a centre, and ties its seat and boat to its own
 * life. OnStart makes both pieces and gives the seat to the boat, which hangs the rope between
 * them. From then on the boat leads: Fly moves the centre to the boat's X in each frame and steers
 * the body after it. A bite lets both pieces go, with the seat falling and the boat braking, and
 * after that OnDestroy leaves them alone.
 */
namespace Brinefang;

/// <summary>A person in a seat under a sail, who floats along behind a boat or by themselves.</summary>
public sealed class AIParaglider : AI, ISelfDestruct, IOneAtATime
{
    /// <summary>
    /// Speed and turning both ease off near their goal: 1 unit away it flies at 5 units a second,
    /// and with 10 degrees left it turns at 40 a second.
    /// </summary>
    const float Speed = 10, TurnRate = 80;   // units and degrees a second
    const float SlowWithin = 2, TurnedSlowlyWithin = 20;

    /// <summary>Both are made with it; without a boat there is no rope.</summary>
    public SceneObject? m_seatPrefab, m_boatPrefab;

    /// <summary>The size of its figure of two waves, and their degrees a second.</summary>
    public float m_wanderRangeX = 20, m_bobbingRangeY = 5;
    public float m_wanderRotSpeedX = 40, m_wanderRotSpeedY = 73;

    /// <summary>Lowest height of one that is towed.</summary>
    public float m_minHeightAboveWater = 3;

    Body body = null!;
    SceneObject? seat, boat;
    HoverFigure figure = null!;
    Vector2 centre;
    /// <summary>
    /// A bite and self-destruct both set m_dying, which ends flight and further bites, but only a
    /// bite sets released.
    /// </summary>
    bool m_dying, released;

    protected override void OnStart()
    {
        body = Get<Body>()!;
        if (m_seatPrefab) seat = App.ms_spawnerManager.SpawnPiece(m_seatPrefab, Transform, hangs: true);
        if (m_boatPrefab) boat = App.ms_spawnerManager.SpawnPiece(m_boatPrefab, Transform, hangs: false);
        // The boat hangs its rope in its own OnStart, and only if it has a seat by then, so the
        // seat is made first and handed over at once.
        if (boat && boat.Get<AIParagliderBoat>() is { } tug) tug.objSeat = seat;

        var at = Transform.Position;
        // Middle of the height range: with a boat and the defaults, 3 + 5 / 2 = 5.5, halfway
        // between 3 and 8. Without a boat the range starts at its own height.
        centre = new Vector2(at.X, (boat ? m_minHeightAboveWater : at.Y) + m_bobbingRangeY / 2);
        figure = new HoverFigure(new Vector2(m_wanderRangeX, m_bobbingRangeY), new Vector2(m_wanderRotSpeedX, m_wanderRotSpeedY));
        Transform.Position = new Vector3(centre, 0);
        if (Get<ParagliderEdible>() is { } edible) edible.SetTopAndBottomHeights(m_minHeightAboveWater, m_minHeightAboveWater + m_bobbingRangeY);
    }

    protected override void OnUpdate()
    {
        if (App.paused || m_dying) return;
        Afflictions.Tick();
        // A vortex alone takes the steering away; under the other effects it flies on.
        if (!Afflictions.Has(State.vortexStunned)) Fly();
    }

    void Fly()
    {
        if (boat) centre.X = boat.Transform.Position.X;
        var way = new Vector3(centre + figure.Next(), 0) - Transform.Position;
        body.Velocity = Maths.Normalized(way) * Speed * MathF.Min(way.Length() / SlowWithin, 1);

        // The turn about Y, read back from where the nose points: 0 is right, 180 is left.
        var yaw = Util.FixAngleDegrees(MathF.Atan2(-Transform.Right.Z, Transform.Right.X) * Maths.Degrees);
        // The sign is dropped, so it turns in one sense only, whichever way it has to face.
        var left = MathF.Abs(Util.FixAnglePlusMinusDegrees((body.Velocity.X > 0 ? 0 : 180) - yaw));
        body.AngularVelocity = new Vector3(0, TurnRate * Maths.Radians * MathF.Min(left / TurnedSlowlyWithin, 1), 0);
    }

    // What happens to it

    bool IsUnharmed => !m_dying && !Afflictions.Has(State.laserStunned) && !Afflictions.Has(State.frozen) && !Afflictions.Has(State.vortexStunned);

    public override bool CanBeLaserStunned() => IsUnharmed;
    public override bool CanBeFrozen() => IsUnharmed;
    public override bool CanBeVortexStunned() => IsUnharmed;
    public override bool CanBeLured() => false;

    /// <summary>The sail carries it on.</summary>
    protected internal override Affliction? Bears(State effect) =>
        effect is State.laserStunned or State.frozen or State.medusaStunned or State.vortexStunned ? new(MovesOn: true, EndsAtTime: true) : null;

    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator)
    {
        if (m_dying) return;
        m_dying = true;
        // Read before Clear, which ends the vortex. A seat that leaves at 10 units a second keeps
        // 10, or 2 out of a vortex.
        var share = Afflictions.Has(State.vortexStunned) ? 0.2f : 1;
        released = true;
        Afflictions.Clear();
        if (seat) Drop(seat, body.Velocity * share);
        if (!boat) return;
        if (boat.Get<SpawnedObject>() is { } link) link.Enabled = true;
        if (boat.Get<AIParagliderBoat>() is { } tug) tug.OnBlokeDied();
    }

    static void Drop(SceneObject seat, Vector3 velocity)
    {
        // Freed from its parent first, so that it no longer moves or goes away with the glider.
        seat.SetParent(null);
        if (seat.Get<SpawnedObject>() is { } link) link.Enabled = true;
        if (seat.Get<AutoDeleter>() is { } deleter) deleter.Enabled = true;
        if (seat.Get<Body>() is not { } falling) return;
        // Physics has to take over the body before the speed can carry it.
        falling.Kinematic = false;
        falling.Velocity = velocity;
    }

    /// <summary>The seat stays with it, and the boat goes on.</summary>
    public void OnSelfDestruct(KillAccumulator killAccumulator) => m_dying = true;

    /// <summary>Whatever was made with it goes with it.</summary>
    protected override void OnDestroy()
    {
        // With a scene that unloads there is nothing to tidy, and after a bite the pieces live on
        // by themselves.
        if (Scenes.Unloading || released) return;
        App.ms_spawnerManager.KillObject(seat, onlyCulled: true);
        App.ms_spawnerManager.KillObject(boat, onlyCulled: true);
    }
}
