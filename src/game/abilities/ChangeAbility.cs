namespace Brinefang;

[Pending("no power is copied yet")]
public class ChangeAbility : Component
{
    /// <summary>Takes over the power of a bitten shark.</summary>
    public void OnEnemyBitten(TypeAttributes.TypeID type) { }
}
