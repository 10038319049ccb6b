namespace Brinefang;

/// <summary>
/// A beam from the mouth: it grows to its full length at once, breaks weak walls, ends at strong ones and sets alight what it
/// touches.
/// </summary>
public sealed class AtomicBreathAbility : FiredPower
{
    const int Burns = 0x1004D200, Walls = GameLogic.layerBitDefault;
    const float ChanceOfText = 0.02f;   // for each hit

    /// <summary>Seconds of the beam, and until it has its full length.</summary>
    public float m_FlameDuration = 3;
    public float m_increaseFlameTime = 0.2f;

    /// <summary>One unit long; it is stretched along its x axis.</summary>
    public Transform m_vfx = null!;

    /// <summary>Where a wall stops it.</summary>
    public ParticleSystem? m_impact;
    public float m_igniteTimeMin = 0.2f, m_igniteTimeMax = 3;   // seconds

    /// <summary>For a shark of the size of its model.</summary>
    public float m_MaxFlameDistance = 5, m_MaxRadius = 1;

    /// <summary>It burns orange, not blue.</summary>
    public bool m_isEvolved;
    public Edible.DeathCause m_deathCause = Edible.DeathCause.AtomicBreath;

    /// <summary>Degrees that a shark on its feet holds it higher.</summary>
    public float m_standUpAngle = 29;

    readonly List<Collider> found = [];
    bool m_wasBeached;

    public float Reach { get; private set; }
    float Size => Transform.Scale.X;

    public override bool CanBeFired => base.CanBeFired && Shark.animControl.state is not (AnimControl.State.wade or AnimControl.State.lay);

    protected override void OnCreate() => m_vfx.Object.SetActive(false);

    protected override void Begin()
    {
        Shoot();
        Stretch(0);
        m_vfx.Object.SetActive(true);
    }

    /// <summary>Again whenever it gets up or goes back into the water.</summary>
    void Shoot()
    {
        m_wasBeached = Shark.Shore.isBeached;
        Shark.animControl.UnPauseWalk();
        Shark.animControl.PlaySimpleLoop(AnimControl.State.shoot, m_wasBeached ? AnimControl.AnimID.custom1 : AnimControl.AnimID.shoot);
        if (m_wasBeached) Shark.animControl.SetLocalRateScale(Shark.animControl.m_beachedAnimationSpeed * Shark.MovementControl.m_walkSpeedMultiplier);
        Transform.LocalRotation = Maths.FromEuler(0, 0, m_wasBeached ? m_standUpAngle : 0);
    }

    protected override void GoOn()
    {
        if (Age >= m_FlameDuration) { Finish(); return; }
        Stretch(MeetWall(m_MaxFlameDistance * Size * MathF.Min(Age / m_increaseFlameTime, 1)));
        Burn();
        if (Shark.Shore.isBeached != m_wasBeached) Shoot();
    }

    void Stretch(float reach)
    {
        Reach = reach;
        m_vfx.LocalScale = m_vfx.LocalScale with { X = MathF.Max(reach / Size, 0.01f) };
    }

    /// <summary>How far it gets.</summary>
    float MeetWall(float reach)
    {
        var meets = Physics.Ray(Transform.Position, Transform.Right, out var hit, reach, Walls, triggers: false);
        ShowImpact(meets ? hit.Point : null);
        if (!meets) return reach;
        if (hit.Collider.Object.Tag != "BreakableWall") return hit.Distance;
        if (hit.Collider.Object.GetInParents<BreakWallController>() is { } wall) wall.DestroyWall(hit.Point);
        return reach;
    }

    void ShowImpact(Vector3? place)
    {
        if (!m_impact) return;
        if (place is { } at) m_impact.Transform.Position = at;
        if (place is null) m_impact.Stop();
        else if (!m_impact.IsPlaying) m_impact.Play();
    }

    void Burn()
    {
        var from = Transform.Position with { Z = 0 };
        Physics.OverlapCapsule(from, from + Transform.Right * Reach, m_MaxRadius * Size, found, Burns);
        foreach (var collider in found)
            if (collider && Hit(collider.Object)) Boast(collider.Transform.Position);
    }

    /// <summary>False for what it only collects, and for what burns already.</summary>
    bool Hit(SceneObject hit)
    {
        if (hit.GetInParents<SharkCage>() is { } cage) cage.RequestExplode(dueToEating: false);
        else if (hit.GetInParents<AICollisionBasedEntity>() is { } entity) entity.Destroy(Shark.eater);
        else if (hit.GetInParents<Edible>() is { } edible) return Ignite(edible);
        else if (hit.Get<AISub>() is { } submarine) submarine.OnSelfDestruct(new KillAccumulator(Shark.position, 0, isBite: false));
        else return false;
        return true;
    }

    bool Ignite(Edible edible)
    {
        if (edible.isDying || edible.Status.IsBurning) return false;
        var kills = new KillAccumulator(Shark.position, 0, isBite: false);
        edible.CauseOfDeath = m_deathCause;
        if (edible.TypeID is >= TypeAttributes.TypeID.collectableItem1 and <= TypeAttributes.TypeID.collectableItem15
            or TypeAttributes.TypeID.missionShell or TypeAttributes.TypeID.battlePassToken)
        {
            edible.OnBitten(Shark.eater, Edible.KillStyle.instakill, kills);
            return false;
        }
        edible.Status.OnIgniteAll(Rng.Range(m_igniteTimeMin, m_igniteTimeMax), kills, m_isEvolved ? ParticleManager.ID.ignited : ParticleManager.ID.ignitedBlue);
        return true;
    }

    void Boast(Vector3 place) => PowerTexts.Shout(
        m_deathCause != Edible.DeathCause.AtomicBreath ? "IG_TEXTPULSE_SHARKNAME_RAYSOFEXTINCTION"
        : m_isEvolved ? "IG_TEXTPULSE_MAGMAJIRA_ATOMICBREATH" : "IG_TEXTPULSE_SHARKJIRA_ATOMICBREATH", ChanceOfText, place);

    protected override void End()
    {
        m_vfx.Object.SetActive(false);
        ShowImpact(null);
        SwimOn();
    }
}
