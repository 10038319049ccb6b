/*
 * Decides whether a kill succeeds and plays out the death. OnBitten is the way in: it notes the
 * cause, may refuse a player who is too small, has the kill paid and then follows the KillStyle. A
 * normal kill stays in the mouth, where UpdateDying and OnReachedMouth carry on and a corpse may
 * take its place; the other styles end with Remove in the same call. isDying guards against a
 * second kill, and hold carries the eater and the pose from HoldInMouth to the later steps.
 */
namespace Brinefang;

/// <summary>Who may kill it, and how it dies.</summary>
public partial class Edible
{
    /// <summary>
    /// A cause set before OnBitten counts there: BehemothPortal and Lightning lift the size limit,
    /// unless NoteCause replaces them. Skewered makes CanBeBitten say no.
    /// </summary>
    public DeathCause CauseOfDeath { get; set; }

    /// <summary>Called with the object after each kill.</summary>
    public event Action<SceneObject>? OnEdibleKilled;

    /// <summary>
    /// OnBitten doesn't ask this itself, so a caller that cares has to ask first.
    /// </summary>
    public virtual bool CanBeBitten() =>
        !isDying && CauseOfDeath != DeathCause.Skewered && m_theImpaleBehaviour != ImpaleBehaviour.firedImpaleOnly &&
        (!m_ai || m_ai.CanBeBitten());

    /// <summary>
    /// Eating is tested first, so a Tier that reaches both limits eats; a limit of none switches
    /// its reaction off.
    /// </summary>
    public BabySharkReaction GetBabySharkReaction()
    {
        if (m_minBabySharkKill != SharkType.none && Tier >= m_minBabySharkKill) return BabySharkReaction.eat;
        if (m_minBabySharkStun != SharkType.none && Tier >= m_minBabySharkStun) return BabySharkReaction.stun;
        return BabySharkReaction.none;
    }

    /// <summary>
    /// The entry of every kill. True when it is dead now or was already; false when the bite was refused and it lives on.
    /// Only eaters on the player's side are paid.
    /// </summary>
    public virtual bool OnBitten(Eater? eater, KillStyle killStyle, KillAccumulator killAccumulator)
    {
        if (isDying) return true;
        // Set before the other steps, so that a kill set off from in here returns at once and is
        // not paid twice; a refusal takes it back.
        isDying = true;
        NoteCause(eater);
        if (m_isVoidMouth && Rng.Value < 0.05f) FloatingText.Quip(Localization.Get("IG_TEXTPULSE_ABYSSHARK_VOIDMOUTH"), position);

        if (IsTooBigFor(eater, killStyle))
        {
            isDying = false;
            // IsTooBigFor is only true for a player eater, so eater is not null here and the flag
            // just tells whether the tusk can't impale it.
            if (m_ai) m_ai.OnFailedBite(eater, eater!.isPlayer && !PlayersTuskImpalesIt);
            return false;
        }
        AwardPointsForKill(eater, killAccumulator);
        switch (killStyle)
        {
            case KillStyle.normal: HoldInMouth(eater, killAccumulator); break;
            case KillStyle.instakill: VanishInMouth(eater); break;
            default: Burst(eater, killAccumulator); break;
        }
        if (eater && eater.isPlayer) GameLogic.ms_player.NoteKill(this, eater);
        OnEdibleKilled?.Invoke(Object);
        GameTriggersManager.BroadCast("KilledEnemy", TypeID.ToString());
        // After a normal kill the object is still needed in the mouth. The listeners above have
        // had it before it goes.
        if (killStyle != KillStyle.normal) Remove();
        return true;
    }

    /// <summary>Kills it in the player's name, without a bite. Points and texts only show when there is a place for them.</summary>
    public bool KillForPlayer(KillStyle killStyle, Vector3? showAt = null)
    {
        var kills = new KillAccumulator(showAt ?? position, Clock.Time, isBite: false);
        // The size limit holds here too, so this can be false; instagibs passes it.
        var killed = OnBitten(PlayersMouth, killStyle, kills);
        if (showAt is not null) kills.ProcessKills(showObjectStrings: true);
        return killed;
    }

