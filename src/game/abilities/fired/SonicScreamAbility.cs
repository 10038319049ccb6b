/*
 * Petrifies prey in a cone before the mouth for as long as the scream lasts. Begin starts the
 * sounds, the effect and the animation; GoOn then searches the cone with Petrify on each call, and
 * ends the power through Finish when Age reaches m_sonicScreamTime. End stops the loop and the
 * effect. m_wasBeached keeps which of two animations was started, so that it changes when the
 * shark reaches or leaves land.
 */
namespace Brinefang;

/// <summary>The evolved mosasaur's: it screams, and what it screams at turns to stone.</summary>
public sealed class SonicScreamAbility : FiredPower
{
    const float StoneSeconds = 2;
    const float Width = 0.7f;      // radius of the search for each unit of the cone's length

    public SceneObject? m_effect;

    /// <summary>The far end of the cone.</summary>
    public Transform m_sizePoint = null!;
    public SoundSource? m_loopSound;

    /// <summary>How well something must lie ahead: 1 exactly, 0 beside the mouth.</summary>
    public float m_suctionMinDot = 0.7f;

    /// <summary>Seconds.</summary>
    public float m_sonicScreamTime = 2;

    readonly List<Collider> found = [];
    bool m_wasBeached;

    protected override void OnCreate()
    {
        if (m_effect) m_effect.SetActive(false);
    }

    protected override void Begin()
    {
        PowerTexts.Shout("IG_TEXTPULSE_SHARKNAME_SONICSCREAM", 0.3f);
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_sonic_scream_activated);
        Signals.PlayFrom(m_loopSound, SoundPlayer.SoundEffect.sfx_sonic_scream_loop);
        if (m_effect) m_effect.SetActive(true);
        OpenMouth();
    }

    /// <summary>On land it goes on crawling.</summary>
    void OpenMouth()
    {
        m_wasBeached = Shark.Shore.isBeached;
        var clips = Shark.animControl;
        clips.PlaySimpleLoop(AnimControl.State.shoot, m_wasBeached ? AnimControl.AnimID.custom1 : AnimControl.AnimID.shoot);
        if (m_wasBeached) clips.SetLocalRateScale(clips.m_beachedAnimationSpeed * Shark.MovementControl.m_walkSpeedMultiplier);
    }

    protected override void GoOn()
    {
        if (Age >= m_sonicScreamTime)
        {
            Finish();
            return;
        }
        Petrify();
        // Compared first, so that the loop isn't started anew on each call.
        if (Shark.Shore.isBeached != m_wasBeached) OpenMouth();
    }

    void Petrify()
    {
        var mouth = Transform.Position;
        var cone = m_sizePoint.Position - mouth;
        var ahead = Maths.Normalized(cone);
        // With a cone 10 units long the sphere has radius 7 around a point 5 ahead, so it reaches
        // from 2 behind the mouth to 12 ahead; the dot test below takes out what lies beside or
        // behind.
        Physics.OverlapSphere(mouth + cone / 2, cone.Length() * Width, found, GameLogic.layerBitsEdible);
        foreach (var collider in found)
        {
            var prey = Util.GetRootPrefab(collider.Transform);
            var way = Maths.Normalized(prey.Position - mouth);
            // 0.7 lets through what lies within about 45 degrees of the middle. Z is left out of
            // the product.
            if (ahead.X * way.X + ahead.Y * way.Y <= m_suctionMinDot) continue;
            if (prey.Object.Get<Edible>() is not { } edible || !edible.CanBeBitten() || !edible.Status.CanBeMedusaStunned()) continue;
            edible.Status.OnMedusaStun(StoneSeconds, killOnMedusaStun: false);
            Signals.PlayAt(mouth, SoundPlayer.SoundEffect.sfx_medusa_stun);
        }
    }

    protected override void End()
    {
        Signals.Silence(m_loopSound);
        if (m_effect) m_effect.SetActive(false);
        if (UIHudManager.Instance) UIHudManager.Instance.Abilities.AbilityAmount = 0;   // what it ate meanwhile doesn't count
        SwimOn();
    }
}
