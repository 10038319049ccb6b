namespace Brinefang;

public partial class Player
{
    public float GravityScale => 1;
    public int ExtraLifes => 0;
    public SceneObject? AccessoryTrail => null;
    public float GrowthMultiplier => 0;
    public bool MineEater => false;
    public bool RoboHasMines => RoboMinesProjectilesStored > 0;

    public void ApplyAccessoryGameplayEffects() { }
    public void ApplyAccessoryGameplayEffectsVelk(Accessory.GameplayEffects rixCameraFx) { }
    public bool HasFlakJacket() => false;
    public void UseFlakJacket() { }
    public bool HasCrabFork() => false;
    public void FireRoboMissile(Vector3 pointDir) { }
    public void OnAcivateUltimateAbility() { }
    public bool IsUltimateAbilityPlaying() => false;
    public bool IsWhipOfChaosEnabled() => false;
    public bool IsSonicScreamEnabled() => false;
    public void SetFire(bool on) { }
    public void ActivateSnakeMovement(bool value) { }
}