    /// <summary>
    /// The last match wins: a stunned void mouth that the player drills counts as Drilled, not
    /// VoidMouth. With no match the earlier cause stays.
    /// </summary>
    void NoteCause(Eater? eater)
    {
        if (m_vortexStunned && m_isVoidMouth) CauseOfDeath = DeathCause.VoidMouth;
        if (!eater || eater != PlayersMouth) return;
        if (GameLogic.ms_player.IsDrilling) CauseOfDeath = DeathCause.Drilled;
        else if (GameLogic.ms_player.IsHornBladeActive) CauseOfDeath = DeathCause.HornBlade;
    }

    bool IsTooBigFor(Eater? eater, KillStyle killStyle) =>
        eater && eater.isPlayer && m_useMinSharkType && Tier < m_minSharkType && killStyle != KillStyle.instagibs &&
        CauseOfDeath is not (DeathCause.BehemothPortal or DeathCause.Lightning) &&
        !IsPlayersGoldRush && !eater.CanEatThis(TypeID);

    bool PlayersTuskImpalesIt =>
        GameLogic.ms_player.Ability is NarwhalAbility narwhal && narwhal.m_tuskPrefab is var tusk && tusk && tusk.CanImpale(this);

    static bool IsPlayersGoldRush => GameLogic.ms_player is var player && player && player.IsGoldRush;

    /// <summary>Held and dragged by the mouth, shaken and swallowed.</summary>
    void HoldInMouth(Eater? eater, KillAccumulator killAccumulator)
    {
        hold.attacker = eater;
        if (!m_dontAttachToEater && eater && eater.mouthPoint is var mouth && mouth)
        {
            // The parent comes first, since localPos and the rotation read in TurnForSwallowing
            // must be relative to the mouth.
            Object.SetParent(mouth.Object);
            hold.localPos = Transform.LocalPosition;
            TurnForSwallowing();
        }
        StopLiving(eater, killAccumulator);
        // A medusa-stunned body crumbles instead of bleeding. Else a growth of 0.01 adds 10
        // litres, while 0.002 adds 2 and is raised to 6 if none were waiting.
        if (m_medusaStunned) Crumble(position);
        else if (!m_noBloodOrGibs && eater) eater.LitresOfBloodToEmit = MathF.Max(eater.LitresOfBloodToEmit + m_growthForKilling * 1000, 6);
        if (GameLogic.m_extraGore && !IsPlayersGoldRush) SpawnGibs();
    }

    void TurnForSwallowing()
    {
        if (m_rotateToAttackerMouth == RotateToMouthType.no) return;
        hold.rotateToMouth = true;
        hold.localRot = Transform.LocalRotation;
        // swallowClosest picks the nearer of 0 and 180, swallowSideways of 90 and 270: a yaw of
        // 120 gives 180 and 90, a yaw of 200 gives 180 and 270.
        hold.wantedRot = Maths.FromEuler(0, m_rotateToAttackerMouth switch
        {
            RotateToMouthType.swallowHead => 180,
            RotateToMouthType.swallowClosest when IsTurnedFrom(0) => 180,
            RotateToMouthType.swallowSideways => IsTurnedFrom(90) ? 270 : 90,
            _ => 0,
        }, 0);

        bool IsTurnedFrom(float yaw) => Maths.Angle(hold.localRot, Maths.FromEuler(0, yaw, 0)) > 90;
    }

    /// <summary>Gone at once, with a puff before the mouth; special finds fly to the screen.</summary>
    void VanishInMouth(Eater? eater)
    {
        if (UIHudManager.Instance is { } hud && hud.m_edibleVisualiser) hud.m_edibleVisualiser.Capture(Object);
        var at = position;
        if (eater && eater.mouthPoint is var mouth && mouth) at = mouth.Position + Shortened(at - mouth.Position, 1);

        if (m_medusaStunned) Crumble(at);
        else if (TypeAttributes is { } attributes && attributes.OwnsToSpecie(TypeAttributes.Species.human))
        {
            Object.SetActive(false);
            if (App.ms_particleManager) App.ms_particleManager.EmitHumanEatParticle(at);
        }
        else if (!m_noBloodOrGibs) ParticleManager.EmitBatchedParticle(ParticleManager.ID.bloodCloud, at);

        static Vector3 Shortened(Vector3 way, float longest) => way.Length() > longest ? Maths.Normalized(way) * longest : way;
    }

