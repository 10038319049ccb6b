/*
 * Drives a snowman through its clips, whose state decides what LookOut does next. Idle, it waits
 * for the shark to come close; once it has spotted it, it searches and throws whenever the shark
 * is at a fitting height and the arm is ready. Throwing is split in two: Throw raises the arm and
 * starts a clip, and the shoot event of that clip comes back through OnAnimEvent and lets the
 * snowball go.
 */
namespace Brinefang;

/// <summary>Stands on the shore until it spots the shark; from then on it looks out for it and throws snowballs.</summary>
public sealed class AISnowman : AI, IAnimEventReceiver
{
    public float m_spotPlayerDistance = 2;

    /// <summary>Nothing is thrown farther up or down.</summary>
    public float m_attackRangeY = 2;

    SnowManAnimControl clips = null!;
    SnowballArm arm = null!;
    /// <summary>
    /// m_hasSpottedPlayer is not cleared again once set, so the spotting happens once.
    /// </summary>
    bool m_hasSpottedPlayer, m_dying;

    static Player Shark => GameLogic.ms_player;

    protected override void OnStart()
    {
        (clips, arm) = (Get<SnowManAnimControl>()!, Get<SnowballArm>()!);
        var at = Transform.Position;
        // Stands it on the ground, whatever height it was placed at, and in the plane z 0.
        Transform.Position = new Vector3(at.X, GameLogic.GetGroundHeight(at, float.PositiveInfinity), 0);
    }

    protected override void OnUpdate()
    {
        if (App.paused || m_dying) return;
        LookOut();
        Afflictions.Tick();
    }

    void LookOut()
    {
        if (clips.state == AnimControl.State.idle && !m_hasSpottedPlayer)
        {
            // Full distance here, sideways and up; later only the height counts.
            m_hasSpottedPlayer = Vector3.Distance(Shark.position, Transform.Position) < m_spotPlayerDistance && Shark.Wounds.CanBeAttacked();
            if (m_hasSpottedPlayer) clips.PlaySpotPlayer();
        }
        else if (clips.state == AnimControl.State.turn || (clips.state == AnimControl.State.attack && clips.isFinished))
        {
            // No limit to the side: with a range of 2, a shark 1.5 units higher is a target
            // however far off.
            var seen = Shark.Wounds.CanBeAttacked() && MathF.Abs(Shark.position.Y - Transform.Position.Y) < m_attackRangeY;
            // The search clip is the turn state, so it is started only after a finished throw and
            // not again while it runs.
            if (seen && arm.IsReady) Throw();
            else if (clips.state != AnimControl.State.turn) clips.PlaySearchForPlayer();
        }
    }

    void Throw()
    {
        // Raised now, while the snowball itself waits for the clip's shoot event.
        arm.Raise();
        if (Shark.position.X < Transform.Position.X) clips.PlayThrowSnowBallLeft();
        else clips.PlayThrowSnowBallRight();
    }

    public void OnAnimEvent(AnimControl.AnimEventData animEvent)
    {
        if (animEvent.animEvent == AnimControl.AnimEvent.shoot) arm.ThrowProjectile();
    }

    // What happens to it

    public override bool CanBeLaserStunned() => !m_dying && !Afflictions.Any;
    public override bool CanBeFrozen() => false;
    public override bool CanBeVortexStunned() => false;
    public override bool CanBeLured() => false;

    protected internal override Affliction? Bears(State effect) =>
        effect is State.laserStunned or State.medusaStunned ? new(MovesOn: true, EndsAtTime: true) : null;

    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator)
    {
        // Ends looking out and ticking in OnUpdate, and rules out laser stuns and burning.
        m_dying = true;
        ParticleManager.EmitBatchedParticle(ParticleManager.ID.splashLarge, Transform.Position);
        ParticleManager.EmitBatchedParticle(ParticleManager.ID.icicles, Transform.Position);
    }

    /// <summary>Snow and fire.</summary>
    public override void OnIgnite(float igniteTime, KillAccumulator? killAccumulator)
    {
        // Fire doesn't burn it for a while but kills it at once, to the player's credit.
        if (!m_dying && Get<Edible>() is { } edible) edible.KillForPlayer(Edible.KillStyle.instagibs);
    }
}
