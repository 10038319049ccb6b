/*
 * Registers the effects of a run with their templates, and decides how each is served. InitPresets
 * sends each ID through InitBatched or InitPooled to InitPreset, which either fetches a shared
 * batcher or fills a free list with ready emitters. A few pools depend on the current shark and
 * its equipment, so App's shark stats and inventory should be in place before this runs.
 */
using static Brinefang.ParticleManager.PlaybackType;

namespace Brinefang;

public partial class ParticleManager
{
    /// <summary>What each preset looks like.</summary>
    public SceneObject? m_bloodTrail, m_bloodCloud, m_bubbleStream, m_bubbleStreamLite, m_mineExplosion, m_bubbleSphere,
        m_surfaceFroth, m_featherPuff, m_beachedDrops, m_swimmerSplash, m_splashJumpSmall, m_splashJumpMedium,
        m_splashJumpLarge, m_surfaceTrailSmall, m_surfaceTrailMedium, m_surfaceTrailLarge, m_splashSmall, m_splashMedium,
        m_splashLarge, m_bubbleSphereBoost, m_smoke, m_bubbleExplosion, m_dustSmall, m_dustLarge, m_laserFlash, m_laserHit,
        m_laserStunSmall, m_laserStunLarge, m_goldStars, m_rocketJet, m_rocketJetLarge, m_rocketJetPyro,
        m_bubbleSphereBoostBig, m_laserStunBlue, m_laserStunBlueLarge, m_bubbleSphereBoostMassive, m_icicles,
        m_mineExplosionNoBubbles, m_newGibs, m_ignited, m_batchedBubble, m_splashLandingStun, m_goldShine,
        m_presentParticle, m_batSmoke, m_ignitedBlue, m_dustExplosion, m_blueExplosion, m_whipImpact, m_smokeHelmet,
        m_rockCrumbling, m_hammerShieldImpact, m_poisonCloud, m_trashGibs, m_behemothMeteorImpact, m_confetiExplosion,
        m_coockiSharkImapct, m_netExplosion;

    /// <summary>The pieces of containers.</summary>
    public SceneObject[] m_crateGibs = [], m_presentGibs = [], m_bottleGibs = [];
    public SceneObject[] m_christmasBaubleGibs = [], m_christmasPuddingGibs = [], m_easterEggGibs = [], m_pumpkinGibs = [];
    public SceneObject[] m_candyGibs = [], m_chocolateGibs = [], m_starGoldGibs = [], m_starSilverGibs = [], m_starRedGibs = [];

