/*
 * Passes each attack through a row of defences and, if none stops it, takes the health and shows
 * the hit. The order in OnAttackDamage is the rule of the game: repellers and spike mail come
 * first, then the states in which nothing hurts, then absorbers and the swimming ring. What gets
 * through lowers healthPower before the attacker is noted and the message chosen, because the
 * message depends on whether the shark survived. Health stops at 0 here; dying itself is not
 * carried out, but the noted attacker is kept for it.
 */
namespace Brinefang;

// Every attack on the shark comes in here.
public partial class Player
{
    const float SlowKillSeconds = 7;   // so long after an attack a death is the attacker's

    /// <summary>Blinking after a revival, carried by a cinematic, or held by something.</summary>
    public bool isInvincible => m_deathFlashingTimer > 0 || isInCinematic;

    public bool Unstoppable => m_unstoppable;
    public bool IsInvencibleGhost => m_isInvencibleGhost;

    /// <summary>Out of reach: in its gold rush, or, for the ghost, out of it.</summary>
    public bool IsGoldRushAndInvencible => IsGoldRush != m_isInvencibleGhost;

    public bool IsCloaking => (CloakingDev && CloakingDev.IsCloaking()) || (m_cloakingAbility && m_cloakingAbility.m_isCloaking);

    public bool IsAttackable() => !Holds.Unattackable.IsOn;
    /// <summary>
    /// CanFireLaser supplies the part about being alive and free, so a change to it also changes
    /// who can be attacked.
    /// </summary>
    public bool CanBeAttacked() => CanFireLaser() && IsAttackable() && !IsCloaking;
    public bool CanFireLaser() => !isDead && !isInCinematic;

    /// <summary>`countBitten`: for the missions, a large attacker has bitten the shark.</summary>
    public void OnAttackDamage(float damage, SceneObject? go, DamageBlood damageBlood, bool countBitten)
    {
        // Damage without an object, such as a hard landing, has no attacker and so never counts as
        // large.
        var attacker = go ? go.Get<TypeAttributes>() : null;
        var isLarge = attacker && attacker.OwnsToSpecies(largeEnemiesList);
        var attack = new Attack(damage, go, attacker, isLarge, countBitten);
        // Repellers are asked before any immunity, so they also answer attacks that couldn't have
        // hurt.
        if (Wounds.IsTaken(Wounds.Repellers, attack)) return;
        if (isLarge)
        {
            if (m_spikeMail && !IsGoldRush && m_spikeMail.UseMail(go!)) return;
            // Fired before the immunities are checked: a bite counts for the missions even if it
            // does no harm, unless a repeller or the spike mail stopped it.
            if (countBitten) MissionEventManager.FirePlayerBittenEvent();
        }
        if (IsGodMode || isDead || isInvincible || MoonShieldActive) return;
        if (IsGoldRushAndInvencible)
        {
            // With the gold rush off, only the ghost can get here, so the mocking text is its
            // alone.
            if (!IsGoldRush && isLarge && countBitten && Rng.Chance(m_noDamageTextProbability)) LaughAtBite();
            return;
        }
        // Absorbers come after the immunities, so they are asked only about attacks that would
        // otherwise hurt.
        if (Wounds.IsTaken(Wounds.Absorbers, attack)) return;
        if (go && m_donutFloat && m_donutFloat.IsInmune())
        {
            // The ring takes spears and large attackers other than lionfish. Anything else goes
            // past it and hurts the shark as usual.
            if (attacker && TakesRingFor(attacker, isLarge))
            {
                m_donutFloat.OnBitten(Maths.Normalized(position - go.Transform.Position));
                return;
            }
        }
        else if (isLarge && IsXenoEvolved && go!.Get<Edible>() is { } edible) edible.Poison.OnPoisonEnemy();

        Wounds.Tell(attack);
        App.ms_killManager.TheBonusMultiplierManager.Reset();
        // Damage of 20 with a scale of 1.5 and an easy start of 0.5 costs 15; a shark with 10 left
        // ends at 0, not at -5.
        healthPower = MathF.Max(healthPower - damage * m_incomingDamageScale * (IsEasyStart ? m_easyStartDamageMultiplier : 1), 0);
        if (go)
        {
            NoteAttacker(attacker);
            TellOfAttack(go);
        }
        ReactToHit();
        TintByHit();
        ParticleManager.EmitBatchedParticle(ParticleManager.ID.bloodCloud, position);
    }

