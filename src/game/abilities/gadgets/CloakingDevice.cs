/*
 * Counts quiet seconds in OnUpdate and cloaks the shark when they reach m_TimeToActivate. OnStart
 * ties DisableDevice to the shark's attacks, its wounds and the release of its holds, so each of
 * them starts the count anew and lifts a cloak that is on. EnableDevice takes the Unattackable
 * hold and swaps the materials, keeping the old ones in changed for DisableDevice to put back.
 */
namespace Brinefang;

/// <summary>Hides a shark that has kept quiet for a while, until it kills something or gets hurt.</summary>
public class CloakingDevice : Component
{
    public enum CloakState { Inactive, Active, none }

    /// <summary>Quiet seconds.</summary>
    public float m_TimeToActivate = 5;
    public Material? m_targetMaterial;
    public SoundSource? m_cloakAudioSource;

    readonly List<(MeshRenderer Model, Material? Shared, Material Own)> changed = [];
    float m_stateTime;

    /// <summary>
    /// Stays none without a shark, and then neither the count nor EnableDevice does anything.
    /// </summary>
    public CloakState m_state { get; private set; } = CloakState.none;
    static Player Shark => GameLogic.ms_player;

    protected override void OnStart()
    {
        if (!Shark) return;
        m_state = CloakState.Inactive;
        Shark.Gear.CloakingDev = this;
        Shark.Bite.AttackOther += DisableDevice;
        Shark.Wounds.DamageDone += HandleDamageDone;
        Shark.Holds.AllReleased += DisableDevice;
    }

    protected override void OnDestroy()
    {
        if (!Shark) return;
        Shark.Bite.AttackOther -= DisableDevice;
        Shark.Wounds.DamageDone -= HandleDamageDone;
        Shark.Holds.AllReleased -= DisableDevice;
        // Another device may have taken the place since.
        if (Shark.Gear.CloakingDev == this) Shark.Gear.CloakingDev = null;
    }

    void HandleDamageDone(Attack attack) => DisableDevice();

    protected override void OnUpdate()
    {
        if (App.paused || m_state != CloakState.Inactive || Shark.isDead) return;
        m_stateTime += Clock.Delta;
        if (m_stateTime >= m_TimeToActivate) EnableDevice();
    }

    public void EnableDevice()
    {
        if (m_state != CloakState.Inactive) return;
        (m_state, m_stateTime) = (CloakState.Active, 0);
        Shark.Holds.Unattackable.Take(this);
        Signals.PlayFrom(m_cloakAudioSource, SoundPlayer.SoundEffect.sfx_spaceCloakOn);
        foreach (var model in Shark.GetAllInChildren<MeshRenderer>(inactiveToo: true))
        {
            // Noted before the swap, as the next line overwrites what DisableDevice needs.
            changed.Add((model, model.SharedMaterial, model.Material));
            model.SharedMaterial = m_targetMaterial;
        }
    }

    public void DisableDevice()
    {
        // Stands before the test so that it works for an uncloaked shark too: hurt after 4 quiet
        // seconds, it has to wait the full 5 again.
        m_stateTime = 0;
        if (m_state != CloakState.Active) return;
        m_state = CloakState.Inactive;
        Shark.Holds.Unattackable.Release(this);
        Signals.PlayFrom(m_cloakAudioSource, SoundPlayer.SoundEffect.sfx_spaceCloakOn);
        foreach (var (model, shared, own) in changed)
            if (model) (model.SharedMaterial, model.Material) = (shared, own);   // with the colours of skins and wounds
        changed.Clear();
    }

    public bool IsCloaking() => m_state == CloakState.Active;
}
