namespace Brinefang;

/// <summary>
/// A power of the player's shark that runs for a while once it was fired. Whatever ends it, it gives back all that it took.
/// </summary>
public abstract class FiredPower : AbilityControl
{
    bool runs;

    protected static Player Shark => GameLogic.ms_player;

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
        GoOn();
    }

    protected void Finish()
    {
        runs = false;
        End();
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
