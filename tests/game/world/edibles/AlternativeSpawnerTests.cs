/*
 * Checks that a remote switch decides which bottle the spawner yields. The override is set before
 * the prefab is instantiated, because the spawn type is read straight afterwards, without a step.
 */
namespace Brinefang.Tests;

public sealed class AlternativeSpawnerTests : CreatureTest
{
    [Theory]
    [InlineData(false, TypeAttributes.TypeID.bottle)]
    [InlineData(true, TypeAttributes.TypeID.plasticBottle)]
    public void A_remote_switch_changes_what_drifts_on_the_waves(bool plastic, TypeAttributes.TypeID expected)
    {
        RemoteConfigManager.Instance.OverrideVariable("RemoteConfigSwitch.UsePlasticBottle", plastic);
        var spawner = Content.Load<SceneObject>("Prefabs/Crates/SP_Bottle")!.Instantiate().Get<Spawner>()!;
        Assert.Equal(expected, spawner.spawnType);
    }
}
