/*
 * Listens for kills of its shark and, when the victim's type is in m_abilities, makes the matching
 * power the shark's own. Take installs power, fire immunity, colours and glow together, and Drop
 * undoes them together. Drop runs when the time is up, when Holds reports AllReleased, and before
 * another power is taken. What is held lives in m_currentAbilityData; null means nothing.
 */
namespace Brinefang;

/// <summary>The sharkeleon's: for a while it has the power, and the colour, of the shark that it ate.</summary>
public sealed class ChangeAbility : SharkPart
{
    public sealed class AbilityData
    {
        public TypeAttributes.TypeID m_eaten;
        public Player.SpecialAbility m_abilityType;
        public AbilityControl m_ability = null!;

        /// <summary>In the order of the skin's own.</summary>
        public Color[] m_colors = [];
    }

    public AbilityData[] m_abilities = [];
    public float m_abilityDuration = 5;   // seconds
    public float m_quipProbability = 0.33f;
    public ParticleSystem? m_particle;

    AbilityData? m_currentAbilityData;
    ChangeSkin m_changeSkin = null!;
    GhostSharkGlowing m_glow = null!;
    float m_stateTime;

    protected override void OnStart()
    {
        m_changeSkin = Get<ChangeSkin>()!;
        m_glow = Get<GhostSharkGlowing>()!;
        m_glow.Enabled = false;
        Shark.Bite.Killed += kill => OnEnemyBitten(kill.Victim.TypeID);
        Shark.Holds.AllReleased += Drop;
    }

    /// <summary>Takes over the power of a bitten shark. Another one of its kind makes it last.</summary>
    public void OnEnemyBitten(TypeAttributes.TypeID type)
    {
        if (Array.Find(m_abilities, one => one.m_eaten == type) is not { } taken) return;
        // The clock restarts before the comparison, so a second victim of the same kind prolongs
        // the power without repeating its effects.
        m_stateTime = 0;
        if (taken != m_currentAbilityData) Take(taken);
    }

    void Take(AbilityData taken)
    {
        // The old power must be switched off while it is still known. Drop also starts the skin's
        // way back to its own colours, which the new interpolation below replaces.
        Drop();
        m_currentAbilityData = taken;
        (Shark.Powers.m_ability, Shark.Powers.m_specialAbility) = (taken.m_ability, taken.m_abilityType);
        Shark.Ailments.FireImmunitySpecial = taken.m_abilityType == Player.SpecialAbility.flamethrowerMouth;
        if (Shark.GetInChildren<CloakingAbility>() is { } cloak) cloak.ClearCloaking();
        // The skin blends from what it shows now, index by index, so m_colors may not hold more
        // entries than the skin has colours of its own.
        m_changeSkin.StartMaterialInterpolation(taken.m_colors);
        m_glow.Enabled = true;
        if (m_particle) m_particle.Play();
        Signals.PlayAt(Shark.position, SoundPlayer.SoundEffect.sfx_AntidotePowerUp);
        MissionEventManager.FireMetamorfingEvent();
        Edible.LiveEvent?.AddGenericEvent("CountMetamorfing", 1);
        PowerTexts.Show(Util.RandBool() ? "IG_TEXTPULSE_SK_SPECIAL_COPYCAT" : "IG_TEXTPULSE_SK_SPECIAL_SHARKSORBED", m_quipProbability);
    }

    void Drop()
    {
        // Returns at once when nothing is held, so callers needn't check first.
        if (m_currentAbilityData is not { } held) return;
        held.m_ability.SetAbility(false);
        (m_currentAbilityData, Shark.Powers.m_ability, Shark.Powers.m_specialAbility) = (null, null, Player.SpecialAbility.none);
        Shark.Ailments.FireImmunitySpecial = false;
        m_changeSkin.StartBlendTextures(inverse: true);
        m_glow.Enabled = false;
    }

    protected override void OnUpdate()
    {
        if (m_currentAbilityData is null || App.paused) return;
        m_stateTime += Clock.Delta;
        if (m_stateTime >= m_abilityDuration) Drop();
    }
}
