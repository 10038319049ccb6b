/*
 * Lends the shark a power chosen by the species it has just killed. Kills come in through the
 * event that OnStart subscribes to; Take puts a new power on, and Drop removes it when time runs
 * out, when all holds are released, or when another replaces it. m_currentAbilityData says what is
 * held, and null means nothing. Powers, fire immunity, jets, colours, glow and particles are set
 * in Take and undone in Drop, so an addition to one needs its counterpart in the other.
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

        /// <summary>Of the light about its outline.</summary>
        public Color m_fresnelColor = Color.White;

        /// <summary>Shown while it has this power.</summary>
        public SceneObject m_particleSkill = null!;

        /// <summary>Some powers come with jets.</summary>
        public JetPack? m_jetPack;
    }

    public AbilityData[] m_abilities = [];
    public float m_abilityDuration = 5;   // seconds
    public float m_quipProbability = 0.33f;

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
        // A species that isn't in the table changes nothing, not even the time left.
        if (Array.Find(m_abilities, one => one.m_eaten == type) is not { } taken) return;
        // Also reset for the kind already held: with five seconds, a second such kill after four
        // makes the power last nine in all.
        m_stateTime = 0;
        if (taken != m_currentAbilityData) Take(taken);
    }

    void Take(AbilityData taken)
    {
        // Has to be read before Drop, which clears the field and would make each change look like
        // the first.
        var isFirst = m_currentAbilityData is null;
        Drop();
        m_currentAbilityData = taken;
        (Shark.Powers.m_ability, Shark.Powers.m_specialAbility) = (taken.m_ability, taken.m_abilityType);
        Shark.Ailments.FireImmunitySpecial = taken.m_abilityType == Player.SpecialAbility.flamethrowerMouth;
        // Cloaking is for a shark without a power, so it ends now and not at that part's next
        // update.
        if (Shark.GetInChildren<CloakingAbility>() is { } cloak) cloak.ClearCloaking();
        if (taken.m_jetPack) Shark.Jets.Borrow(taken.m_jetPack);
        if (isFirst) m_changeSkin.ShowAtOnce(taken.m_colors);
        else m_changeSkin.StartMaterialInterpolation(taken.m_colors);
        m_glow.m_color = taken.m_fresnelColor;
        m_glow.Enabled = true;
        taken.m_particleSkill.SetActive(true);
        Signals.PlayAt(Shark.position, SoundPlayer.SoundEffect.sfx_AntidotePowerUp);
        MissionEventManager.FireMetamorfingEvent();
        Edible.LiveEvent?.AddGenericEvent("CountMetamorfing", 1);
        PowerTexts.Show(Util.RandBool() ? "IG_TEXTPULSE_SK_SPECIAL_COPYCAT" : "IG_TEXTPULSE_SK_SPECIAL_SHARKSORBED", m_quipProbability);
    }

    void Drop()
    {
        if (m_currentAbilityData is not { } held) return;
        // Ends the power before Shark.Powers lets go of it, as otherwise it could stay on with
        // nobody left to switch it off.
        held.m_ability.SetAbility(false);
        (m_currentAbilityData, Shark.Powers.m_ability, Shark.Powers.m_specialAbility) = (null, null, Player.SpecialAbility.none);
        Shark.Ailments.FireImmunitySpecial = false;
        if (Shark.animControl.state == AnimControl.State.shoot) Shark.animControl.PlaySwim(0);   // nobody else ends that clip
        if (held.m_jetPack) Shark.Jets.GiveBack(held.m_jetPack);
        m_changeSkin.StartBlendTextures(inverse: true);
        m_glow.Enabled = false;
        held.m_particleSkill.SetActive(false);
    }

    protected override void OnUpdate()
    {
        if (m_currentAbilityData is null || App.paused) return;
        m_stateTime += Clock.Delta;
        if (m_stateTime >= m_abilityDuration) Drop();
    }
}
