namespace Brinefang;

/// <summary>The abyss shark's: its mouth becomes a vortex for a moment.</summary>
public class VoidMouthAbility : FiredPower
{
    public float m_voidMouthMaxTime = 2;   // seconds
    public SoundSource? m_voidMouthSource, m_audioActivated;

    bool m_wasBeached;

    public Vortex Vortex { get; private set; } = null!;

    /// <summary>Seconds of all its times together.</summary>
    public float VoidMouthMissionTimer { get; private set; }

    protected override void OnCreate()
    {
        Vortex = Get<Vortex>()!;
        Vortex.m_isVoidMouth = true;
    }

    protected override void Begin()
    {
        Vortex.RequestEnable();
        OpenMouth();
        Signals.PlayFrom(m_voidMouthSource, SoundPlayer.SoundEffect.sfx_voidMouth);
        Signals.PlayFrom(m_audioActivated, SoundPlayer.SoundEffect.sfx_VortexActive);
    }

    /// <summary>Again whenever it gets up or goes back into the water.</summary>
    void OpenMouth()
    {
        m_wasBeached = Shark.Shore.isBeached;
        Shark.animControl.PlaySimpleLoop(AnimControl.State.shoot, m_wasBeached ? AnimControl.AnimID.custom1 : AnimControl.AnimID.shoot);
    }

    protected override void GoOn()
    {
        VoidMouthMissionTimer += Clock.Delta;
        if (Age >= m_voidMouthMaxTime) Finish();
        else if (Shark.Shore.isBeached != m_wasBeached) OpenMouth();
    }

    protected override void End()
    {
        Vortex.RequestDisable();
        Signals.Silence(m_voidMouthSource);
        Signals.Silence(m_audioActivated);
        SwimOn();
    }
}
