/*
 * Builds and runs the trip that AreaTransitionManager has accepted. Create joins a vanishing and a
 * growing transition into one and hooks a method to each beginning and end: Prepare, Leave,
 * Arrive, Appear, BeAtHome and End. The manager owns the trip's data and the current area; this
 * class reads the trip through Way and calls back to the manager to move the shark and to close
 * the trip. The holds on the shark are taken and released in this object's name.
 */
using Area = Brinefang.AreaTransitionManager.Area;
using AreaTransition = Brinefang.AreaTransitionManager.AreaTransition;

namespace Brinefang;

/// <summary>The way to another area: the shark is sucked in or shrinks away, appears elsewhere and grows back.</summary>
sealed class VortexTravel(AreaTransitionManager areas)
{
    const float SuckSeconds = 2, ShrinkSeconds = 1, GrowSeconds = 0.5f;
    const float SmallestScale = 0.00001f;
    const int SpiralPoints = 20;
    const float SpiralWidth = 15;       // units
    const float SpiralStep = 45;        // degrees from point to point

    static Player Shark => GameLogic.ms_player;
    static float SharkScale => App.ms_sharkStats.Current.sharkScale;

    /// <summary>
    /// Set by the manager before it calls Create and null again after EndTransition, so it may be
    /// read only in between.
    /// </summary>
    AreaTransition Way => areas.currentTransition!;

    /// <summary>The caller begins it.</summary>
    public Transition Create(bool suckIn, Vector3 suckEndPoint, Curve? suckRadiusCurve)
    {
        // Both are read before anything shrinks: the size to grow back to, and the stat scale that
        // belongs to that size.
        var (size, scale) = (Shark.Transform.LocalScale, SharkScale);
        Shark.ConstantForce.Enabled = false;

        Transition enter = suckIn
            ? SuckIn(Shark.position, suckEndPoint, suckRadiusCurve ?? 1)
            : TweenFactory.ScaleTo(Shark.Object, new Vector3(SmallestScale), duration: ShrinkSeconds, isLocal: true);
        // A closure carries suckIn to Leave, which bursts only when there is no spiral.
        Handle(enter, () => Leave(suckIn), Arrive);
        var exit = TweenFactory.ScaleTo(Shark.Object, size, duration: GrowSeconds, isLocal: true);
        Handle(exit, Appear, () =>
        {
            // With size 2 and a stat scale that went from 1 to 1.5 on the way, the tween ends at 2
            // and this line makes it 3. Unchanged stats give a factor of 1.
            Shark.Transform.LocalScale = size * (SharkScale / scale);   // it may have grown on the way, or become a wolf
            BeAtHome();
        });
        var vortex = new SerialTransition([enter, exit]);
        Handle(vortex, Prepare, End);
        // Told at creation, before the caller begins the vortex; Arrive tells them the end.
        if (Shark.GetInChildren<BalloonSpawner>() is { } balloons) balloons.BeginTransition();
        return vortex;
    }

    /// <summary>Each transition is used once, so that nobody has to stop listening.</summary>
    static void Handle(Transition transition, Action began, Action finished)
    {
        transition.Began += (_, _) => began();
        transition.Finished += (_, _) => finished();
    }

    static ParallelTransition SuckIn(Vector3 startPos, Vector3 endPos, Curve suckRadiusCurve)
    {
        var shark = Shark.Object;
        return new ParallelTransition([
            TweenFactory.SplineTo(shark, Spiral(startPos, endPos, suckRadiusCurve), duration: SuckSeconds),
            TweenFactory.EulerAnglesTo(shark, new Vector3(360, 630, 360), duration: SuckSeconds),
            TweenFactory.ScaleTo(shark, new Vector3(SmallestScale), duration: SuckSeconds, easer: TweenFactory.GetEaserByName("EaseOut"), isLocal: true),
        ]);
    }

    /// <summary>
    /// The points turn by 45 degrees each, from 45 to 900, which makes two and a half turns.
    /// </summary>
    static Vector3[] Spiral(Vector3 start, Vector3 end, Curve radius)
    {
        var offset = Util.NormalizedXY(start - end) * SpiralWidth;
        var points = new Vector3[SpiralPoints + 1];
        points[0] = start;
        for (var i = 0; i < SpiralPoints; i++)
        {
            // The float divisor keeps the fraction, so the curve is read from 0 at the first step
            // to 1 at the twentieth.
            var share = radius.At(i / (SpiralPoints - 1f));
            var turned = Vector3.Transform(offset * share, Maths.AngleAxis((i + 1) * SpiralStep, Vector3.UnitZ));
            // A curve may leave the range 0 to 1; the clamp keeps the pull from going past the end
            // or back behind the start.
            points[i + 1] = Vector3.Lerp(start + turned, end, Math.Clamp(share, 0, 1));
        }
        return points;
    }

    /// <summary>
    /// Has to run before Leave, whose own holds ReleaseAll would otherwise drop.
    /// </summary>
    static void Prepare()
    {
        Shark.Holds.ReleaseAll();
        Shark.Cinematics.PrepareEnterCinematic();
    }

    void Leave(bool suckedIn)
    {
        Shark.Holds.Invulnerable.Take(this);
        Shark.Holds.Still.Take(this);
        if (suckedIn) Shark.Cinematics.EnablePortalBubbles = true;
        else Burst();
        Signals.PlayAt(Shark.position, SoundPlayer.SoundEffect.sfx_teleportIn);
    }

    /// <summary>The shark is out of sight: everything changes now.</summary>
    void Arrive()
    {
        Shark.Cinematics.EnablePortalBubbles = false;
        // Needs Way, and comes before Appear, which asks the manager for the new area to decide
        // whether to heal.
        areas.Arrive(Way);
        if (Shark.GetInChildren<BalloonSpawner>() is { } balloons) balloons.EndTransition();
    }

    void Appear()
    {
        Signals.PlayAt(Shark.position, SoundPlayer.SoundEffect.sfx_teleportOut);
        Burst();
        Shark.Cinematics.PrepareExitCinematic();
        if (areas.currentArea is Area.Arctic or Area.VolcanoIsland or Area.Titanic) Shark.healthPower = Shark.healthPowerMax;
    }

    void BeAtHome()
    {
        Shark.Holds.Invulnerable.Release(this);
        SetFree();
        AreaTransitionManager.HideAbilityButton(false);
    }

    void End()
    {
        Shark.Cinematics.PrepareExitCinematic();
        // Clears Way, so nothing after this line may call Burst.
        areas.EndTransition();
        SetFree();
    }

    void SetFree()
    {
        Shark.Holds.Still.Release(this);
        Shark.Steering.ResetVelocity();
    }

    void Burst() => ParticleManager.EmitBatchedParticle(Way.m_particleEffect, Shark.position);
}