    /// <summary>Bursts where it is.</summary>
    void Burst(Eater? eater, KillAccumulator killAccumulator)
    {
        StopLiving(eater, killAccumulator);
        if (m_medusaStunned) Crumble(position);
        else if (eater && eater.isBaby && eater.GetInParents<BabyShark>() is { } baby && baby.m_smokeWhenKill)
            ParticleManager.EmitBatchedParticle(ParticleManager.ID.batSmoke, position);
        else if (!m_noBloodOrGibs) ParticleManager.EmitBatchedParticle(ParticleManager.ID.bloodCloud, position);
        if (AlwaysBursts || (GameLogic.m_extraGore && !GameLogic.reasonableGore)) SpawnGibs();
        MakeCorpse(new MouthHold());
    }

    /// <summary>Body, colliders, clips and behaviour all hear of its death.</summary>
    void StopLiving(Eater? eater, KillAccumulator killAccumulator)
    {
        if (Get<Body>() is { } body) body.Kinematic = true;
        if (m_spawnedObject) m_spawnedObject.physicsCull = false;
        VelkUtilities.DisableAllColliders(Object);
        if (GetInChildren<AnimControl>() is { } clips) clips.PlayDie(beached: false);
        if (Get<MovementControl>() is { } movement) movement.Enabled = false;
        if (m_ai) m_ai.OnBitten(eater, killAccumulator);
    }

    /// <summary>
    /// A growth of 0.01 gives size 1; below 0.005 it stays 0.5 and above 0.015 it stays 1.5.
    /// </summary>
    void Crumble(Vector3 at) =>
        ParticleManager.EmitBatchedParticle(ParticleManager.ID.rockCrumbling, at, Math.Clamp(m_growthForKilling * 100, 0.5f, 1.5f));

    protected override void UpdateDying()
    {
        if (isBeingSwallowed && m_useSwallowShader && hold.attacker) UpdateSwallowShader();
        base.UpdateDying();
        // Tested anew after the base call, so a swallow that starts in there gets its corpse in
        // the same frame.
        if (isBeingSwallowed && m_corpsePrefab) SwitchToCorpse();
    }

    protected override void OnReachedMouth()
    {
        if (!m_dontAttachToEater && hold.attacker!.shakePoint is var shakePoint && shakePoint) Object.SetParent(shakePoint.Object);
        if (m_useSwallowShader)
        {
            // Gold goes first, because RestoreFromGoldStatus swaps the materials and the swallow
            // values must land on the ones that stay.
            if (IsGolden) RestoreFromGoldStatus();
            UpdateSwallowShader();
        }
        SpawnGibs();
    }

    /// <summary>Where no corpses may be seen, it is just gone.</summary>
    void SwitchToCorpse()
    {
        // Before Remove, as the corpse takes its position and rotation from this object.
        MakeCorpse(hold);
        Remove();
    }

    void MakeCorpse(in MouthHold held)
    {
        if (!m_corpsePrefab || !(m_forceShowCorpse || MiscManager.IsCorpseAllowed)) return;
        var corpse = m_corpsePrefab.Instantiate(position: position, rotation: Transform.Rotation).Get<Corpse>();
        if (corpse) corpse.Init(Transform, held, m_swallowSpeedScale, held.isBeingSwallowed && m_useSwallowShader, m_noBloodOrGibs);
    }

    /// <summary>It is made of pieces that anyone may see.</summary>
    protected virtual bool AlwaysBursts => false;

    /// <summary>Pieces that fly off; how many depends on its size and on the player's taste.</summary>
    public virtual void SpawnGibs()
    {
        if (m_noBloodOrGibs) return;
        var (size, extra) = (m_gibSpawn, GameLogic.m_extraGore);
        if (size == GibSpawnType.none && !extra) return;
        if (size == GibSpawnType.none && !m_corpsePrefab)
        {
            ParticleManager.SpawnGibs(1, position, 0.2f, 0.5f, checkBlood: true);
            return;
        }
        // With extra gore and a corpse prefab, none gets here too and takes the last row.
        var (count, radius, scale) = size switch
        {
            GibSpawnType.small => (2, 0.05f, 0.75f),
            GibSpawnType.medium => (4, 0.2f, 1f),
            _ => (6, 0.6f, 1.5f),
        };
        // The cap comes before the tripling: a medium one on a weak device has 3 pieces, and 9
        // with extra gore, over a radius of 0.8 instead of 0.2.
        if (App.LowOrMediumDevice || GameLogic.reasonableGore) count = Math.Min(count, 3);
        if (extra) (count, radius) = (count * 3, radius * 4);
        ParticleManager.SpawnGibs(count, position, radius, scale, checkBlood: true);
    }
}
