namespace Brinefang;

public partial class Player
{
    public bool isInvincible => false;
    public bool MoonShieldActive => false;
    public bool IceImmunity => false;
    public bool FireImmunity => false;
    public bool FireImmunityByTime => FireImmunityTime > 0;
    public bool ElectricityImmunity => false;
    public bool ExplosionImmunity => false;
    public bool RoboMineImmunity => false;
    public bool ProjectileImmunity => false;
    public bool BeachAndDeepWaterImmunity => false;
    public bool IsCloaking => false;

    public void OnAttackDamage(float damage, SceneObject? go, DamageBlood damageBlood, bool countBitten) { }
    public bool OnIceTouch(float damageRate, float damageTime, Color damageTint, SceneObject? go, bool freezePlayer, string sender) => false;
    public bool OnPoisonTouch(float damageRate, float damageTime, Color damageTint, SceneObject? go) => false;
    public void StopPoisoning(bool invincible) { }
    public void TryIgniteForSeconds(string attacker, float damagePerSecond, float igniteTimeSeconds) { }
    public void TryShockForSeconds(string attacker, float shockDamageRate, float shockDuration) { }
    public bool CanBeAttacked() => true;
    public bool IsAttackable() => NotAttackableStack < 1;
    public bool CanFireLaser() => true;
    public void OnDamageDone() => DamageDone?.Invoke();
    public void ActivateMoonShield() { }
    public void FlashFireShield() { }
    public void EnableShield(bool value) { }
    public void EnableShield(bool value, string color) { }
}
