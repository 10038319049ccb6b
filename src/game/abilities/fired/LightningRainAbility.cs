namespace Brinefang;

/// <summary>The viking's: it roars, and for a while lightning strikes all prey around it.</summary>
public sealed class LightningRainAbility : FiredPower
{
    const float TIME_RUNAS = 0.55f;          // seconds from the start of the roar to the change
    const float Width = 0.9f, Height = 0.9f; // of the screen, to each side of the shark
    const float Slant = 3;                   // units
    const int Struck = 0x4C200;

    public LightningController m_lightningPrefab = null!;

    /// <summary>That strike at a time.</summary>
    public int m_maxLightnings = 10;

    /// <summary>Seconds of the storm.</summary>
    public float m_duration = 5;

    readonly List<LightningController> m_lightningControllers = [];
    readonly List<Collider> found = [];
    Vector3 m_boxExtends;
    bool storms, isEnding;

    protected override void OnStart()
    {
        EnableVisualEffect(false);
        var screen = CameraView.screenWorldBoundsFast;
        m_boxExtends = new(MathF.Max(screen.w * Width, 10), MathF.Max(screen.h * Height, 6), 5);
        for (var i = 0; i < m_maxLightnings; i++) m_lightningControllers.Add(m_lightningPrefab.Object.Instantiate().Get<LightningController>()!);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!App.paused) LookAngry(storms || (EyesEnabled && RushPowerWorks));
    }

    protected override void Begin()
    {
        isEnding = false;
        Roar();
    }

    protected override void GoOn()
    {
        if (Age < TIME_RUNAS) return;
        if (Age < TIME_RUNAS + m_duration)
        {
            if (!storms) StartStorm();
            FindTarget();
        }
        else if (!isEnding) CallBack();
        else if (storms && (Age >= 2 * TIME_RUNAS + m_duration || !Roars)) EndStorm();
        else if (!storms && !Roars) Finish();
    }

    /// <summary>With another roar; unless its axes fly, then it just stops.</summary>
    void CallBack()
    {
        isEnding = true;
        if (!RushPowerWorks) Roar();
    }

    void StartStorm()
    {
        storms = true;
        EnableVisualEffect(true);
        PowerTexts.Show("IG_TEXTPULSE_VIKING_LIGHTING", 1, ScreenMessage.EPresetStyle.InfoMiddle);
    }

    /// <summary>Everything around the shark that isn't struck yet, as long as there are bolts.</summary>
    void FindTarget()
    {
        Physics.OverlapBox(Transform.Position, m_boxExtends, found, layers: Struck);
        foreach (var collider in found)
        {
            if (collider.Object.GetInParents<SharkCage>() is { } cage) cage.RequestExplode(dueToEating: false);
            else if (collider.Object.GetInParents<Edible>() is { isDying: false } prey && !IsStruck(prey))
            {
                var bolt = FreeBolt();
                if (!bolt) return;
                bolt.Strike(prey, new(prey.position.X + Rng.Range(-Slant, Slant), Transform.Position.Y + m_boxExtends.Y, Transform.Position.Z));
            }
        }
    }

    bool IsStruck(Edible prey)
    {
        foreach (var bolt in m_lightningControllers)
            if (bolt.Target == prey.Transform) return true;
        return false;
    }

    LightningController? FreeBolt()
    {
        foreach (var bolt in m_lightningControllers)
            if (!bolt.IsPlaying) return bolt;
        return null;
    }

    /// <summary>What is still struck dies with it.</summary>
    void EndStorm()
    {
        storms = false;
        foreach (var bolt in m_lightningControllers)
            if (bolt) bolt.Stop();
        EnableVisualEffect(false);
    }

    protected override void End() => EndStorm();
}
