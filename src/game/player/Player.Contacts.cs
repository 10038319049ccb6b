/*
 * Turns physics contacts into game effects: beaching, broken walls, fall damage and collected
 * items. Beaching runs through a cycle: LeaveBeach clears the flag before a physics step,
 * OnContactStay raises it again if the shark still lies on something, and UpdateBeaching turns the
 * result into clips and a body rotation. Two frame counters stand between flag and clips, so that
 * a contact lost for a frame or two doesn't make the shark flicker between swimming and lying.
 */
namespace Brinefang;

// Touching things: shores, walls, the edge of the world, and what lies on the sea floor.
public partial class Player
{
    const float BoatHeight = 10;          // nothing that moves can beach a shark up there
    const float FootDegrees = 60;         // steeper ground carries no walker
    const float ShoreDepth = 3;
    const int FlopFrames = 3;             // on the shore, before a shark starts to flop, and off it, before it stops

    /// <summary>Throws the shark away from something.</summary>
    public void ApplyJolt(Vector3 joltVel, float joltTime)
    {
        if (!isInCinematic) MovementControl.ApplyJolt(joltVel, joltTime);
    }

    public float GetCurrentDepth() => GameLogic.WaterHeight - CachedCollider.Bounds.Centre.Y;

    /// <summary>
    /// The flag is only ever raised here, so a second contact in the same step can't undo what the
    /// first one found.
    /// </summary>
    public void CheckWorldBoundsCollision(Contact collision) =>
        isTouchingWorldBounds |= collision.OtherObject.Layer == GameLogic.layerIndexWorldColliders;

    protected override void OnContactStay(Contact contact)
    {
        CheckWorldBoundsCollision(contact);
        CheckBeachingCollision(contact);
        CheckBreakWalls(contact);
    }

    protected override void OnContactBegin(Contact contact)
    {
        // Such a building is wrecked by the touch alone, and the contact ends here, without fall
        // damage or a wall check. The meter is filled first, while the building's Edible is still
        // there to be read.
        if (contact.OtherObject.Tag == "VududozadaBuilding" && contact.OtherObject.GetInParents<AICollisionBasedEntity>() is { } building)
        {
            if (building.Get<Edible>() is { } edible) FillAbilityMeter(edible.m_healthForKilling);
            building.Destroy(eater);
            return;
        }
        if (contact.OtherObject.Tag == "CollectableItem") Collect(contact.OtherObject, contact.OtherObject.Transform.Position);
        // A ring that has been bitten off bounces: its direction is mirrored at the surface it
        // hits.
        if (m_donutFloat && m_donutFloat.m_hasBeenBitten)
            m_donutFloat.m_biteDirection = Vector3.Reflect(m_donutFloat.m_biteDirection, contact.Points[0].Normal);
        CheckHighFallDamageCollision(contact);
        CheckBreakWalls(contact);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (m_specialAbility == SpecialAbility.alienMouth && Util.GetRootPrefab(other.Transform).Object.Get<AISub>() is { }) RequestAlienMouthAttackAnim();
        if (other.Object.Tag == "CollectableItem") Collect(other.Object, Vector3.Zero).ProcessKills(true);
    }

    KillAccumulator Collect(SceneObject item, Vector3 from)
    {
        var kills = new KillAccumulator(from, 0, false);
        if (item.Get<Edible>() is { } edible) edible.OnBitten(eater, Edible.KillStyle.instakill, kills);
        return kills;
    }

    void CheckBeachingCollision(Contact contact)
    {
        var other = contact.OtherObject;
        if (IsUnderWater || other.Layer == GameLogic.layerIndexWorldColliders) return;
        // Both conditions are needed: something high up without a body of its own, such as fixed
        // ground, can still beach the shark.
        if (other.Transform.Position.Y > BoatHeight && contact.OtherBody) return;

        var ground = Vector3.Zero;
        foreach (var point in contact.Points)
            if (CanLieOn(point)) ground += point.Normal;
        // A zero sum means that no point could be lain on. Otherwise the normals of all the usable
        // points blend into one slope, so an uneven shore gives a steady direction.
        if (ground == Vector3.Zero) return;
        beachNormal = Util.NormalizedXY(ground);
        isBeached = true;
        m_isBeachedOnLand = other.Layer == GameLogic.layerIndexDefault;
    }

    /// <summary>
    /// The point may lie at most 3 units under the surface. A walker also needs ground of up to 60
    /// degrees, a normal with Y of at least 0.5; the others only need the point to be below their
    /// own position.
    /// </summary>
    bool CanLieOn(ContactPoint point) =>
        point.Position.Y > GameLogic.WaterHeight - ShoreDepth
        && (MovementControl.m_canWalk ? point.Normal.Y >= MathF.Cos(FootDegrees * Maths.Radians) : point.Position.Y < position.Y);

