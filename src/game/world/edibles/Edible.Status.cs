namespace Brinefang;

/// <summary>Stuns, ice, fire, stone, vortex, poison and lures.</summary>
public partial class Edible
{
    public bool CanBeLaserStunned(bool hasToBeBigger) => true;
    public bool CanBeHitStunned(bool hasTobeBigger) => true;
    public bool CanBeStunnedByHit() => true;
    public bool CanBeLandingStunned() => true;
    public bool CanBeMindControlled() => true;
    public bool CanBeFrozen() => true;
    public bool CanBeMedusaStunned() => true;
    public bool CanBeVortexStunned() => true;
    public virtual bool CanBeLured() => true;

    public bool IsLaserStunned() => false;
    public bool IsHitStunned() => false;
    public bool IsFrozen() => false;
    public bool IsVortexStunned() => false;
    public void ResetVortexStun() { }

    public void OnStun(Eater? eater) { }
    public void OnStunEscape(Eater? eater) { }
    public void OnLured(Transform? target, bool on) { }
    public void OnStunHitStars(float stunTime) { }
    public void OnHitStun(float stunTime, ParticleManager.ID fx) { }
    public void OnLaserStun(float stunTime, bool electricShark) { }
    public void OnLaserStunTimeOut() { }
    public virtual void OnFreeze(float freezeTime, bool noSound, bool killOnFreeze) { }
    public void OnFrozenTimeOut() { }
    public virtual void OnIgnite(float igniteTime, KillAccumulator? killAccumulator) { }
    public void OnIgniteAll(float igniteTime, KillAccumulator killAccumulator, ParticleManager.ID particleId) { }
    public void OnMedusaStun(float stunTime, bool killOnMedusaStun) { }
    public void OnMedusaStunTimeOut() { }
    public void OnVortexStun(bool isVoidMouth) { }
    public bool OnPoisonEnemy() => false;
}
