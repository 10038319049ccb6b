/*
 * Catches victims through a trigger at the sharp part of the horn and keeps them in a list, each
 * at a fraction of the horn's length that grows as new ones arrive. OnUpdate eases them to those
 * places. On the head the horn is kinematic and follows its shark; Fire detaches it, frees its
 * body and turns on the solid collider. Contacts, a stuck victim or the end of the flight lead to
 * BreakOff, which ends it once and empties it. Init comes before use on a head, since aim and
 * direction are taken from the shark's body.
 */
using System.Collections;

namespace Brinefang;

/// <summary>
/// A horn that runs its victims through, on the head of its shark or fired. They slide down from the tip, struggle, and die
/// when others push them off the near end, or when it breaks.
/// </summary>
public sealed class Impaler : Component
{
    const float ProbeBehind = 0.7f, ProbeAhead = 0.2f;   // units that a shot must have free
    const float FlightSeconds = 10;
    const float SecondsBetweenKills = 0.1f;
    const float SecondsUntilStuckOneDies = 0.5f;
    const float NoHorn = 0.05f;                          // size below which nothing is there to skewer with
    const float SharpPart = 0.6f;                        // of its length, from the tip

    /// <summary>Holds its victims; not scaled with the horn.</summary>
    public Transform m_reparentTransform = null!;

    /// <summary>The tip, and the end at the head.</summary>
    public Transform m_impalerStartTransform = null!, m_impalerEndTransform = null!;
    public Transform m_growthTransform = null!;

    /// <summary>Speed of a victim's clip from its catch until it hangs still.</summary>
    public Curve m_deathAnimationSpeedCurveA = 1;

    /// <summary>Shows its way once it flies.</summary>
    public SceneObject? m_streak;

    /// <summary>For walls; only while it flies.</summary>
    public Collider m_solidCollider = null!;
    public CapsuleCollider m_impaleCollider = null!;

    /// <summary>The size of shark that it counts as.</summary>
    public SharkType m_impaleGameplaySharkType = SharkType.megalodon;

    /// <summary>How straight a shark must swim at its victim: 1 exactly, 0 anyhow.</summary>
    public float m_impaleDifficulty = 0.5f;

    sealed class ImpalementData
    {
        public required Edible Edible;
        public required Quaternion Rotation;

        /// <summary>Parts of the horn's length: from the tip to its middle, and half its thickness.</summary>
        public float DistanceFactor, HalfWidthFactor;
        public AIMine? Mine;
    }

    /// <summary>
    /// New victims go in at index 0, so the last entry is the one nearest the head. Empty relies on
    /// that order.
    /// </summary>
    readonly List<ImpalementData> m_impalementDatas = [];   // the latest first
    Eater? m_eater;
    Body? m_parentRigidbody, m_cachedRigidbody;
    Vector3 m_point;

    public Collider SolidCollider => m_solidCollider;

    /// <summary>It broke off, or its flight is over.</summary>
    public bool IsLost { get; private set; }

    public int Load => m_impalementDatas.Count;
    /// <summary>
    /// The body is kinematic on the head and let go in Fire, so this one property tells the two
    /// states apart.
    /// </summary>
    bool IsFired => m_cachedRigidbody && !m_cachedRigidbody.Kinematic;
    float Length => Vector3.Distance(m_impalerStartTransform.Position, m_impalerEndTransform.Position);

    public float Size
    {
        set
        {
            m_growthTransform.LocalScale = new(MathF.Max(value, NoHorn), 1, 1);
            // Growing from 0 to 1 spins the horn twice around its own axis.
            m_growthTransform.LocalRotation = Maths.AngleAxis(720 * value, Vector3.UnitX);
            m_impaleCollider.Enabled = value > NoHorn;
            Level();
        }
    }

    /// <summary>What skewers stays in the play plane, as its prey does.</summary>
    void Level()
    {
        // Runs from the Size setter and from Fire, so m_point is the tip in the play plane as of
        // the last such call.
        var (length, way) = (Length, Maths.Normalized(GetFireDirection()));
        m_point = m_impalerEndTransform.Position with { Z = 0 } + way * length;
        // The collider covers the stretch from the tip backwards: with a length of 2 it is 1.2
        // high and centred 0.6 behind the tip. Height is in local units, hence the division by the
        // scale below.
        m_impaleCollider.Transform.Position = m_point - way * length * SharpPart / 2;
        m_impaleCollider.Transform.Rotation = Maths.FromTo(Vector3.UnitX, way);
        m_impaleCollider.Height = length * SharpPart / m_impaleCollider.Transform.Scale.X;
    }

