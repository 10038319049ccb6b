namespace Brinefang;

/// <summary>Keeps a portal closed for some time after its use, by the clock of the device.</summary>
public sealed class TimeLock(TimeSpan cooldown = default)
{
    DateTime opens = Clock.Now;

    /// <summary>Never further away than one cool-down: the clock may have run ahead when it was locked.</summary>
    public DateTime NextUnlockTime
    {
        get
        {
            if (CooldownDuration > TimeSpan.Zero && opens > Clock.Now + CooldownDuration) Lock();
            return opens;
        }
        set => opens = value;
    }

    public TimeSpan CooldownDuration { get; set; } = cooldown;

    public void Lock() => opens = Clock.Now + CooldownDuration;
    public bool IsLocked(DateTime? reference = null) => (reference ?? Clock.Now) < NextUnlockTime;

    /// <summary>Negative once it is open.</summary>
    public TimeSpan GetTimeUntilUnlocked(DateTime? reference = null) => NextUnlockTime - (reference ?? Clock.Now);
}
