/*
 * Carries the shark to another area in two transitions run one after the other: the first makes it
 * vanish, the second grows it back at the target. CreateVortexAreaTransition claims
 * currentTransition and hooks the handlers below to each part and to the whole; they do the work
 * as these begin and finish. The move itself happens in between, in HandleEnterTransitionFinished,
 * while the shark is too small to see. currentTransition has to stay set until
 * HandleVortexTransitionFinished, because the handlers and Burst read it.
 */
namespace Brinefang;

// The way to another area: the shark is sucked in or shrinks away, appears elsewhere and grows back.
public partial class AreaTransitionManager
{
    const float SuckSeconds = 2, ShrinkSeconds = 1, GrowSeconds = 0.5f;
    /// <summary>
    /// Just above zero, since a scale of exactly zero cannot be inverted.
    /// </summary>
    const float SmallestScale = 0.00001f;
    const int SpiralPoints = 20;
    const float SpiralWidth = 15;       // units
    const float SpiralStep = 45;        // degrees from point to point

    Vector3 m_originalSharkScale;

    /// <summary>
    /// The caller begins it. `suckIn`: along a spiral to the end point, as wide as the curve says; else it shrinks where it is.
    /// </summary>
    public Transition CreateVortexAreaTransition(AreaTransition areaTransition, bool suckIn, Vector3 suckEndPoint, Curve? suckRadiusCurve)
    {
        // One trip at a time. A refused caller still gets something that it can begin, and the
        // running trip keeps its Destination.
        if (currentTransition is { } running)
        {
            VelkLogger.LogError($"Cannot CreateVortexAreaTransition to {areaTransition.area}, another transition (to {running.area}) is already in progress! Returning NullTransition to avoid exception.");
            return new NullTransition();
        }
        // Claimed here and not on begin: until the returned transition has run to its end, this
        // method refuses the next one.
        currentTransition = areaTransition;
        Destination = areaTransition.targetPos;
        m_originalSharkScale = Shark.Transform.LocalScale;
        Shark.ConstantForce.Enabled = false;

        var enter = suckIn
            ? CreateSuckPlayerIntoBackgroundTransition(Shark.position, suckEndPoint, suckRadiusCurve ?? 1)
            : TweenFactory.ScaleTo(Shark.Object, new Vector3(SmallestScale), duration: ShrinkSeconds, isLocal: true);
        // The handlers get only the transition, so this tells HandleEnterTransitionBegan which way
        // the shark leaves.
        enter.UserData = suckIn;
        Handle(enter, HandleEnterTransitionBegan, HandleEnterTransitionFinished);
        // Grows to the size read above, because the shark is tiny by the time this runs.
        var exit = TweenFactory.ScaleTo(Shark.Object, m_originalSharkScale, duration: GrowSeconds, isLocal: true);
        Handle(exit, HandleExitTransitionBegan, HandleExitTransitionFinished);
        var vortex = new SerialTransition([enter, exit]);
        Handle(vortex, HandleVortexTransitionBegan, HandleVortexTransitionFinished);
        if (Shark.GetInChildren<BalloonSpawner>() is { } balloons) balloons.BeginTransition();
        return vortex;
    }

    /// <summary>Each transition is used once, so that nobody has to stop listening.</summary>
    static void Handle(Transition transition, Action<Transition> began, Action<Transition> finished)
    {
        transition.Began += (_, _) => began(transition);
        transition.Finished += (_, _) => finished(transition);
    }

    /// <summary>
    /// The three tweens last equally long, so the shark reaches the end, stops turning and vanishes
    /// together.
    /// </summary>
    public Transition CreateSuckPlayerIntoBackgroundTransition(Vector3 startPos, Vector3 endPos, Curve suckRadiusCurve)
    {
        var shark = Shark.Object;
        return new ParallelTransition([
            TweenFactory.SplineTo(shark, Spiral(startPos, endPos, suckRadiusCurve), duration: SuckSeconds),
            TweenFactory.EulerAnglesTo(shark, new Vector3(360, 630, 360), duration: SuckSeconds),
            TweenFactory.ScaleTo(shark, new Vector3(SmallestScale), duration: SuckSeconds, easer: TweenFactory.GetEaserByName("EaseOut"), isLocal: true),
        ]);
    }