    protected override void OnCreate()
    {
        m_cachedRigidbody = Get<Body>();
        m_solidCollider.Enabled = false;
        m_solidCollider.Ignore(m_impaleCollider);
    }

    public void Init(Eater eater, Body parentRigidbody) => (m_eater, m_parentRigidbody) = (eater, parentRigidbody);

    /// <summary>
    /// Compares by the order of the SharkType values; prey without a minimum passes.
    /// </summary>
    public bool CanImpale(Edible edible) => !edible.useMinSharkType || m_impaleGameplaySharkType >= edible.m_minSharkType;

    // Its flight

    /// <summary>The head sways and tosses: a horn on it counts as pointing where the shark does.</summary>
    public Vector3 GetFireDirection() => (IsFired || !m_parentRigidbody ? Transform : m_parentRigidbody.Transform).Right with { Z = 0 };

    /// <summary>No wall is in its way.</summary>
    public bool CanFire()
    {
        var way = Maths.Normalized(GetFireDirection());
        // Starts 0.7 behind the near end and ends 0.2 beyond the tip, so a horn of length 2 tests
        // 2.9 units. Starting further back also finds a wall that the horn's base is already in.
        return !Physics.Ray(m_impalerEndTransform.Position - way * ProbeBehind, way, out _,
            Length + ProbeBehind + ProbeAhead, GameLogic.layerBitDefault, triggers: false);
    }

    public void Fire(float fireSpeed, Vector3 inheritVelocity)
    {
        Object.SetParent(null);
        if (!m_cachedRigidbody) return;
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_fire_impaler, 0.5f, Util.RandRange(0.9f, 1.1f));
        if (GameLogic.ms_gameCamera) GameLogic.ms_gameCamera.ApplyCameraShake(0.2f);
        var trail = Object.GetOrAdd<AttachedParticleEmitter>();
        (trail.ParticlesToEmit, trail.UnderwaterOnly, trail.EmissionRate) = (ParticleManager.ID.batchedBubble, true, 1);

