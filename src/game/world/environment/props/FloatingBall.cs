namespace Brinefang;

/// <summary>A ball that the water carries: what of it is under water lifts and slows it.</summary>
public abstract class FloatingBall : Component
{
    const float HitSpeed = 2;        // of the shark, in units a second, to be heard
    const float ExtraCulling = 50;   // units

    public float m_dragAboveWater = 1, m_dragBelowWater = 2;
    public float m_buoyancyScale = 10;

    protected float m_radius;
    protected Body body = null!;
    ConstantForce lift = null!;

    protected abstract SoundPlayer.SoundEffect HitSound { get; }

    protected override void OnCreate()
    {
        m_radius = Get<SphereCollider>()!.Radius;
        body = Get<Body>()!;
        lift = Get<ConstantForce>()!;
    }

    protected override void OnStart()
    {
        if (Get<SpawnedObject>() is { } spawned) spawned.IncreaseCullingSize(ExtraCulling, ExtraCulling);
    }

    protected override void OnPhysicsStep()
    {
        var wet = 1 - Math.Clamp((Transform.Position.Y - GameLogic.WaterHeight + m_radius) / (2 * m_radius), 0, 1);
        lift.Force = new Vector3(0, wet * m_buoyancyScale, 0);
        body.Drag = Maths.Lerp(m_dragAboveWater, m_dragBelowWater, wet);
    }

    /// <summary>A hard enough hit by the shark is heard. False when it was something else.</summary>
    protected bool IsHitByShark(Contact contact)
    {
        var shark = GameLogic.ms_player;
        if (!shark || contact.OtherObject.Root != shark.Object.Root) return false;
        if (shark.velocity.LengthSquared() > HitSpeed * HitSpeed) Signals.PlayAt(Transform.Position, HitSound);
        return true;
    }
}

/// <summary>Rattles when the shark hits it, and shoves itself towards whatever else it touches.</summary>
public sealed class Football_Evil : FloatingBall
{
    const float SecondsAsleep = 1;
    const float Shove = 50;

    protected override SoundPlayer.SoundEffect HitSound => SoundPlayer.SoundEffect.sfx_CageImpactHard;

    protected override void OnCreate()
    {
        base.OnCreate();
        Get<SphereCollider>()!.Enabled = false;
    }

    protected override void OnStart()
    {
        base.OnStart();
        body.Kinematic = false;
        Delay(SecondsAsleep, () => Get<SphereCollider>()!.Enabled = true);
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (!IsHitByShark(contact)) body.AddRelativeForce(Maths.Normalized(contact.OtherObject.Transform.Position - Transform.Position) * Shove);
    }
}
