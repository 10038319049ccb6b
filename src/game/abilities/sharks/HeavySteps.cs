/*
 * Answers events of the walking clips: a sound event plays a step where the shark is, and a miscFX
 * event out of the water leaves dust or fire under one foot.
 */
namespace Brinefang;

/// <summary>The steps of a giant on land: loud, and dusty or, once it has evolved, burning.</summary>
public sealed class HeavySteps : SharkPart, IAnimEventReceiver
{
    public bool m_isEvolved;
    public ParticleSystem[] m_fx_stepdust = [];
    public FireTrailController? m_fx_fireTrail;
    public Transform[] m_stepPos = [];

    void IAnimEventReceiver.OnAnimEvent(AnimControl.AnimEventData animEvent)
    {
        // Needs both this part's flag and the stats' ShowEvolved; if either is false, sound and
        // mark are the plain ones.
        var burns = m_isEvolved && App.ms_sharkStats.GetStats(Shark.SharkType).ShowEvolved;
        if (animEvent.animEvent == AnimControl.AnimEvent.sound)
            Signals.PlayAt(Shark.position, burns ? SoundPlayer.SoundEffect.sfx_sharkjira_evolved_step : SoundPlayer.SoundEffect.sfx_sharkjira_step);
        else if (animEvent.animEvent == AnimControl.AnimEvent.miscFX && !Shark.Steering.IsUnderWater) Mark((int)animEvent.userData, burns);
    }

    void Mark(int foot, bool burns)
    {
        // The foot number comes from the clip's userData and is used as an index as it stands, so
        // the arrays need an entry for each number sent.
        if (!burns) m_fx_stepdust[foot].Play();
        else if (m_fx_fireTrail) m_fx_fireTrail.Instantiate(position: m_stepPos[foot].Position, rotation: Quaternion.Identity);
    }
}
