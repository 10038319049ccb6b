namespace Brinefang;

/// <summary>Spawns only once something was done.</summary>
public abstract class LockableSpawner : Spawner
{
    public bool IsUnlocked { get; private set; }

    protected abstract bool HasUnlockRequirements();

    public override bool CanSpawn()
    {
        IsUnlocked = HasUnlockRequirements();
        return base.CanSpawn() && IsUnlocked;
    }
}

/// <summary>The mother seal comes when the scene says so.</summary>
public class SealMomLockableSpawner : LockableSpawner
{
    bool m_isUnlockedSealMom;

    public void OnActivateSpawner(bool unlocked) => m_isUnlockedSealMom = unlocked;
    protected override bool HasUnlockRequirements() => m_isUnlockedSealMom;
}

/// <summary>What comes once everything was found that an event has hidden.</summary>
public sealed partial class DeathballLockableSpawner : LockableSpawner
{
    /// <summary>Set by the event; without one nothing comes.</summary>
    [PerSession] public static partial Func<bool>? UnlockCheck { get; set; }

    /// <summary>It may come in full view.</summary>
    protected override bool HasUnlockRequirements()
    {
        if (UnlockCheck is null || !UnlockCheck()) return false;
        WaitUntilOffScreen = false;
        return true;
    }
}
