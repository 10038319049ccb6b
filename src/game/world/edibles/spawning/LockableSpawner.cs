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
