/*
 * Chooses between two swim loops by the sign of the body's horizontal velocity.
 */
namespace Brinefang;

/// <summary>Leans to the side to which it drifts.</summary>
public sealed class JellyfishAnimControl : AnimControl
{
    const AnimID Left = AnimID.custom0, Right = AnimID.swim;

    Body? m_cachedRigidbody;

    protected override void OnCreate()
    {
        base.OnCreate();
        m_cachedRigidbody = Get<Body>();
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        var drift = m_cachedRigidbody ? m_cachedRigidbody.Velocity.X : 0;
        // Checking the started clip keeps the loop from restarting in each frame; no drift, or no
        // body, counts as rightward.
        if (drift < 0 && m_startedAnim0 != Left) PlaySimpleLoop(State.swim, Left);
        else if (drift >= 0 && m_startedAnim0 == Left) PlaySimpleLoop(State.swim, Right);
        base.OnUpdate();
    }
}
