/*
 * Decides when the shark opens its mouth and what a bite does to those in front of it.
 * CheckStartBiteAttempt predicts where mouth and prey will be and starts a clip, but hurts nobody;
 * BiteKill makes its own search around the mouth and offers each victim to its Edible. Both
 * searches fill the shared list found, so nothing called from inside their loops may search into
 * it again. Kills gather in one KillAccumulator and are settled after the loop.
 * RemoteKillGameObject is the way for weapons, which need neither mouth nor clip.
 */
namespace Brinefang;

// First a look ahead that starts the bite, then, while a biting clip plays, everything in front of the mouth is eaten.
public partial class Player
{
    const float BiteKick = 0.12f;            // how much the camera shakes
    const float FastestPrey = 20;            // units a second, for the size of the look ahead
    const float PlaneDepth = 2;              // nearer to the play plane than this counts as on it
    const float VortexRadius = 2, VortexPower = 0.5f;
    const string AlienMouthAttack = "mouth attack";

    public virtual void OnAttackOther() => AttackOther?.Invoke();

    void CheckStartBiteAttempt()
    {
        if (isInCinematic || IsPortalOpen) return;
        // The bite is aimed at where the mouth will be when it closes: at 10 units a second and
        // 0.2 seconds ahead, that is 2 units further on.
        var way = velocity * m_bitePredictTime;
        var mouth = mouthPoint!.Position + way;
        mouth.Z = position.Z;
        var radius = biteRadius * VortexReach * Factors.BiteReach.Value * (isBoosting || isJetPackBoosting ? m_biteRadiusBoostModifier : 1);
        // Colliders are found where they are now, not where they will be, so the sphere also spans
        // the shark's own way and that of the fastest prey. With 0.2 seconds, a way of 2 and a
        // radius of 1, it searches 1 + 2 + 4 = 7 units; WillMeet then narrows this down.
        Physics.OverlapSphere(mouth, radius + way.Length() + FastestPrey * m_bitePredictTime, found, GameLogic.layerBitsEdible);
        foreach (var collider in found)
        {
            var prey = collider.Body;
            // The arithmetic comes first, so that the component lookup and the line of sight are
            // paid for only by prey that can be reached.
            if (!prey || !IsAhead(prey) || !WillMeet(prey, collider.Bounds, mouth, radius)) continue;
            if (prey.Get<Edible>() is not { } edible || !edible.CanBeBitten() || !ClearPathToVictim(prey.Transform)) continue;
            StartBite();
            if (m_specialAbility == SpecialAbility.alienMouth && edible.m_activatesAlienMouth) RequestAlienMouthAttackAnim();
            // One prey in reach is enough to start the clip; who is really eaten is settled by
            // BiteKill.
            return;
        }
    }

    bool IsAhead(Body prey)
    {
        // The shark's nose points along its Right axis, so a positive dot product means in front.
        // Exactly 0 is level with the shark, which counts only for those that bite sideways.
        var ahead = Vector3.Dot(Transform.Right, prey.Transform.Position - position);
        return ahead > 0 || (ahead == 0 && BitesSideways);
    }

    bool BitesSideways => isVortexSuctionActive || SharkType is SharkType.alien or SharkType.mosasaur or SharkType.xeno or SharkType.moby
        or SharkType.dino or SharkType.nessie or SharkType.abysshark or SharkType.kraken or SharkType.luminite
        or SharkType.mosasaurEvolved or SharkType.abyssharkEvolved;

    bool WillMeet(Body prey, Bounds bounds, Vector3 mouth, float radius)
    {
        // Prey slightly off the plane is pulled onto it, so that its depth doesn't make it
        // unreachable: a Z of 1.5 becomes 0, while 2 stays 2. The larger half side of its bounds
        // is added to the reach, so a radius of 1 and extents of 0.5 by 0.3 meet below 1.5 units.
        var there = bounds.Centre + prey.Velocity * m_bitePredictTime;
        if (MathF.Abs(there.Z) < PlaneDepth) there.Z = 0;
        var reach = radius + MathF.Max(bounds.Extents.X, bounds.Extents.Y);
        return Vector3.DistanceSquared(mouth, there) < reach * reach;
    }