    /// <summary>
    /// Each point swings round the start by share times 15 units and is then pulled to the end by
    /// the same share. With a curve from 0 to 1, the middle (share 0.5) swings 7.5 units wide, of
    /// which the pull leaves 3.75; the last point is the end itself.
    /// </summary>
    static Vector3[] Spiral(Vector3 start, Vector3 end, Curve radius)
    {
        var offset = Util.NormalizedXY(start - end) * SpiralWidth;
        var points = new Vector3[SpiralPoints + 1];
        points[0] = start;
        for (var i = 0; i < SpiralPoints; i++)
        {
            var share = radius.At(i / (SpiralPoints - 1f));
            var turned = Vector3.Transform(offset * share, Maths.AngleAxis((i + 1) * SpiralStep, Vector3.UnitZ));
            points[i + 1] = Vector3.Lerp(start + turned, end, Math.Clamp(share, 0, 1));
        }
        return points;
    }

    /// <summary>
    /// Must come before HandleEnterTransitionBegan, or ReleaseAll would also drop the holds taken
    /// there.
    /// </summary>
    void HandleVortexTransitionBegan(Transition vortex)
    {
        Shark.Holds.ReleaseAll();
        Shark.Cinematics.PrepareEnterCinematic();
    }

    void HandleEnterTransitionBegan(Transition enter)
    {
        Shark.Holds.Invulnerable.Take(this);
        Shark.Holds.Still.Take(this);
        if (enter.UserData is true) Shark.Cinematics.EnablePortalBubbles = true;
        else Burst();
        Signals.PlayAt(Shark.position, SoundPlayer.SoundEffect.sfx_teleportIn);
    }

    /// <summary>The shark is out of sight: everything changes now.</summary>
    void HandleEnterTransitionFinished(Transition enter)
    {
        var destination = currentTransition!;
        currentArea = destination.area;
        Shark.Cinematics.EnablePortalBubbles = false;
        // Read before the shark is moved: GoBack uses it as the way home. After a spiral it is the
        // spiral's end point.
        m_originalPlayerPosition = Shark.position;
        Shark.Transform.Position = destination.targetPos;
        Destination = null;
        Shark.velocity = Vector3.Zero;
        // Set directly, as the TimeRestriction property would cut the new time to the old limit:
        // 60 seconds to 30 after an area of 30.
        m_timeRestriction = m_timeLimit = destination.m_timeRestriction;
        GameLogic.ms_gameCamera.Snap();
        CurrentAreaSubject.SetValue(destination.area).Begin();
        if (Shark.GetInChildren<BalloonSpawner>() is { } balloons) balloons.EndTransition();
    }

    void HandleExitTransitionBegan(Transition exit)
    {
        Signals.PlayAt(Shark.position, SoundPlayer.SoundEffect.sfx_teleportOut);
        Burst();
        Shark.Cinematics.PrepareExitCinematic();
        if (currentArea is Area.Arctic or Area.VolcanoIsland or Area.Titanic) Shark.healthPower = Shark.healthPowerMax;
    }

    void HandleExitTransitionFinished(Transition exit)
    {
        Shark.Holds.Invulnerable.Release(this);
        SetFree();
        HideAbilityButton(false);
    }

    void HandleVortexTransitionFinished(Transition vortex)
    {
        // A copy, so that later changes to the area's entry don't reach what TryGoBack and GoBack
        // read.
        m_lastTransition = currentTransition! with { };
        Shark.Cinematics.PrepareExitCinematic();
        currentTransition = null;
        SetFree();
    }

    /// <summary>
    /// Called when the exit finishes and again when the whole vortex does.
    /// </summary>
    void SetFree()
    {
        Shark.Holds.Still.Release(this);
        Shark.Steering.ResetVelocity();
    }

    void Burst() => ParticleManager.EmitBatchedParticle(currentTransition!.m_particleEffect, Shark.position);
}
