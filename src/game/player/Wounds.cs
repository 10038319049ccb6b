namespace Brinefang;

/// <summary>An attack on the shark. Fire, falls and the like have no attacker.</summary>
/// <param name="IsLarge">The attacker bites.</param>
/// <param name="CountBitten">It counts for the missions.</param>
public readonly record struct Attack(float Damage, SceneObject? Attacker, TypeAttributes? Kind, bool IsLarge, bool CountBitten);

/// <summary>True when the attack ends here.</summary>
public delegate bool Guard(in Attack attack);

/// <summary>Every attack on the shark comes in here.</summary>
public sealed class Wounds : SharkPart
{
    const float SlowKillSeconds = 7;   // so long after an attack a death is the attacker's

    /// <summary>Species whose attacks count as bites.</summary>
    public TypeAttributes.Species[] largeEnemiesList =
        [TypeAttributes.Species.fish, TypeAttributes.Species.shark, TypeAttributes.Species.human, TypeAttributes.Species.sharkInvader];

    public float m_incomingDamageScale = 1;
    public float m_easyStartDamageMultiplier = 0.5f;
    public float m_noDamageTextProbability = 0.2f;

    /// <summary>Breaks through obstacles and attackers, and no hit interrupts it...</summary>
    public bool m_unstoppable;

    /// <summary>...but in these clips.</summary>
    public AnimControl.State[] m_startledIn = [];

    /// <summary>Clips that no hit interrupts, and the rate of the one that shows a hit.</summary>
    public AnimControl.State[] m_calmIn = [];
    public float m_hitReactSpeed = 1;

    float m_slowKillAwardToleranceTimer;
    readonly List<TypeAttributes.Species> m_lastAttackerSpecies = [];

    /// <summary>Asked in order, first of all: what they take has not even touched the shark.</summary>
    public List<Guard> Repellers { get; } = [];

    /// <summary>Asked in order when the attack would hurt.</summary>
    public List<Guard> Absorbers { get; } = [];

    /// <summary>Being hurt interrupts no clip.</summary>
    public Hold NeverFlinches { get; } = new();

    /// <summary>An attack got through.</summary>
    public event Action<Attack>? DamageDone;

    /// <summary>Blinking after a revival, carried by a cinematic, or held by something.</summary>
    public bool isInvincible => Shark.Death.IsFlashing || Shark.Cinematics.isInCinematic;

    public bool IsCloaking => Shark.Gear.IsCloaking || Shark.Powers.IsCloaking;
    public bool IsAttackable() => !Shark.Holds.Unattackable.IsOn;
    public bool CanBeAttacked() => CanFireLaser() && IsAttackable() && !IsCloaking;
    public bool CanFireLaser() => !Shark.isDead && !Shark.Cinematics.isInCinematic;

    /// <summary>`countBitten`: for the missions, a large attacker has bitten the shark.</summary>
    public void OnAttackDamage(float damage, SceneObject? go, Player.DamageBlood damageBlood, bool countBitten)
    {
        var kind = go ? go.Get<TypeAttributes>() : null;
        var attack = new Attack(damage, go, kind, kind && kind.OwnsToSpecies(largeEnemiesList), countBitten);
        if (IsTaken(Repellers, attack)) return;
        if (attack.IsLarge && countBitten) MissionEventManager.FirePlayerBittenEvent();
        if (Shark.IsGodMode || Shark.isDead || isInvincible || Shark.Shield.MoonShieldActive) return;
        if (Shark.GoldRush.IsGoldRushAndInvencible)
        {
            if (!Shark.GoldRush.IsGoldRush && attack.IsLarge && countBitten && Rng.Chance(m_noDamageTextProbability)) LaughAtBite();
            return;
        }
        if (!IsTaken(Absorbers, attack)) Suffer(attack);
    }

    static bool IsTaken(List<Guard> guards, in Attack attack)
    {
        for (var i = 0; i < guards.Count; i++)
            if (guards[i](attack)) return true;
        return false;
    }

    static void LaughAtBite() => Signals.Show(
        Localization.Get(Util.RandBool() ? "IG_TEXTPULSE_BITE_PLAYER_INFINCIBLE" : "IG_TEXTPULSE_BITE_PLAYER_NOHARM"),
        style: ScreenMessage.EPresetStyle.BigInfo);

    void Suffer(in Attack attack)
    {
        DamageDone?.Invoke(attack);
        App.ms_killManager.TheBonusMultiplierManager.Reset();
        var scale = m_incomingDamageScale * (Shark.Hunger.IsEasyStart ? m_easyStartDamageMultiplier : 1);
        Shark.healthPower = MathF.Max(Shark.healthPower - attack.Damage * scale, 0);
        if (attack.Attacker)
        {
            NoteAttacker(attack.Kind);
            TellOfAttack(attack.Attacker);
        }
        ReactToHit();
        Shark.Skin.TintByHit(LastAttacker);
        ParticleManager.EmitBatchedParticle(ParticleManager.ID.bloodCloud, Shark.position);
    }

    void TellOfAttack(SceneObject attacker)
    {
        if (attacker.Get<ObjectStrings>() is not { } quips) return;
        var text = Shark.healthPower > 0 ? quips.StrAttackedPlayer() : quips.StrKilledPlayer();
        if (text is not null && Shark.healthPower <= 0 && Shark.IsWolf && Rng.Chance(0.6f)) text = Localization.Get("IG_TEXTPULSE_KP_SILVERBULLET");
        if (text is not null) Signals.Show(text, Signals.Tone.danger);
    }

    void ReactToHit()
    {
        var state = Shark.animControl.state;
        if (state == AnimControl.State.shake) Shark.eater.StopShaking();
        if (Flinches(state)) Shark.animControl.PlayHitReact(m_hitReactSpeed);
    }

    bool Flinches(AnimControl.State state)
    {
        if (state == AnimControl.State.hitReact || NeverFlinches.IsOn || m_calmIn.Contains(state)) return false;
        return (state != AnimControl.State.die && !m_unstoppable) || m_startledIn.Contains(state);
    }

    // Who gets the credit for its death

    public TypeAttributes.TypeID LastAttacker { get; private set; }
    public IReadOnlyList<TypeAttributes.Species> LastAttackerSpecies => m_lastAttackerSpecies;
    public bool WasAttackedLately => m_slowKillAwardToleranceTimer > 0;

    /// <summary>Kept as a copy, because the attacker may be gone when the shark dies.</summary>
    void NoteAttacker(TypeAttributes? attacker)
    {
        m_slowKillAwardToleranceTimer = SlowKillSeconds;
        LastAttacker = attacker ? attacker.ID : TypeAttributes.TypeID.unassigned;
        m_lastAttackerSpecies.Clear();
        if (attacker && attacker.m_species is { } species) m_lastAttackerSpecies.AddRange(species);
    }

    /// <summary>Little by little.</summary>
    internal void ForgetAttacker() => m_slowKillAwardToleranceTimer = MathF.Max(m_slowKillAwardToleranceTimer - Clock.Delta, 0);

    internal void ForgetAttackerAtOnce()
    {
        LastAttacker = TypeAttributes.TypeID.unassigned;
        m_slowKillAwardToleranceTimer = 0;
    }
}
