namespace Brinefang;

/// <summary>The luminite's gold rush: three burning rays sweep up and down before its horn.</summary>
public sealed class RaysOfExtintion : SharkPart, IRushPower
{
    public BurningBeam[] m_raysVfx = [];

    /// <summary>Seconds of one sweep, and the degrees between which it goes.</summary>
    public float m_moveTimer = 1;
    public float m_minAngle = 8.2f, m_maxAngle = -8.2f;
    public ParticleSystem? m_hornShine;

    const float Glow = 1.5f;

    /// <summary>Sweeps that each ray is ahead of the first.</summary>
    static readonly float[] Phases = [0, 0.5f, 1];

    float m_currentTime;

    public int RushOrder => 4;
    public bool IsActive { get; private set; }

    protected override void OnStart()
    {
        Show(false);
        Shark.Holds.AllReleased += () => { if (IsActive) ActivateRaysOfExtintion(false); };
    }

    public bool StartRush()
    {
        ActivateRaysOfExtintion(true);
        return true;
    }

    public bool EndRush()
    {
        if (IsActive) ActivateRaysOfExtintion(false);
        return true;
    }

    public void ActivateRaysOfExtintion(bool on)
    {
        IsActive = on;
        Show(on);
        Shark.Skin.Glow(on ? Glow : 0);
        if (on)
        {
            Shark.Bite.Cause.Set(this, Edible.DeathCause.RaysOfExtintion);
            Saw();
            return;
        }
        Shark.Bite.Cause.TakeBack(this);
        if (Shark.isDead) return;
        if (Shark.Shore.isBeached) Shark.animControl.PlayBeached(1);
        else Shark.animControl.PlaySwim(0);
    }

    void Show(bool on)
    {
        foreach (var ray in m_raysVfx) ray.Object.SetActive(on);
        if (!m_hornShine) return;
        if (on) m_hornShine.Play();
        else m_hornShine.Stop();
    }

    void Saw() => Shark.animControl.PlaySimpleLoop(AnimControl.State.saw, Shark.Shore.isBeached ? AnimControl.AnimID.custom3 : AnimControl.AnimID.custom6);

    protected override void OnUpdate()
    {
        if (!IsActive) return;
        if (App.paused)
        {
            ActivateRaysOfExtintion(false);   // for the rest of this gold rush
            return;
        }
        m_currentTime += Clock.Delta;
        for (var i = 0; i < m_raysVfx.Length; i++)
        {
            var sweep = (m_currentTime / m_moveTimer + Phases[i % Phases.Length]) % 2;
            m_raysVfx[i].Transform.LocalRotation = Maths.AngleAxis(Maths.Lerp(m_minAngle, m_maxAngle, MathF.Min(sweep, 2 - sweep)), Vector3.UnitZ);
        }
        Shark.Skin.Glow(Glow);   // the end of a dash, or of the button's blinking, has put it out
        if (Shark.animControl.state != AnimControl.State.whip) Saw();
    }
}