    /// <summary>How many of each there are; one is enough for bursts. Some are only made for sharks that need them.</summary>
    void InitPresets()
    {
        // A template that was left empty still gets a preset, only without batcher or free list.
        // Allocate then returns null without logging an error.
        InitBatched(ID.bloodTrail, m_bloodTrail);
        InitBatched(ID.bloodCloud, m_bloodCloud);
        InitBatched(ID.batSmoke, m_batSmoke);
        InitBatched(ID.splashJumpSmall, m_splashJumpSmall);
        InitBatched(ID.splashJumpMedium, m_splashJumpMedium);
        InitBatched(ID.splashJumpLarge, m_splashJumpLarge);
        InitBatched(ID.splashLarge, m_splashLarge);
        InitBatched(ID.splashMedium, m_splashMedium);
        InitBatched(ID.splashSmall, m_splashSmall);
        InitBatched(ID.mineExplosion, m_mineExplosion);
        InitBatched(ID.confetiExplosin, m_confetiExplosion);
        InitBatched(ID.BlueExplosion, m_blueExplosion);
        InitBatched(ID.bubbleExplosion, m_bubbleExplosion);
        InitBatched(ID.featherPuff, m_featherPuff);
        InitBatched(ID.icicles, m_icicles);
        InitBatched(ID.laserHit, m_laserHit);
        InitBatched(ID.laserFlash, m_laserFlash);
        InitBatched(ID.meshGibs, m_newGibs);
        InitBatched(ID.trashGibs, m_trashGibs);
        InitBatched(ID.mineExplosionNoBubbles, m_mineExplosionNoBubbles);
        InitBatched(ID.dustExplosion, m_dustExplosion);
        InitBatched(ID.dustLarge, m_dustLarge);
        InitBatched(ID.batchedBubble, m_batchedBubble);
        InitBatched(ID.cookieSharkImpact, m_coockiSharkImapct);
        // A pool of one serves one user at a time: Allocate gives null to a second until the first
        // emitter is freed or destroyed.
        InitPooled(ID.bubbleSphereBoostBig, m_bubbleSphereBoostBig, 1, underWaterOnly: true);
        InitPooled(ID.beachedDrops, m_beachedDrops, 1);
        InitPooled(ID.bubbleSphereBoost, m_bubbleSphereBoost, 1, underWaterOnly: true);
        InitPooled(ID.goldStars, m_goldStars, 1);
        InitBatched(ID.goldShine, m_goldShine);
        // On weak devices InitPreset halves counts above 5, so 6 becomes 3 and 20 becomes 10,
        // while 4 stays 4.
        InitPooled(ID.dustSmall, m_dustSmall, 6);
        InitBatched(ID.presentParticle, m_presentParticle);
        InitBatched(ID.netExplosion, m_netExplosion);
        // Without the laser these IDs have no preset at all, and Allocate logs an error and
        // returns null for them. The equipment is looked at only here, so a later change has no
        // effect until the presets are made again.
        if (Wears("Laser"))
        {
            InitPooled(ID.laserStunSmall, m_laserStunSmall, 20);
            InitPooled(ID.laserStunLarge, m_laserStunLarge, 20);
        }
        InitPooled(ID.rocketJet, m_rocketJet, 4);
        if (NeedsLargeRocketJet()) InitPooled(ID.rocketJetLarge, m_rocketJetLarge, 4);
        // Fill creates the emitters of a pool at once, so these two cost 120 objects up front, or
        // 60 on weak devices.
        InitPooled(ID.laserStunBlue, m_laserStunBlue, 60);
        InitPooled(ID.laserStunBlueLarge, m_laserStunBlueLarge, 60);
        InitPooled(ID.rocketJetPyro, m_rocketJetPyro, 2);
        InitBatched(ID.ignited, m_ignited);
        InitBatched(ID.ignitedBlue, m_ignitedBlue);
        InitPooled(ID.poisonCloud, m_poisonCloud, 50);
        InitPooled(ID.bubbleSphereBoostMassive, m_bubbleSphereBoostMassive, 1, underWaterOnly: true);
        InitPooled(ID.smoke, m_smoke, 20);
        InitPooled(ID.smokeHelmet, m_smokeHelmet, 20);
        InitPooled(ID.swimmerSplash, m_swimmerSplash, 30);
        InitPooled(ID.surfaceFroth, m_surfaceFroth, 4);
        InitPooled(ID.surfaceTrailMedium, m_surfaceTrailMedium, 10);
        InitPooled(ID.surfaceTrailLarge, m_surfaceTrailLarge, 10);
        InitPooled(ID.surfaceTrailSmall, m_surfaceTrailSmall, 10);
        // Being for under water only, these stop their systems near the surface and play them
        // again once they are deep enough.
        InitPooled(ID.bubbleStream, m_bubbleStream, 20, underWaterOnly: true);
        InitPooled(ID.bubbleStreamLite, m_bubbleStreamLite, 40, underWaterOnly: true);
        InitPooled(ID.bubbleSphere, m_bubbleSphere, 50, underWaterOnly: true);
        InitBatched(ID.splashLandingStun, m_splashLandingStun);
        InitBatched(ID.whipImpact, m_whipImpact);
        InitBatched(ID.rockCrumbling, m_rockCrumbling);
        InitBatched(ID.hammerShieldImpact, m_hammerShieldImpact);
        InitBatched(ID.behemothMeteorImpact, m_behemothMeteorImpact);
    }

    /// <summary>
    /// For effects that last or hang on something: each user holds an emitter of its own until that
    /// is killed.
    /// </summary>
    void InitPooled(ID id, SceneObject? template, int count, bool underWaterOnly = false) => InitPreset(id, template, count, underWaterOnly, Pooled);
    /// <summary>
    /// The count only has to differ from 0, at which InitPreset would stop early. The flag is false
    /// because only pooled emitters read it, so a batched effect is not held under water here.
    /// </summary>
    void InitBatched(ID id, SceneObject? template) => InitPreset(id, template, 1, false, Batched);

    static bool NeedsLargeRocketJet()
    {
        // Relies on the order of SharkType: a gameplay type before greatWhite gets no large jet,
        // whatever it wears.
        if (!App.ms_sharkStats || App.ms_sharkStats.Current.currentGameplaySharkType < SharkType.greatWhite) return false;
        // From there on robo has it by itself, and others need one of the two items. This goes by
        // currentShark, not by the gameplay type tested above.
        return App.ms_sharkStats.currentShark == SharkType.robo || Wears("Jet Pack") || Wears("Baby Robo");
    }

    /// <summary>
    /// True only if the item is found and equipped on the current shark; one equipped on another
    /// shark does not count. An unknown name gives false without an error, so these strings must
    /// follow the item names.
    /// </summary>
    static bool Wears(string item) =>
        App.ms_sharkStats && App.ms_InventoryManager.TheInventory.FindItemByName(item) is { } owned && owned.m_isEquipped[(int)App.ms_sharkStats.currentShark];
}
