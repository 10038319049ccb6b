/*
 * Opens a crate or gift when the player touches it or, if m_eatIfOutOfScreen is set, when it is
 * off the screen. Both ways lead through Open, which kills it for the player. The reward is drawn
 * from CrateSpawnerData and paid without further chance.
 */
namespace Brinefang;

/// <summary>A supply crate or a gift box. The shark need only touch it.</summary>
public class CrateEdible : ContainerEdible
{
    public bool m_isGift;

    /// <summary>Pays by itself once it is out of view.</summary>
    public bool m_eatIfOutOfScreen;

    protected override ContainerSpawnerData? RewardOf(Spawner spawner) => spawner.Get<CrateSpawnerData>();
    protected override void OnRewardDrawn() => PayWhatWasDrawn();
    protected override SceneObject[] Pieces => m_isGift ? App.ms_particleManager.m_presentGibs : App.ms_particleManager.m_crateGibs;

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // The test of isDying keeps a crate that is already opening from being opened again in the
        // next frame.
        if (m_eatIfOutOfScreen && !isDying && !GameLogic.ms_gameCamera.View.IsOnScreen3D(position)) Open();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Object.Tag == "Player" && !isDying) Open();
    }

    void Open() => KillForPlayer(KillStyle.instagibs);

    public override bool OnBitten(Eater? eater, KillStyle killStyle, KillAccumulator killAccumulator)
    {
        // The result is kept for the caller, and the sound plays whether or not the bite killed.
        var killed = base.OnBitten(eater, killStyle, killAccumulator);
        PlaySound(SoundPlayer.SoundEffect.sfx_PuddingExplode);
        return killed;
    }
}
