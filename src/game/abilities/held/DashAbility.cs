namespace Brinefang;

/// <summary>A boost that begins with a burst of speed. Before it the shark gathers itself, standing still.</summary>
public abstract class DashAbility : HeldPower
{
    public enum EState { None, StartDash, UpdateDash }

    const float ChanceOfText = 0.4f;

    /// <summary>Factors on its boosted speed: at the start, and after a second.</summary>
    public float m_maxSpeedMultiplier = 2.5f, m_minSpeedMultiplier = 1;

    /// <summary>The rate of the clip in which it gathers itself, and the second of that clip at which the burst shows.</summary>
    public float m_animSpeed = 2, m_startDashTime = 0.4f;
    public SoundPlayer.SoundEffect m_sfx;
    public string m_locId = "";

    float m_timer;
    bool m_playDash;

    public EState m_state { get; private set; }

    protected virtual bool WindsUp => true;

    /// <summary>Neither from standing nor in a gold rush.</summary>
    protected override bool CanBegin() => Shark.velocity != Vector3.Zero && !Shark.GoldRush.IsGoldRush;

    protected override void Begin()
    {
        m_timer = 0;
        m_playDash = WindsUp;
        Shark.Factors.Speed.Set(this, 0);
        Signals.PlayAt(Shark.position, m_sfx);
        PowerTexts.Show(m_locId, ChanceOfText, ScreenMessage.EPresetStyle.Info);
        ProcessMaterial(true);
        if (!WindsUp) Dash();
        else
        {
            m_state = EState.StartDash;
            Shark.animControl.SetGlobalRateScale(m_animSpeed);
            Shark.animControl.PlaySimpleOneShot(AnimControl.State.swim, AnimControl.AnimID.custom0);
        }
    }

    void Dash()
    {
        m_state = EState.UpdateDash;
        PlayDashVFX(true);
    }

    protected override void GoOn()
    {
        m_timer += Clock.Delta;
        if (m_state == EState.StartDash) UpdateStartDash();
        else Shark.Factors.Speed.Set(this, Maths.Lerp(m_maxSpeedMultiplier, m_minSpeedMultiplier, MathF.Min(m_timer, 1)));
    }

    void UpdateStartDash()
    {
        if (Shark.animControl.isFinished)
        {
            m_timer = 0;
            Shark.animControl.SetGlobalRateScale(1);
            Shark.animControl.PlaySimpleLoop(AnimControl.State.swim, AnimControl.AnimID.custom1);
            Dash();
        }
        else if (m_playDash && m_timer >= m_startDashTime / m_animSpeed)
        {
            m_playDash = false;
            PlayOnStartDashVFX();
        }
    }

    protected override void End()
    {
        m_state = EState.None;
        Shark.Factors.Speed.TakeBack(this);
        ProcessMaterial(false);
        PlayDashVFX(false);
        if (!WindsUp) return;
        Shark.animControl.SetGlobalRateScale(1);
        if (!Shark.isDead) Shark.animControl.PlaySwim(0);
    }

    protected abstract void ProcessMaterial(bool isOn);
    protected abstract void PlayDashVFX(bool play);

    /// <summary>Once, shortly before it starts.</summary>
    protected virtual void PlayOnStartDashVFX() { }
}