    void StartBite()
    {
        // A walker on the shore has its own attack clip and leaves here, with neither the vortex
        // nor the bite's rate scale applied.
        if (MovementControl.m_canWalk && isBeached && !IsAnySharkjira)
        {
            animControl.PlayAttackOnEarth();
            return;
        }
        if (IsKraken && Util.RandBool()) animControl.PlaySimpleOneShot(AnimControl.State.attack, AnimControl.AnimID.custom4);
        else animControl.PlayAttack();
        if (m_sharkVortex && isBoosting) m_sharkVortex.RequestEnable();
        animControl.SetLocalRateScale(m_biteAnimationSpeed);
    }

    public void BiteKill()
    {
        var centre = mouthPoint!.Position with { Z = 0 };
        // Power is capped at 1 because it serves as the blend value in ShakesOf and Shake: 0.7
        // with the vortex's 0.5 gives 1, not 1.2.
        var power = MathF.Min(bitePower * Factors.BiteStrength.Value + (isVortexSuctionActive ? VortexPower : 0), 1);
        Physics.OverlapSphere(centre, biteRadius * VortexReach * Factors.BiteReach.Value, found, GameLogic.layerBitsEdible);
        if (found.Count == 0) return;

        var kills = new KillAccumulator(centre, 0, true);
        var shakes = 0;
        var wasRefused = false;
        foreach (var collider in found)
        {
            // A collider may be gone by its turn, since the victims before it were bitten in this
            // same loop. The Edible is looked up at the root, so a creature with several colliders
            // can come up more than once and is asked anew each time.
            if (!collider || Util.GetRootPrefab(collider.Transform).Object.Get<Edible>() is not { } edible) continue;
            if (!edible.Enabled || !edible.CanBeBitten() || !ClearPathToVictim(edible.Transform)) continue;
            var hasBody = edible.Get<Body>() is not null;
            // A victim without a Body is killed outright; one with a Body gets a normal bite,
            // which it may refuse.
            if (!edible.OnBitten(eater, hasBody ? Edible.KillStyle.normal : Edible.KillStyle.instakill, kills))
            {
                // One refusal cancels the shaking for the whole bite, even if others were
                // accepted, but their kills still count.
                wasRefused = true;
                continue;
            }
            // The toughest victim sets the number of shakes; they are not added up.
            shakes = Math.Max(shakes, ShakesOf(edible, power));
            Taste(edible.TypeID);
        }
        if (!wasRefused && !IsNessie) Shake(shakes, power);
        // A bite that killed nothing ends here, without the attack event or the camera shake.
        if (!kills.ProcessKills(true)) return;
        OnAttackOther();
        if (GameLogic.ms_gameCamera) GameLogic.ms_gameCamera.ApplyCameraShake(BiteKick);
    }

    float VortexReach => isVortexSuctionActive ? VortexRadius : 1;

    /// <summary>
    /// The count is blended by power, rounded up and kept at 1 or more: 6 shakes at no power and 1
    /// at full give 3.5 at half power, so 4. A total of 0 in BiteKill therefore means that nothing
    /// accepted the bite.
    /// </summary>
    static int ShakesOf(Edible victim, float power) =>
        Math.Max((int)MathF.Ceiling(Maths.Lerp(victim.m_playerShakesMinPower, victim.m_playerShakesMaxPower, power)), 1);

    /// <summary>Some victims give something of themselves.</summary>
    void Taste(TypeAttributes.TypeID victim)
    {
        if (m_changeAbility) m_changeAbility.OnEnemyBitten(victim);
        if (IsWolf && victim == TypeAttributes.TypeID.skyMoon)
        {
            ActivateMoonShield();
            PlayHere(SoundPlayer.SoundEffect.sfx_moon_shield);
            Show(Localization.Get("IG_TEXTPULSE_WERESHARK_SHIELD"), Tone.multiplier, ScreenMessage.EPresetStyle.BigInfo);
        }
        if (IsAnyAbysshark && victim == TypeAttributes.TypeID.enemySharkAbysshark) MissionEventManager.FireScapeEncounterEvent();
    }

