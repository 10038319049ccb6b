/*
 * Lets the state of the animation decide what the shark does, and colours its skin by what ails
 * it. UpdateAnimation passes the state to FollowClip, which bites, ends attacks and turns, or
 * hands over the death, and often starts the next clip; the hold of the shore and the alien mouth
 * are checked after that, against the new state. UpdateTint is separate: it chooses one cause by
 * rank and writes colour and strength to models and accessories.
 */
namespace Brinefang;

// What the clip that plays means for the shark, and how its skin shows that it suffers.
public partial class Player
{
    const float ViewOfPrey = 3;   // added to its size: with prey that near it bites instead of turning with style

    static readonly Color frozen = new(0, 0, 1), cured = new(0, 1, 1), starved = new(1, 0, 0);

    /// <summary>Lets go of what it shakes.</summary>
    void AbortShake() => eater.StopShaking();

    void UpdateAnimation()
    {
        // The timer runs only for a dying Viking, whose death needn't wait for the end of the
        // clip. FollowClip is skipped in the frame of the handover, as it could hand over a second
        // time.
        if (IsViking && deathState == DeathState.animating && Util.SubClamp(ref m_boxDeathTimer, Clock.Delta, 0)) HandOverDeath();
        else FollowClip(animControl.isFinished);
        // Comes after FollowClip: when wading ends there, the clip for the beach has begun and the
        // hold is released in the same frame.
        if (animControl.state is not (AnimControl.State.wade or AnimControl.State.lay)) Holds.Still.Release(Shore);
        if (m_alienMouthCollider && m_alienMouthCollider.Enabled && !m_alienMouthAnim!.IsPlaying(AlienMouthAttack)) m_alienMouthCollider.Enabled = false;
    }

    void FollowClip(bool finished)
    {
        switch (animControl.state)
        {
            case AnimControl.State.swim:
                // These powers bite all the time, without waiting for an attempt at prey.
                if (Bite.BitesAll.IsOn || IsDrilling || IsHornBladeActive || IsSteelScaleActive) BiteKill();
                else Swim();
                break;
            case AnimControl.State.attack:
                if (finished) EndAttack();
                // Follows EndAttack without an else, so the last frame of the attack still bites.
                BiteKill();
                break;
            case AnimControl.State.saw or AnimControl.State.roar:
                BiteKill();
                break;
            case AnimControl.State.hitReact or AnimControl.State.shoot:
                if (Bite.BitesAll.IsOn || IsAnyAbysshark || canFlamethrow) BiteKill();
                if (finished) animControl.PlaySwim(0);
                break;
            // Ends with the shaking and not with the clip; until then this state matches no case
            // and nothing happens.
            case AnimControl.State.shake when !eater.isShaking:
                animControl.PlaySwim(0);
                Silence(audioSourceMouth);
                break;
            // A shark that stomps makes no attempt to bite from here.
            case AnimControl.State.beached when !m_useStomp:
                CheckStartBiteAttempt();
                break;
            case AnimControl.State.turn when finished:
                EndTurn();
                break;
            case AnimControl.State.transform when finished && SharkType == SharkType.wereshark:
                animControl.PlaySwim(0);
                break;
            case AnimControl.State.wade when finished:
                animControl.PlayBeached(MovementControl.m_walkSpeedMultiplier);
                break;
            case AnimControl.State.lay when finished:
                animControl.PlaySwim(0);
                break;
            case AnimControl.State.die when finished && deathState == DeathState.animating:
                HandOverDeath();
                break;
        }
    }

    void Swim()
    {
        CheckStartBiteAttempt();
        if (m_sharkVortex && m_sharkVortex.Running) BiteKill();
        if (MovementControl.requestStartTurn) animControl.PlayTurn(MovementControl.requestTurnType);
    }

    void EndAttack()
    {
        if (isBeached)
        {
            // Standing needs a speed of exactly 0 and a clip for it; otherwise the crawling clip
            // is used.
            var stands = velocity.X == 0 && animControl.IsAnimAvailable(AnimControl.AnimID.idle);
            animControl.PlaySimpleLoop(AnimControl.State.beached, stands ? AnimControl.AnimID.idle : AnimControl.AnimID.beached);
        }
        else if (m_hasFastSwim && isBoosting && boostPower > 0) animControl.PlayFastSwim();
        else animControl.PlaySwim(0);
        if (m_sharkVortex) m_sharkVortex.RequestDisable();
    }

