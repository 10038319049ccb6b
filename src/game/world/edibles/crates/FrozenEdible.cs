/*
 * Draws its reward from BottleSpawnerData, pays exactly that, and throws its own m_debris in a
 * single frame.
 */
namespace Brinefang;

/// <summary>Frozen food, which is chopped to pieces.</summary>
public sealed class FrozenEdible : ContainerEdible
{
    public SceneObject[] m_debris = [];

    protected override ContainerSpawnerData? RewardOf(Spawner spawner) => spawner.Get<BottleSpawnerData>();
    protected override void OnRewardDrawn() => PayWhatWasDrawn();
    protected override SceneObject[] Pieces => m_debris;
    protected override bool BurstsAtOnce => true;

    public override bool OnBitten(Eater? eater, KillStyle killStyle, KillAccumulator killAccumulator)
    {
        // Played before the base handles the bite, so it is heard even if that returns false.
        PlaySound(SoundPlayer.SoundEffect.sfx_chop_1);
        return base.OnBitten(eater, killStyle, killAccumulator);
    }
}
