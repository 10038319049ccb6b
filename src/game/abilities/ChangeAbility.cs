namespace Brinefang;

[Pending("no power is copied yet")]
public class ChangeAbility : SharkPart
{
    protected override void OnStart() => Shark.Bite.Killed += kill => OnEnemyBitten(kill.Victim.TypeID);

    /// <summary>Takes over the power of a bitten shark.</summary>
    public void OnEnemyBitten(TypeAttributes.TypeID type) { }
}
