/*
 * Moves a bird by setting the velocity of its body: SetStateWander draws speeds and faces it left
 * or right, and OnUpdate takes away the climb bit by bit. Contacts, failed bites, escapes and fire
 * end in WanderInOtherDirection. Ice, stone, laser and vortex run in the coroutine Freeze instead
 * of in Afflictions, and it returns to SetStateWander when the time is up.
 */
using System.Collections;

namespace Brinefang;

/// <summary>Crosses the sky of the alien world in a straight line and turns back when it is touched.</summary>
public class AIAlienPelican : AI
{
    const float VortexFreezeTime = 1;

    public float m_flySpeedXMin = 5, m_flySpeedXMax = 6;
    public float m_flySpeedYMin = 4, m_flySpeedYMax = 5;

    Body m_rigidbody = null!;

    /// <summary>Down there it gives up flying.</summary>
    public float MinHeight { get; set; }
    /// <summary>
    /// A new value changes velocity and rotation only at the next SetStateWander.
    /// </summary>
    public bool FacingRight { get; set; }

    protected override void OnCreate()
    {
        FacingRight = Util.RandBool();
        m_rigidbody = Get<Body>()!;
        SetStateWander();
    }

    /// <summary>Starts again with new speeds.</summary>
    public void SetStateWander()
    {
        m_state = State.wander;
        var speed = Util.RandRange(m_flySpeedXMin, m_flySpeedXMax);
        m_rigidbody.Velocity = new Vector3(FacingRight ? speed : -speed, Util.RandRange(m_flySpeedYMin, m_flySpeedYMax), 0);
        Transform.Rotation = FacingRight ? Quaternion.Identity : Maths.AngleAxis(180, Vector3.UnitY);
        SetClipRate(1);
    }

    /// <summary>The climb ends soon; near its lowest height it bounces up again.</summary>
    protected override void OnUpdate()
    {
        if (m_state != State.wander) return;
        var height = Transform.Position.Y - MinHeight;
        var velocity = m_rigidbody.Velocity;
        // Each update takes away 1/height of the vertical speed: 10 units up, 5 becomes 4.5. Less
        // than 1 unit up, more than all of it goes, so at 0.5 a sinking -2 turns into 2.
        if (height <= 0) m_state = State.die;
        else m_rigidbody.Velocity = velocity with { Y = velocity.Y - velocity.Y / height };
    }

    public void WanderInOtherDirection()
    {
        FacingRight = !FacingRight;
        SetStateWander();
    }

    public void FreezeForSeconds(float freezeTime) => Run(Freeze(freezeTime, State.frozen));

    IEnumerator Freeze(float seconds, State effect)
    {
        // The state is frozen for each effect, which keeps OnUpdate from touching the velocity;
        // `effect` only tells the edible what has ended.
        m_state = State.frozen;
        m_rigidbody.Velocity = Vector3.Zero;
        SetClipRate(0);
        yield return Wait.Seconds(seconds);
        if (Get<Edible>() is { } edible) edible.Status.OnTimeOut(effect);
        SetStateWander();
    }

    protected override void OnContactBegin(Contact contact) => WanderInOtherDirection();
    public override void OnFailedBite(Eater? eater, bool showNeedBiggerSharkHud) => WanderInOtherDirection();
    public override void OnStunEscape(Eater? eater) => WanderInOtherDirection();
    public override void OnCollReactBounce() => WanderInOtherDirection();
    public override void OnIgnite(float igniteTime, KillAccumulator? killAccumulator) => WanderInOtherDirection();

    public override void OnFreeze(float freezeTime) => FreezeForSeconds(freezeTime);
    public override void OnMedusaStun(float stunTime) => Run(Freeze(stunTime, State.medusaStunned));
    public override void OnLaserStun(float stunTime) => Run(Freeze(stunTime, State.laserStunned));
    public override void OnVortexStun() => FreezeForSeconds(VortexFreezeTime);
}
