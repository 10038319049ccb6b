namespace Brinefang;

/// <summary>The evolved sharkjira's gold rush: it burns, and so does whatever comes near.</summary>
public sealed class Inferno : SharkPart, IRushPower
{
    /// <summary>Fire and the collider that kills.</summary>
    public SceneObject m_infernoVFX = null!;

    public int RushOrder => 7;

    protected override void OnStart()
    {
        StopInferno();
        Shark.Holds.AllReleased += StopInferno;
    }

    public bool StartRush()
    {
        PowerTexts.Shout("IG_TEXTPULSE_MAGMAJIRA_ATOMICBREATH", 0.5f);
        m_infernoVFX.SetActive(true);
        return true;
    }

    public bool EndRush()
    {
        StopInferno();
        return true;
    }

    public void StopInferno() => m_infernoVFX.SetActive(false);
}
