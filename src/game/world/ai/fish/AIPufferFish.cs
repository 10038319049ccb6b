/*
 * Two reasons puff it up: a timer that flips m_doingAutoPuff, and the chase state. Each frame
 * UpdatePuffing joins them into one wish, hands a change to the PufferFishAnimControl, and scales
 * the body by how far the clip has come. Being puffed also switches m_edible's useMinSharkType on,
 * and a failed bite hurts the biter.
 */
namespace Brinefang;

/// <summary>Puffs up now and then, and whenever the shark is near; small sharks can't eat it then.</summary>
public class AIPufferFish : AIGenericFish
{
    /// <summary>How much larger it gets.</summary>
    public float m_extraPuffedScale = 0.3f;

    /// <summary>Seconds that it stays puffed without a reason, and the pause between.</summary>
    public float m_autoPuffedTimeOff = 3, m_autoPuffedTimeOn = 2;

    PufferFishAnimControl? m_pufferFishAnimControl;
    SoundSource m_audioSource = null!;
    float m_baseScale = 1;
    float m_autoPuffWaitTimer;
    bool m_doingAutoPuff;

    protected override void OnStart()
    {
        base.OnStart();
        m_pufferFishAnimControl = Get<PufferFishAnimControl>();
        m_audioSource = Add<SoundSource>();
        m_baseScale = Transform.LocalScale.X;
        if (m_edible) m_edible.useMinSharkType = false;
        // The first slim phase lasts m_autoPuffedTimeOff; later ones last m_autoPuffedTimeOn.
        m_autoPuffWaitTimer = m_autoPuffedTimeOff;
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        base.OnUpdate();
        if (m_state != State.die && m_pufferFishAnimControl) UpdatePuffing(m_pufferFishAnimControl);
    }

    void UpdatePuffing(PufferFishAnimControl body)
    {
        m_autoPuffWaitTimer -= Clock.Delta;
        if (m_autoPuffWaitTimer <= 0)
        {
            m_doingAutoPuff = !m_doingAutoPuff;
            // Going by the flag, m_autoPuffedTimeOff is the length of the puffed phase: by default
            // 3 seconds round, then 2 slim.
            m_autoPuffWaitTimer = m_doingAutoPuff ? m_autoPuffedTimeOff : m_autoPuffedTimeOn;
        }
        var shouldPuff = m_doingAutoPuff || m_state == State.chase;
        // Acting only on a change keeps the sound from starting again in each frame.
        if (shouldPuff != body.puffed) Puff(body, shouldPuff);

        // While puffing up, the body is at full size after a quarter of the clip: a factor of 0.1
        // counts as 0.4, which gives 1.12 times the base scale. Deflating follows the clip evenly.
        var puffed = body.isPuffingUp ? MathF.Min(1, 4 * body.puffedFactor) : body.puffedFactor;
        var scale = m_baseScale * (1 + puffed * m_extraPuffedScale);
        if (scale != Transform.LocalScale.X) Transform.LocalScale = new Vector3(scale);
    }

    void Puff(PufferFishAnimControl body, bool up)
    {
        body.puffed = up;
        if (m_edible) m_edible.useMinSharkType = up;
        if (up) Signals.PlayFrom(m_audioSource, SoundPlayer.SoundEffect.sfx_puffapuff);
    }

    /// <summary>Keeps to its place and shows how large it is.</summary>
    protected override void UpdateChase()
    {
        if (!HasTarget)
        {
            SetStateWander();
            return;
        }
        var goal = Home.NextSwayPoint();
        Home.ClampToWaterLine(ref goal);
        if (m_movementControl) m_movementControl.MoveTowardsPoint(goal, false, false);
        if (m_stateTime > m_evadeTimeout) SetStateWander();
    }

    public override void OnFailedBite(Eater? eater, bool showNeedBiggerSharkHud) =>
        Attack.HurtBiter(eater, m_audioSource, SoundPlayer.SoundEffect.sfx_puffa_attack);
}