        if (m_streak) m_streak.SetActive(true);
        m_solidCollider.Enabled = true;
        // Must be read before the body is let go, as it then still gives the shark's direction.
        // From there on the horn's own axis counts, which is why it is turned to that direction
        // first.
        var way = GetFireDirection();
        Transform.Position = Transform.Position with { Z = 0 };
        Transform.Rotation = Maths.FromTo(Vector3.UnitX, way);
        m_cachedRigidbody.Kinematic = false;
        m_cachedRigidbody.Velocity = inheritVelocity + way * fireSpeed;
        Level();
        // Has no effect if the horn has stuck or broken by then, since BreakOff works once.
        Delay(FlightSeconds, () => BreakOff(stays: false));
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (!IsFired) return;
        AttemptStickToTransform(contact);
        // A mine on the horn goes off with the first contact, even if the horn itself would bounce
        // off.
        if (m_impalementDatas.Exists(static one => one.Mine)) ClearImpaler();
        if (contact.OtherObject.Tag == "BreakableWall" && contact.OtherObject.GetInParents<BreakWallController>() is { } wall &&
            wall.CanBeDestroyed(GameLogic.ms_player.SharkType)) wall.DestroyWall(contact.Points[0].Position);
    }

    protected override void OnContactStay(Contact contact)
    {
        if (IsFired) AttemptStickToTransform(contact);
    }

    void AttemptStickToTransform(Contact contact)
    {
        var edible = contact.OtherObject.GetInParents<Edible>();
        // Scenery without an Edible holds the horn, and so does prey marked for it. Other prey is
        // left to the trigger.
        if (!edible || edible.TheImpaleBehaviour is Edible.ImpaleBehaviour.stick or Edible.ImpaleBehaviour.firedImpaleOnly) StickTo(contact.OtherObject);
    }

    void StickTo(SceneObject target)
    {
        if (IsLost) return;
        Object.SetParent(target);
        BreakOff(stays: true);
    }

    void BreakOff(bool stays)
    {
        if (IsLost) return;
        // Set before the rest, so later calls return early and no clean-up is repeated.
        IsLost = true;
        // A horn that sticks loses its body and is carried by its new parent. One whose flight has
        // run out keeps the body and moves on without colliders until it is deleted.
        if (stays) Destroy(m_cachedRigidbody);
        Destroy(m_solidCollider);
        Destroy(m_impaleCollider);
        ClearImpaler();
        Add<AutoDeleter>().Initialize(new(LifeTime: 5, FadeTime: 1));
    }

    // Its victims

    protected override void OnTriggerEnter(Collider other)
    {
        // On the head, touching isn't enough: the shark must be moving towards the victim. A fired
        // horn takes what it meets.
        if (!m_cachedRigidbody || IsLost || (!IsFired && !IsAimedAt(other))) return;
        if (other.Object.GetInParents<Edible>() is not { } edible || edible.isDying || !CanImpale(edible)) return;
        if (IsFired) edible.Reward.DoublePoints = true;
        switch (edible.TheImpaleBehaviour)
        {
            case Edible.ImpaleBehaviour.impale: Impale(edible, other); break;
            case Edible.ImpaleBehaviour.kill: InstantKillEdible(edible); break;
            // On the head this kind falls through the switch unharmed. Fired, the horn sticks to
            // it, and it dies half a second later.
            case Edible.ImpaleBehaviour.firedImpaleOnly when IsFired:
                StickTo(edible.Object);
                Delay(SecondsUntilStuckOneDies, () => InstantKillEdible(edible));
                break;
        }
        if (IsFired && !edible.Get<AIMine>() && m_impalementDatas.Exists(static one => one.Mine)) ClearImpaler();
    }

    bool IsAimedAt(Collider other)
    {
        if (!m_parentRigidbody) return false;
        var motion = Maths.Normalized(m_parentRigidbody.VelocityAt(m_impaleCollider.Transform.Position));
        // Compares the cosine of the angle between the motion and the way to the victim: 0.5
        // allows up to 60 degrees, 0 up to 90.
        return Vector3.Dot(motion, Maths.Normalized((other.Transform.Position - m_point) with { Z = 0 })) >= m_impaleDifficulty;
    }

    void Impale(Edible edible, Collider touched)
    {
        Signals.PlayAt(edible.position, SoundPlayer.SoundEffect.sfx_impale, 0.85f, Util.RandRange(0.75f, 1.25f));
        // Each victim costs a tenth of the speed, so after three about 73 percent is left.
        m_cachedRigidbody!.Velocity *= 0.9f;
        var (thickness, turned) = touched switch
        {
            CapsuleCollider capsule => (2 * capsule.Radius, capsule.Axis == 0 ? 90f : 0),
            SphereCollider sphere => (2 * sphere.Radius, 0),
            _ => (0f, 0f),
        };
        // Colliders other than capsules and spheres give no thickness, so their owners can't be
        // threaded on; the horn sticks to them instead.
        if (thickness == 0)
        {
            StickTo(touched.Object);
            return;
        }
        edible.CauseOfDeath = Edible.DeathCause.Skewered;
        thickness *= touched.Transform.Scale.X;
        // The share of the horn that the victim takes up. With radius 0.5 and scale 1.2 it is 1.2
        // thick: on a horn of length 2 that is 0.6, on one of length 1 it doesn't fit and dies at
        // once.
        var ratio = thickness / Length;
        if (ratio > 1)
        {
            InstantKillEdible(edible);
            return;
        }
        edible.Object.SetParent(m_reparentTransform.Object);
        Paralyse(edible);
        Bleed(edible);
        if (edible.GetInChildren<AnimControl>(inactiveToo: true) is { } clips) Run(Struggle(clips));

        var angles = edible.Transform.LocalEuler;
        // Thick capsules are turned three quarters of the way to the nearest half turn: 40 degrees
        // become 10, and 150 become 172.5.
        if (touched is CapsuleCollider && thickness >= 0.5f) angles.Z = Maths.Lerp(angles.Z, MathF.Round(angles.Z / 180) * 180, 0.75f);
        m_impalementDatas.Insert(0, new()
        {
            Edible = edible,
            Rotation = Maths.FromEuler(angles.X, angles.Y, turned + angles.Z),
            DistanceFactor = -ratio / 2,
            HalfWidthFactor = ratio / 2,
            Mine = edible.Get<AIMine>(),
        });
        // The new victim starts half its thickness before the tip and is pushed on with the rest.
        // With a ratio of 0.4 it ends at 0.2; the next one moves it to 0.6, and a third to 1.0,
        // where its far edge at 1.2 is off the horn and it dies.
        PushOn(ratio);
        MissionEventManager.FireKillEvent(edible);
    }

    /// <summary>Makes room at the tip.</summary>
    void PushOn(float way)
    {
        for (var i = 0; i < m_impalementDatas.Count; i++)
        {
            var one = m_impalementDatas[i];
            one.DistanceFactor += way;
            // Killing removes the entry, so the index steps back to keep the next one from being
            // skipped.
            if (one.DistanceFactor + one.HalfWidthFactor > 1) KillImpaledEdible(i--);
        }
    }

    /// <summary>Only its clips still move it. An electric one goes on crackling, now against its own kind.</summary>
    static void Paralyse(Edible edible)
    {
        var victim = edible.Object;
        if (edible.Link) edible.Link.physicsCull = false;
        if (edible.Get<Body>() is { } body) (body.Kinematic, body.Velocity) = (true, Vector3.Zero);
        // Without colliders a victim can't touch the trigger again and be caught twice.
        VelkUtilities.DisableAllColliders(victim);
        VelkUtilities.DisableAll<AI>(victim);
        VelkUtilities.DisableAll<SoundSource>(victim);
        VelkUtilities.DisableAll<MovementControl>(victim);
        VelkUtilities.DisableAll<Floater>(victim);
        VelkUtilities.DisableAll<Splasher>(victim);
        VelkUtilities.DisableAll<AbilityControlAI>(victim);
        if (edible.GetInChildren<ShockAbility>() is not { } shock) return;
        shock.AttacksPlayer = false;
        shock.SetAbility(true);
    }

    static void Bleed(Edible edible)
    {
        if (edible.m_noBloodOrGibs) return;
        var trail = edible.Object.GetOrAdd<AttachedParticleEmitter>();
        (trail.ParticlesToEmit, trail.EmissionRate) = (ParticleManager.ID.bloodTrail, Util.RandRange(0.5f, 2f));
    }

    IEnumerator Struggle(AnimControl clips)
    {
        var seconds = Util.RandRange(3f, 5f);
        clips.PlaySwim(0);
        // The time t runs from 0 to 1 over the 3 to 5 seconds drawn above, whatever the frame
        // rate, and serves as the place on the curve.
        for (var t = 0f; t <= 1; t += Clock.Delta / seconds)
        {
            if (!clips || clips.state == AnimControl.State.die) yield break;
            clips.SetLocalRateScale(m_deathAnimationSpeedCurveA.At(t));
            yield return null;
        }
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        // Victims can also vanish by other means; their entries must go before the loop reads
        // their transforms.
        m_impalementDatas.RemoveAll(static one => !one.Edible);
        foreach (var one in m_impalementDatas)
        {
            var (victim, place) = (one.Edible.Transform,
                Vector3.Lerp(m_impalerStartTransform.Position, m_impalerEndTransform.Position, Math.Clamp(one.DistanceFactor, 0, 1)));
            // Covers a fifth of the remaining way in a frame of 0.02 seconds. The cap keeps a slow
            // frame from overshooting.
            victim.Position = Vector3.Lerp(victim.Position, place, MathF.Min(10 * Clock.Delta, 1));
            victim.LocalRotation = Quaternion.Slerp(victim.LocalRotation, one.Rotation, MathF.Min(15 * Clock.Delta, 1));
        }
    }

    void KillImpaledEdible(int index)
    {
        var one = m_impalementDatas[index];
        // The entry leaves the list first, even if its victim is gone already, which is what lets
        // the loop in Empty come to an end.
        m_impalementDatas.RemoveAt(index);
        if (one.Edible) InstantKillEdible(one.Edible);
    }

    void InstantKillEdible(Edible edible)
    {
        // The delayed kill of a stuck victim may find it gone.
        if (!edible) return;
        if (edible.Get<AIMine>() is { } mine)
        {
            mine.Explode(damagePlayer: false, killEdibles: true);
            return;
        }
        // Read before the bite, as the victim may not outlast it. Gibs are for victims that may
        // bleed and leave no corpse.
        var (at, bursts) = (edible.position, !edible.m_noBloodOrGibs && !edible.m_corpsePrefab);
        var kills = new KillAccumulator(Transform.Position, 0, isBite: false);
        edible.OnBitten(m_eater, Edible.KillStyle.instagibs, kills);
        kills.ProcessKills(true);
        if (bursts) ParticleManager.SpawnGibs(3, at, 0.1f, 1, checkBlood: true);
    }

    /// <summary>Lets go of its victims, the deepest first.</summary>
    public void ClearImpaler() => Run(Empty());

    IEnumerator Empty()
    {
        // Reads the count anew after each wait, so entries that were added or removed meanwhile do
        // no harm. Five victims take 0.4 seconds from the first death to the last.
        while (m_impalementDatas.Count > 0)
        {
            KillImpaledEdible(m_impalementDatas.Count - 1);
            yield return Wait.Seconds(SecondsBetweenKills);
        }
    }
}
