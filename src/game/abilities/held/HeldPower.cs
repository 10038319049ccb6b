namespace Brinefang;

/// <summary>A power that lasts as long as somebody wants it: the boost of the player, or the mind of an enemy.</summary>
public abstract class HeldPower : AbilityControl
{
    /// <summary>An enemy's: it hurts the player's shark, not prey.</summary>
    public bool m_attacksPlayer;

    bool isBaby;

    public bool IsOn { get; private set; }
    public override bool AttacksPlayer { get => m_attacksPlayer; set => m_attacksPlayer = value; }

    protected static Player Shark => GameLogic.ms_player;

    protected override void OnCreate() => isBaby = GetInParents<BabyShark>();

    /// <summary>Companions don't give a hidden shark away.</summary>
    public bool AllowedToUseAbility() => !isBaby || !Shark || !Shark.Wounds.IsCloaking;

    /// <summary>True when it was switched.</summary>
    public sealed override bool SetAbility(bool turnOn)
    {
        turnOn = turnOn && AllowedToUseAbility() && (IsOn || CanBegin());
        if (turnOn == IsOn) return false;
        IsOn = turnOn;
        if (turnOn) Begin();
        else End();
        return true;
    }

    protected override void OnUpdate()
    {
        if (!IsOn) return;
        if (!AllowedToUseAbility() || (App.paused && EndsWithPause)) SetAbility(false);
        else if (!App.paused) GoOn();
    }

    /// <summary>Else it goes on as if nothing had been.</summary>
    protected virtual bool EndsWithPause => false;

    protected virtual bool CanBegin() => true;
    protected abstract void Begin();
    protected abstract void GoOn();
    protected abstract void End();
}
