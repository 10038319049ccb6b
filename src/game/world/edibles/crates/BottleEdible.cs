namespace Brinefang;

/// <summary>A bottle, which may belong to a collection.</summary>
public class BottleEdible : ContainerEdible
{
    public SoundPlayer.SoundEffect m_soundEffect = SoundPlayer.SoundEffect.sfx_BaubleExplode;

    protected override ContainerSpawnerData? RewardOf(Spawner spawner) => spawner.Get<BottleSpawnerData>();
    protected override SceneObject[] Pieces => App.ms_particleManager.m_bottleGibs;

    public override bool OnBitten(Eater? eater, KillStyle killStyle, KillAccumulator killAccumulator)
    {
        if (!base.OnBitten(eater, killStyle, killAccumulator)) return false;
        PlaySound(m_soundEffect);
        if (King._Instance._CollectablesManager.OnCollectableCollected(TypeID)) Present();
        return true;
    }

    /// <summary>What is left of it comes before the camera for a moment.</summary>
    void Present()
    {
        if (GetInChildren<ObjectPresenter>() is not { } find) return;
        find.Object.SetParent(null);
        find.Enabled = true;
    }
}
