namespace Brinefang;

/// <summary>The evolved sharkjira's gold rush: it burns, and so does whatever comes near.</summary>
public sealed class Inferno : SharkPart, IRushPower
{
    const float FlareSeconds = 0.4f;   // until it has its full size: a crowd that dies in one frame would make it a long one

    /// <summary>Fire and the collider that kills.</summary>
    public SceneObject m_infernoVFX = null!;

    float age;

    public int RushOrder => 7;

    protected override void OnStart()
    {
        StopInferno();
        Shark.Holds.AllReleased += StopInferno;
    }

    public bool StartRush()
    {
        PowerTexts.Shout("IG_TEXTPULSE_MAGMAJIRA_ATOMICBREATH", 0.5f);
        age = 0;
        Flare();
        m_infernoVFX.SetActive(true);
        return true;
    }

    protected override void OnPhysicsStep()
    {
        if (m_infernoVFX.Active && age < FlareSeconds) Flare();
    }

    void Flare()
    {
        age += Clock.Step;
        m_infernoVFX.Transform.LocalScale = new Vector3(MathF.Min(age / FlareSeconds, 1));
    }

    public bool EndRush()
    {
        StopInferno();
        return true;
    }

    public void StopInferno() => m_infernoVFX.SetActive(false);
}