    static bool TakesRingFor(TypeAttributes attacker, bool isLarge) =>
        attacker.ID == TypeAttributes.TypeID.spear || (isLarge && attacker.ID != TypeAttributes.TypeID.lionfish);

    static void LaughAtBite() => Show(
        Localization.Get(Util.RandBool() ? "IG_TEXTPULSE_BITE_PLAYER_INFINCIBLE" : "IG_TEXTPULSE_BITE_PLAYER_NOHARM"),
        style: ScreenMessage.EPresetStyle.BigInfo);

    /// <summary>Kept as a copy, because the attacker may be gone when the shark dies.</summary>
    void NoteAttacker(TypeAttributes? attacker)
    {
        // Damage without an object doesn't come here, so the attacker before it stays on record
        // and the time isn't extended.
        m_slowKillAwardToleranceTimer = SlowKillSeconds;
        m_lastAttacker = attacker ? attacker.ID : TypeAttributes.TypeID.unassigned;
        // Cleared even if the new attacker has no species, or those of the previous one would be
        // taken for its own.
        m_lastAttackerSpecies.Clear();
        if (attacker && attacker.m_species is { } species) m_lastAttackerSpecies.AddRange(species);
    }

    void TellOfAttack(SceneObject attacker)
    {
        if (attacker.Get<ObjectStrings>() is not { } quips) return;
        var text = healthPower > 0 ? quips.StrAttackedPlayer() : quips.StrKilledPlayer();
        // The wolf's own line only replaces a text that exists: an attacker with nothing to say
        // stays silent.
        if (text is not null && healthPower <= 0 && IsWolf && Rng.Chance(0.6f)) text = Localization.Get("IG_TEXTPULSE_KP_SILVERBULLET");
        if (text is not null) Show(text, Tone.danger);
    }

    void ReactToHit()
    {
        // Read before the shake is aborted, so Flinches judges the state in which the shark was
        // hit.
        var state = animControl.state;
        if (state == AnimControl.State.shake) AbortShake();
        if (Flinches(state)) animControl.PlayHitReact(IsKraken ? 1.5f : 1);
    }

    bool Flinches(AnimControl.State state)
    {
        if (state == AnimControl.State.hitReact || Wounds.NeverFlinches.IsOn || IsDrilling || IsHornBladeActive || IsSteelScaleActive) return false;
        if (IsXenoEvolved && state is AnimControl.State.shoot or AnimControl.State.roar) return false;
        if (IsAnyAbysshark && state == AnimControl.State.shoot) return false;
        // Being unstoppable suppresses the flinch, except for a sharkjira lying down and for the
        // kraken outside its saw and whip. The refusals above hold for these two as well.
        return (state != AnimControl.State.die && !m_unstoppable)
            || (IsAnySharkjira && state == AnimControl.State.lay)
            || (IsKraken && state is not (AnimControl.State.saw or AnimControl.State.whip));
    }

    void TintByHit()
    {
        // Poison keeps its own colour for as long as it lasts. Oil tints over whatever is there,
        // while an ordinary hit waits until the last tint has faded, so a series of hits doesn't
        // start it over.
        if (m_poisonTime > 0) return;
        if (m_lastAttacker is TypeAttributes.TypeID.oilJet or TypeAttributes.TypeID.oilCloud) Tint(Color.Black, 2);
        else if (m_damageTintBlend == 0) Tint(m_defaultDamageTint, 1);
    }
}
