namespace Brinefang;

/// <summary>
/// A power of the player's shark that runs for a while once it was fired. Whatever ends it, it gives back all that it took.
/// </summary>
public abstract class FiredPower : AbilityControl
{
    bool runs;

    protected static Player Shark => GameLogic.ms_player;

    /// <summary>It roars at the moment.</summary>
    protected bool Roars { get; private set; }

    /// <summary>It takes another shape at the moment.</summary>
    protected bool Changes { get; private set; }

    protected static bool RushPowerWorks => Shark.Powers.m_goldRushAbility is var power && power && power.IsAbilityActive();

    /// <summary>Seconds since it was fired.</summary>
    protected float Age { get; private set; }

    public override bool CanBeFired => Shark && !Shark.isDead && !runs;
    public override bool IsAbilityActive() => runs;

    public override void OnActivateAbility()
    {
        if (!CanBeFired) return;
        (runs, Age) = (true, 0);
        Begin();
    }

    public override bool SetAbility(bool turnOn)
    {
        if (turnOn || !runs) return false;
        Finish();
        return true;
    }

    protected override void OnUpdate()
    {
        if (!runs || App.paused || Shark.isDead) return;
        Age += Clock.Delta;
        if (Roars && (Shark.animControl.state != AnimControl.State.roar || Shark.animControl.isFinished)) EndRoar();
        if (Changes && (Shark.animControl.state != AnimControl.State.transform || Shark.animControl.isFinished)) EndChange();
        GoOn();
    }

    /// <summary>At once: after the end of a run no other frame comes.</summary>
    public override void CutShort()
    {
        base.CutShort();
        if (EyesEnabled) GlowEyes(false);
    }

    protected void Finish()
    {
        runs = false;
        if (Roars) EndRoar();
        if (Changes) EndChange();
        End();
    }

    /// <summary>Once; then it swims on.</summary>
    protected void Roar(AnimControl.AnimID clip = AnimControl.AnimID.transform)
    {
        Roars = true;
        Shark.animControl.PlaySimpleOneShot(AnimControl.State.roar, clip);
    }

    void EndRoar()
    {
        Roars = false;
        if (Shark.animControl.state == AnimControl.State.roar) SwimOn();
    }

    /// <summary>On land it stands still for that.</summary>
    protected void Change()
    {
        Changes = true;
        if (Shark.Shore.isBeached) Shark.Holds.Still.Take(this);
        Shark.animControl.PlaySimpleOneShot(AnimControl.State.transform, Shark.Shore.isBeached ? AnimControl.AnimID.custom6 : AnimControl.AnimID.custom5);
    }

    void EndChange()
    {
        Changes = false;
        Shark.Holds.Still.Release(this);
        if (Shark.animControl.state == AnimControl.State.transform) SwimOn();
    }

    /// <summary>Its eyes glow, and its second skin shows, while its power works and while it boosts.</summary>
    protected void LookAngry(bool works)
    {
        var isAngry = !Shark.isDead && (works || Shark.Boost.isBoosting);
        if (isAngry != EyesEnabled) GlowEyes(isAngry);
    }

    void GlowEyes(bool on)
    {
        EyesEnabled = on;
        EnableEyesEffects(on);
    }

    protected abstract void Begin();
    protected abstract void GoOn();
    protected abstract void End();

    /// <summary>The clip that follows: swimming, or lying on land.</summary>
    protected static void SwimOn()
    {
        if (Shark.isDead) return;
        if (Shark.Shore.isBeached) Shark.animControl.PlayBeached(Shark.MovementControl.m_walkSpeedMultiplier);
        else Shark.animControl.PlaySwim(0);
    }
}