    /// <summary>It runs through without losing speed.</summary>
    void CheckBreakWalls(Contact contact)
    {
        // Asked at the first touch and during it, so a boost begun while already pressed against
        // the wall breaks it too.
        if (!isBoosting || contact.OtherObject.Tag != "BreakableWall") return;
        var wall = contact.OtherObject.GetInParents<BreakWallController>();
        if (!wall || !wall.CanBeDestroyed(SharkType)) return;
        // By now the physics step has already slowed the shark against the wall, so its speed from
        // before the collision is put back.
        velocity = preCollisionVelocity;
        wall.DestroyWall(contact.Points[0].Position);
    }

    void CheckHighFallDamageCollision(Contact contact)
    {
        // The speed from before the collision is used, since the landing has already taken the
        // fall away. With a limit of 30, a fall at 31 hurts and one at 30 doesn't.
        if (contact.OtherObject.Layer == GameLogic.layerIndexDefault && isJetPackFlying && preCollisionVelocity.Y < -m_jetPackFallDamageSpeed)
            OnAttackDamage(m_jetPackFallDamage, null, DamageBlood.none, true);
    }

    /// <summary>Before each physics step: only its contacts can beach a shark again, but walkers stay while there is ground.</summary>
    void LeaveBeach()
    {
        if (!isBeached || (MovementControl.m_canWalk && GroundBelow() >= m_groundDetectionDistance)) return;
        isBeached = false;
        beachNormal = Vector3.Zero;
    }

    float GroundBelow() => GameLogic.GetGroundHeight((m_groundSensor ? m_groundSensor : Transform).Position, float.PositiveInfinity);

    void UpdateBeaching()
    {
        FollowShore();
        // For two frames after the last contact the shark still counts as ashore. FollowShore has
        // to run first, since it moves the counter.
        Shore.Follow(m_nonBeachedFrames < FlopFrames, IsUnderWater);
    }

    void FollowShore()
    {
        var state = animControl.state;
        // While it wades or lies down the counters stand still, so these clips aren't cut short by
        // a change of contact.
        if (state is AnimControl.State.wade or AnimControl.State.lay) return;
        if (!isBeached)
        {
            m_beachedFrames = 0;
            m_nonBeachedFrames++;
            if (!LeavesShoreSlowly(state)) return;
        }
        // A walker that is off the shore but still above water comes through here too; its count
        // starts over, so it goes on being treated as ashore.
        m_nonBeachedFrames = 0;
        m_beachedFrames++;
        beachNormal = Util.NormalizedXY(beachNormal);
        if (!hasSkateBoard && (state == AnimControl.State.swim || (state == AnimControl.State.attack && MovementControl.m_walkStandUp))) GetUp();
        // Rebuilt from the slope every frame, with half a turn added when moving left. A jerk from
        // Flop therefore lasts for one frame only.
        m_beachFixRot = Maths.FromTo(Vector3.UnitY, beachNormal);
        if (velocity.X < 0) m_beachFixRot *= Maths.AngleAxis(180, Vector3.UnitY);
        if (!SlidesOnLand && !MovementControl.m_canWalk && !IsXeno) Flop();
    }

    /// <summary>Those that stand up lie down when they are under water, and walk on until then. False when it swims.</summary>
    bool LeavesShoreSlowly(AnimControl.State state)
    {
        if (m_nonBeachedFrames < FlopFrames || state != AnimControl.State.beached) return false;
        if (!MovementControl.m_walkStandUp)
        {
            animControl.PlaySwim(0);
            return false;
        }
        if (!IsUnderWater) return true;
        animControl.PlayLay();
        // Taken under the key Shore, as in GetUp, so both ways of changing posture share one hold.
        Holds.Still.Take(Shore);
        return false;
    }

    void GetUp()
    {
        if (!MovementControl.m_canWalk)
        {
            // Swimmers need three beached frames in a row before the clip starts, so brushing a
            // shore doesn't set it off. Walkers get up on the first.
            if (m_beachedFrames >= FlopFrames && !IsGhostShark) animControl.PlayBeached(1);
        }
        else if (MovementControl.m_walkStandUp)
        {
            animControl.PlayWade();
            Holds.Still.Take(Shore);
        }
        else animControl.PlayBeached(1);
    }

    /// <summary>Now and then it jerks to one side for a frame.</summary>
    void Flop()
    {
        m_beachRollTimer -= Clock.RealDelta;
        if (m_beachRollTimer > 0) return;
        m_beachRollTimer = Util.RandRange(0.2f, 0.5f);
        // The alien jerks by up to 20 degrees and the mosasaur by up to 5, while the others may
        // end up at any angle. A dead shark draws a roll too, but isn't turned by it.
        var roll = IsAlien ? Util.RandRange(-20f, 20f) : IsMosasaur ? Util.RandRange(-5f, 5f) : Util.RandAngleDegrees();
        if (!isDead) m_beachFixRot *= Maths.AngleAxis(roll, Vector3.UnitX);
    }
}
