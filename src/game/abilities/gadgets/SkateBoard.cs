/*
 * Runs the board from OnUpdate: Ride unfolds it and builds up roll while the shark is beached high
 * enough, and otherwise the wheels fall silent, the roll fades and the board may fold. The
 * timeouts count down to zero and gate the sounds, the folding and the tricks. Show turns the
 * eased values shown and flip into scale and rotation each frame. PerformTrick is called from
 * outside and spends the boost on a jump.
 */
namespace Brinefang;

/// <summary>Unfolds under a shark on land and rolls with it. There the boost jumps, and with a full bar it flips the board for a coin.</summary>
public class SkateBoard : Component
{
    const float FoldSeconds = 0.1f, WheelSeconds = 1;
    const float BumpSeconds = 0.2f;   // shorter hops don't silence the wheels
    const float UnfoldSpeed = 6, FlipSeconds = 0.6f;
    const float FlipPower = 0.75f;   // share of the bar
    const float FastestRoll = 5;

    public float m_trickResetTime = 2, m_trickJumpStrength = 0.05f, m_angularMomentumStrength = 0.25f;

    /// <summary>It stands on this while it is unfolded.</summary>
    public CapsuleCollider? m_collider;

    SoundSource? m_sfxOnOff, m_sfxLoop;
    Vector3 size;
    float shown, flip, loudness;
    float m_trickTimeout, m_collapseTimeout, m_wheelRollTimeout, m_bumpTimeout;

    [NotAuthored] public bool m_skateboardActive;
    [NotAuthored] public Vector3 m_angularMomentum;

    static Player Shark => GameLogic.ms_player;

    protected override void OnStart()
    {
        if (!Shark) { Destroy(this); return; }   // on show in a menu
        if (GetAll<SoundSource>() is [var first, var second, ..]) (m_sfxOnOff, m_sfxLoop) = (first, second);
        // Taken before the first Show, which overwrites the scale with a share of this.
        size = Transform.LocalScale;
        Show();
    }

    protected override void OnUpdate()
    {
        if (App.paused || !Shark) return;
        var height = Shark.position.Y - GameLogic.WaterHeight;
        var isGiant = Shark.IsMegaShark;
        // It unfolds above 0.5 but folds only below 0, or 2.5 and 2 for a mega shark, so small
        // changes of height don't make it flap.
        if (Shark.Shore.isBeached && !Shark.Jets.isJetPackBoosting && height > (isGiant ? 2.5f : 0.5f)) Ride();
        else
        {
            if (Util.SubClamp(ref m_bumpTimeout, Clock.Delta, 0)) Signals.Silence(m_sfxLoop);
            // The tests before SubClamp keep the timeout from running while the board is folded or
            // the shark is merely in the air.
            if (m_skateboardActive && (height < (isGiant ? 2 : 0) || Shark.Jets.isJetPackBoosting) && Util.SubClamp(ref m_collapseTimeout, Clock.Delta, 0))
                Fold();
            // The clamp stops a frame longer than a second from reversing the roll.
            m_angularMomentum *= 1 - Math.Clamp(Clock.Delta, 0, 1);
        }
        m_wheelRollTimeout = MathF.Max(m_wheelRollTimeout - Clock.Delta, 0);
        m_trickTimeout = MathF.Max(m_trickTimeout - Clock.Delta, 0);
        shown = Maths.MoveTowards(shown, m_skateboardActive ? 1 : 0, UnfoldSpeed * Clock.Delta);
        flip = MathF.Max(flip - Clock.Delta / FlipSeconds, 0);
        Show();
    }

    /// <summary>Folded it hides under the belly.</summary>
    void Show()
    {
        // Folded, the board keeps 0.35, 0.3 and 0.5 of its size along the three axes; at shown = 1
        // it has all of it.
        Transform.LocalScale = size * new Vector3(0.35f + 0.65f * shown, MathF.Max(shown, 0.3f), 0.5f + 0.5f * shown);
        // flip falls from 1 to 0, which is one whole turn ending in the pose where it began.
        Transform.LocalRotation = Maths.AngleAxis(360 * flip, Vector3.UnitX);
        if (m_collider) m_collider.Enabled = m_skateboardActive && Shark.CachedCollider.Enabled;
    }

    void Ride()
    {
        if (!m_skateboardActive)
        {
            m_skateboardActive = true;
            (m_collapseTimeout, m_wheelRollTimeout) = (FoldSeconds, WheelSeconds);
            Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_CraneRelease);
        }
        m_bumpTimeout = BumpSeconds;
        // A silent loop means that the board has just unfolded or was off the ground for longer
        // than a bump, so the landing is heard once and not on every frame.
        if (m_sfxLoop && !m_sfxLoop.IsPlaying)
        {
            Signals.PlayFrom(m_sfxLoop, SoundPlayer.SoundEffect.sfx_SkateBoardGo);
            Signals.PlayFrom(m_sfxOnOff, SoundPlayer.SoundEffect.sfx_SkateBoardLand);
        }
        // Full volume is reached at speed 12, and going from silent to full takes at least half a
        // second.
        loudness = Maths.MoveTowards(loudness, Math.Clamp(Shark.velocity.Length() / 12, 0, 1), 2 * Clock.Delta);
        if (m_sfxLoop) m_sfxLoop.Volume = loudness;
        // Level ground has a normal without X and adds nothing; a slope pushes to the side its
        // normal leans to.
        var push = m_angularMomentum.X + Shark.Shore.beachNormal.X * m_angularMomentumStrength;
        m_angularMomentum = new(Math.Clamp(push, -FastestRoll, FastestRoll), 0, 0);
    }

    void Fold()
    {
        m_skateboardActive = false;
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_CraneRelease);
    }

    public void PerformTrick()
    {
        // m_wheelRollTimeout bars tricks for a second after unfolding and after a flip,
        // m_trickTimeout after any trick.
        if (Shark.Jets.hasJetPack || !m_skateboardActive || m_trickTimeout > 0 || m_wheelRollTimeout > 0) return;
        m_trickTimeout = m_trickResetTime;
        var power = Shark.Boost.boostPower;
        // A power of 100 gives a jump of 5 at the default strength, and 7.5 for a mega shark.
        var jump = power * m_trickJumpStrength * (Shark.IsMegaShark ? 1.5f : 1);
        Shark.Steering.ApplyJolt(Shark.velocity + Shark.Transform.Up * jump, 1);
        Signals.PlayFrom(m_sfxOnOff, SoundPlayer.SoundEffect.sfx_SkateBoardLand);
        if (power > Boost.m_boostPowerMax * FlipPower) Flip();
        // Emptied last, since jump and flip are both measured by the power before it; even a small
        // jump costs all of it.
        Shark.Boost.boostPower = 0;
    }

    void Flip()
    {
        (flip, m_wheelRollTimeout) = (1, WheelSeconds);
        CoinsDealer.Instance.InstantiateCoins(Transform.Position, 1, isTrash: false);
        Shark.Rewards.AwardPointsHealthBoostCoinsGemsGrowth(0, 0, 0, 1, 0, 0);
        FloatingText.Quip(Localization.Get("IG_TEXTPULSE_SK_SKATE_TRICK"), Transform.Position);
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_CollectCoins);
        Shark.animControl.PlayTurn(AnimControl.TurnType.horizontal);
    }
}