    void Shake(int shakes, float power)
    {
        if (shakes == 0 || IsSteelScaleActive || animControl.state == AnimControl.State.roar) return;
        // Four shakes of 0.2 seconds with a time scale of 1.5 last 1.2 seconds, or 0.6 while
        // boosting.
        var seconds = shakes * Eater.GlobalTimePerShake * Maths.Lerp(m_shakeTimeScaleAtMinPower, m_shakeTimeScaleAtMaxPower, power);
        if (seconds <= 0) return;
        eater.SetShakeTime(isBoosting ? seconds / 2 : seconds);
        animControl.PlayShake();
        if (IsMoby || IsDino) animControl.SetLocalRateScale(2);
    }

    /// <summary>Nothing solid stands between the mouth and the victim, or it doesn't matter for this one.</summary>
    bool ClearPathToVictim(Transform victim) =>
        (victim.Object.Get<MovementControl>() is { } control && control.m_eatThroughObstructions)
        || (victim.Object.Get<AI>() is { } ai && ai.m_eatThroughObstructions)
        || Physics.Sees(mouthPoint!.Position, victim.Position, GameLogic.layerBitDefault | GameLogic.layerBitSolidEnemy);

    /// <summary>The second mouth shoots forward.</summary>
    public void RequestAlienMouthAttackAnim()
    {
        // Requests come from the look ahead and from touched triggers, so those arriving while the
        // clip runs are dropped instead of restarting it.
        if (!m_alienMouthAnim || m_alienMouthAnim.IsPlaying(AlienMouthAttack)) return;
        m_alienMouthAnim.Play(AlienMouthAttack);
        PlayHere(SoundPlayer.SoundEffect.sfx_AlienEat);
        if (m_alienMouthCollider) m_alienMouthCollider.Enabled = true;
    }

    /// <summary>Kills by one of the shark's weapons.</summary>
    public void RemoteKillGameObject(SceneObject go, KillAccumulator killAccumulator, bool doublePoints, Edible.DeathCause deathCause)
    {
        var edible = go.GetInParents<Edible>();
        if (edible)
        {
            // Read before the bite, because the bite itself may set isDying. Only a victim that
            // was dying already skips the self-destruct message below; one bitten just now, or
            // immune to projectiles, still gets it.
            var wasDying = edible.isDying;
            if (!wasDying && !edible.m_projectileHitImmunity)
            {
                // Cause and reward are set before OnBitten, so that they are in place if the
                // victim dies within that call.
                edible.CauseOfDeath = deathCause;
                edible.Reward.DoublePoints = doublePoints;
                edible.OnBitten(eater, Edible.KillStyle.instagibs, killAccumulator);
                if (m_changeAbility) m_changeAbility.OnEnemyBitten(edible.TypeID);
            }
            ParticleManager.EmitBatchedParticle(ParticleManager.ID.bloodTrail, go.Transform.Position);
            if (wasDying) return;
        }
        go.Send<ISelfDestruct>(one => one.OnSelfDestruct(killAccumulator), Reach.Tree);
    }

    public void NoteKill(Edible victim, Eater mouth)
    {
        // The cause of death is worked out only when someone listens.
        if (Bite.HasListeners) Bite.Note(victim, mouth, GetDeathCause());
    }

    /// <summary>How a victim of this moment dies.</summary>
    public Edible.DeathCause GetDeathCause() =>
        IsDrilling ? Edible.DeathCause.Drilled
        : IsHornBladeActive ? Edible.DeathCause.HornBlade
        : animControl.state == AnimControl.State.saw ? Edible.DeathCause.Saw
        : IsWhipOfChaosEnabled() ? Edible.DeathCause.Whip
        : IsLuminite && IsGoldRush ? Edible.DeathCause.RaysOfExtintion
        : Bite.Cause.Value;

    /// <summary>Heard everywhere.</summary>
    public void PlayRoar()
    {
        if (App.ms_soundPlayer) App.ms_soundPlayer.PlaySoundEffectAtPos(SoundPlayer.SoundEffect.sfx_SharkRoar, GameCamera.position);
    }

    static bool IsPortalOpen => PortalController.Instance is { } portal && portal.m_state != PortalController.EState.None;
}
