namespace Brinefang;

/// <summary>Keeps a portal closed for some time after its use, by the clock of the device.</summary>
public sealed class TimeLock(TimeSpan cooldown = default)
{
    public DateTime NextUnlockTime { get; set; } = Clock.Now;
    public TimeSpan CooldownDuration { get; set; } = cooldown;

    public void Lock() => NextUnlockTime = Clock.Now + CooldownDuration;
    public bool IsLocked(DateTime? reference = null) => (reference ?? Clock.Now) < NextUnlockTime;

    /// <summary>Negative once it is open.</summary>
    public TimeSpan GetTimeUntilUnlocked(DateTime? reference = null) => NextUnlockTime - (reference ?? Clock.Now);
}