    /// <summary>The clip has shown the half turn; now the body takes it over, and the bones give it back.</summary>
    void EndTurn()
    {
        var half = PlayerMovementControl.HalfTurn(animControl.turnType);
        // The same half turn goes to the body here and to the root bone below. Two halves make a
        // full turn, so the shark looks the same while its body now faces the other way.
        Transform.Rotation *= half;
        MovementControl.FixRotAtEndOfTurnAnim(half);
        if (animControl.rootBone) animControl.rootBone.LocalRotation = half * animControl.rootBone.LocalRotation;
        animControl.PlaySwim(0);
    }

    /// <summary>On land only those turn with style that slide there as if they swam.</summary>
    void CheckDisableTurnAnims()
    {
        // For a size of 2 the search reaches 5 around the shark; a single edible thing in it is
        // enough to forbid the turn.
        Physics.OverlapSphere(position, App.ms_sharkStats.Current.sharkSize + ViewOfPrey, found, GameLogic.layerBitsEdible);
        MovementControl.turnAnimEnabled = found.Count == 0 && !isJetPackFlying
            && (!isBeached || (SlidesOnLand && !MovementControl.m_canWalk));
    }

    /// <summary>Steps on land: loud, and dusty or burning.</summary>
    void IAnimEventReceiver.OnAnimEvent(AnimControl.AnimEventData animEvent)
    {
        if (!IsAnySharkjira) return;
        // The same test of ShowEvolved as in Gear.PutOn: an evolved shark shown in its basic shape
        // also steps like one.
        var isEvolved = IsSharkjiraEvolved && App.ms_sharkStats.GetStats(SharkType).ShowEvolved;
        // The event carries the index of the foot, which picks both the dust and the place of the
        // step.
        var foot = (int)animEvent.userData;
        if (animEvent.animEvent == AnimControl.AnimEvent.sound)
            PlayHere(isEvolved ? SoundPlayer.SoundEffect.sfx_sharkjira_evolved_step : SoundPlayer.SoundEffect.sfx_sharkjira_step);
        else if (animEvent.animEvent == AnimControl.AnimEvent.miscFX && position.Y > GameLogic.WaterHeight)
        {
            if (!isEvolved) m_fx_stepdust[foot].Play();
            else if (m_fx_fireTrail) m_fx_fireTrail.Instantiate(position: m_stepPos[foot].Position, rotation: Quaternion.Identity);
        }
    }

    /// <summary>In a current the water tells; the text stays until it has been read.</summary>
    void UpdateWaterEffects()
    {
        if (MovementControl.waterCurrentVelocity != Vector3.Zero) Show(Localization.Get("IG_TEXTPULSE_UNDERWATER"), Tone.water);
    }

    void UpdateTint()
    {
        // The first cause that holds wins, so ice hides poison and poison hides hunger. The time
        // left drives the pulse: 1.125 seconds give full strength, 1.375 a half.
        if (m_icedTime > 0) Tint(frozen, Pulse(m_icedTime));
        else if (m_poisonTime > 0) m_damageTintBlend = Pulse(m_poisonTime);
        else if (poisonInvulnerabilityTimer > 0) Tint(cured, Pulse(poisonInvulnerabilityTimer));
        else if (healthPower != 0 && IsHealthBelow(App.ms_sharkStats.healthThresholdStarving)) Tint(starved, Pulse(Clock.Time));
        else m_damageTintBlend = MathF.Max(m_damageTintBlend - 2 * Clock.RealDelta, 0);

        // m_isTinted allows one more pass after the strength has reached 0, which clears the tint
        // from the materials; after that the work is skipped.
        if (m_damageTintBlend == 0 && !m_isTinted) return;
        m_isTinted = m_damageTintBlend != 0;
        // Black is expressed as white with a negative strength: a blend of 0.6 becomes white at
        // -0.6.
        var (colour, strength) = m_damageTint == Color.Black ? (Color.White, -m_damageTintBlend) : (m_damageTint, m_damageTintBlend);
        foreach (var model in m_modelRenderers) Tint(model.Material.Values, colour, strength);
        foreach (var accessory in m_cachedAccessories)
            if (accessory.m_canTint) accessory.SetTint(colour, strength);
    }

    void Tint(Color colour, float strength) => (m_damageTint, m_damageTintBlend) = (colour, strength);

    static void Tint(MaterialValues values, Color colour, float strength)
    {
        values.SetKeyword("TINT_ON", strength != 0);
        values.Set("_Tint", colour);
        values.Set("_TintIntensity", strength);
    }

    /// <summary>From a half to 1 and back, twice a second.</summary>
    static float Pulse(float time) => (MathF.Sin(MathF.Tau * (2 * time % 1)) + 3) / 4;
}
