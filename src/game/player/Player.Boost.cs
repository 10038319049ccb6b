/*
 * Turns the player's wish into isBoosting and keeps the account of boostPower. SetBoost starts or
 * ends the burst with its clips and effects, while UpdateBoost spends, refills or cancels it and
 * then passes the outcome to sound, bubbles and Boost. An empty account leads through SpendBoost
 * to StopBoost, which differs from EndBoost in that it also sets the energy to 0. Both ways of
 * ending clear IsDrilling, which StartBoost sets for the kraken's own loop. The jet pack shares
 * the same energy and has a momentum that fades after release.
 */
namespace Brinefang;

// Bursts of speed, paid from an energy that comes back by itself and with every meal.
public partial class Player
{
    const float FirstBoostHintSeconds = 28;
    const float BoostSoundSeconds = 0.7f;

    public bool hasJetPack => m_jetPack;
    public bool isJetPackBoosting => m_jetPack && m_jetPack.m_jetsEnabled;
    public bool canJetPackBoost => m_jetPack && m_jetPack.CanEnableJets();
    public bool jetpackInAdvancedMode => m_jetPack && m_jetPack.AdvancedFlightMode;

    /// <summary>The push of the jets outlasts them a little.</summary>
    public bool isJetPackFlying => m_jetPackBoostMomentum > 0;

    /// <summary>Called every frame with the player's wish.</summary>
    public void SetBoost(bool on)
    {
        // On land the wish becomes a skateboard trick, and isBoosting is left as it was;
        // UpdateBoost clears it on a beach.
        if (isBeached && on && hasSkateBoard && !hasJetPack)
        {
            m_objSkateboard!.PerformTrick();
            return;
        }
        isBoosting = on && !isInCinematic && healthPower > 0;
        if (isBoosting) StartBoost();
        else EndBoost();
        StretchBoostTrail();
    }

    /// <summary>Nothing is left.</summary>
    public void StopBoost()
    {
        boostPower = 0;
        isBoosting = false;
        // Has to come before IsDrilling is cleared, because that flag tells whether a boost clip
        // needs replacing. Other clips, such as a bite, are left to run.
        if (!isDead && (SwimsFast || IsDrilling) && !IsWhipOfChaosEnabled()) animControl.PlaySwim(0);
        IsDrilling = IsTornadoPlaying = false;
        CalmOwnVortex();
    }

    public static float CalculateBoostDrainPerSecond() => App.ms_sharkStats.Current.sharkBoostDrainRate * 100;

    void UpdateBoost()
    {
        HintAtBoost();
        var held = InputManager.Instance.IsBoosting();
        SetAction(held);
        // Set before the beach test below, so a stranded shark's vortex still sees the wish of
        // this frame.
        if (m_vortex) m_vortex.m_controlPressed = isBoosting && !isDead;
        if (isBeached || isDead) isBoosting = false;

        // Only one branch runs in a frame, so energy is never spent and refilled together.
        // Advanced jets pay for as long as they burn, even without isBoosting. The ghost pays for
        // a normal boost at times that are free for others. Refilling stops at m_boostPowerMax: 10
        // a second at a multiplier of 1 adds 0.2 in a frame of 0.02 seconds.
        if (jetpackInAdvancedMode && isJetPackBoosting && !m_jetPack!.IsHeroSkin) SpendBoost(IsBoostFree);
        else if (isBoosting && held) SpendBoost(IsBoostFree && !m_isInvencibleGhost);
        else if (isBoosting) isBoosting = false;
        else if (!IsFlyingByItself) boostPower = MathF.Min(boostPower + m_boostFillPerSecond * m_boostDrainFillRateMultiplier * Clock.Delta, m_boostPowerMax);

        HearBoost();
        UpdateJetPackMomentum();
        UpdateBoostBubbles();
        Boost.Follow(isBoosting);
    }

    bool IsBoostFree => m_deathFlashingTimer > 0 || isInCinematic || IsGoldRush;

    /// <summary>Steered above the water, advanced jets keep the energy from coming back.</summary>
    bool IsFlyingByItself => jetpackInAdvancedMode && !m_jetPack!.IsHeroSkin && position.Y >= GameLogic.WaterHeight
        && InputManager.Instance.GetMoveDirection() != Vector2.Zero;

    void SpendBoost(bool free)
    {
        // The multiplier scales spending and refilling alike. A drain of 20 with a jet pack
        // modifier of 1.5 costs 30 a second, or 0.6 in a frame of 0.02 seconds.
        var price = m_boostDrainPerSecond * m_boostDrainFillRateMultiplier * (isJetPackBoosting ? m_boostingJetPackConsumptionModifier : 1);
        if (!free) boostPower -= price * Clock.Delta;
        // Tested for free boosts too: they cost nothing, but can't run on an empty account.
        if (boostPower > 0) return;
        StopBoost();
        Boost.RunDry();
    }

    void StartBoost()
    {
        // Noted even when there is no energy, since the hint in HintAtBoost only has to teach the
        // button.
        m_hasBoosted = true;
        if (boostPower <= 0) return;
        // SetBoost comes here every frame of a boost, so the fast swim returns by itself once a
        // bite has ended and the state is swim again.
        if (SwimsFast) animControl.PlayFastSwim();
        else if (IsKraken && animControl.state != AnimControl.State.saw && !IsUltimateAbilityPlaying())
        {
            animControl.PlaySimpleLoop(AnimControl.State.swim, AnimControl.AnimID.custom0);
            IsDrilling = true;
        }
        IsTornadoPlaying = true;
    }

    /// <summary>Bites and other clips run to their end first.</summary>
    bool SwimsFast => m_hasFastSwim && !IsKraken && animControl.state == AnimControl.State.swim;

    /// <summary>
    /// Also runs every frame without a boost, so each step first checks that there is something to
    /// end; otherwise the swim clip would start over each time.
    /// </summary>
    void EndBoost()
    {
        CalmOwnVortex();
        if (isJetPackBoosting) m_jetPack!.EnableJets(false, true);
        if (SwimsFast && !animControl.IsAnimPlaying(AnimControl.AnimID.swim)) animControl.PlaySwim(0);
        if (IsDrilling)
        {
            IsDrilling = false;
            if (!isDead && !IsUltimateAbilityPlaying()) animControl.PlaySwim(0);
        }
        IsTornadoPlaying = false;
    }

    void CalmOwnVortex()
    {
        if (m_sharkVortex && m_sharkVortex.Running) m_sharkVortex.RequestDisable();
    }

    void HearBoost()
    {
        // The timer runs down between boosts as well, so a boost after a pause is heard at once,
        // while quick presses sound no more than once in 0.7 seconds.
        m_boostSoundTimer -= Clock.Delta;
        if (!isBoosting || m_boostSoundTimer > 0) return;
        m_boostSoundTimer = BoostSoundSeconds;
        PlayHere(SoundPlayer.SoundEffect.sfx_BubblySurge);
    }

    void HintAtBoost()
    {
        // The wait counts only while boost is the tap action and the player has never tried it.
        // The timer is reset after showing, so the hint comes back every 28 seconds until then.
        if (m_tapAction != TapAction.boost || m_hasBoosted) return;
        m_boostedTimer += Clock.Delta;
        if (m_boostedTimer <= FirstBoostHintSeconds || PlatformUtils.Instance.IsConsole) return;
        Show(m_firstBoostMessage);
        m_boostedTimer = 0;
    }

    /// <summary>Full while the jets are on and for most of a while after them; it fades over the last fifth.</summary>
    void UpdateJetPackMomentum()
    {
        // With 2 seconds the push stays at 1 until 0.4 are left, and at 0.2 left it is 0.2 / 2 /
        // 0.2 = 0.5. If the jets can't be used, the countdown drops to 0 at once, without fading.
        var seconds = jetpackInAdvancedMode ? 0.5f : 2;
        if (!canJetPackBoost) m_jetPackReleaseCountDown = 0;
        else if (isJetPackBoosting) m_jetPackReleaseCountDown = seconds;
        else m_jetPackReleaseCountDown = MathF.Max(m_jetPackReleaseCountDown - Clock.Delta, 0);
        m_jetPackBoostMomentum = MathF.Min(m_jetPackReleaseCountDown / seconds / 0.2f, 1);
    }

    void UpdateBoostBubbles()
    {
        if (!m_boostEmitter || App.LowOrMediumDevice) return;
        // Advanced jets bubble by movement, above 1 unit a second, whether or not a boost is on.
        Switch(m_boostEmitter, jetpackInAdvancedMode ? velocity.LengthSquared() > 1 : isBoosting);
    }

    static void Switch(Emitter emitter, bool on)
    {
        if (on && emitter.isPaused) emitter.UnPause();
        else if (!on && !emitter.isPaused) emitter.Pause();
    }

    void StretchBoostTrail()
    {
        if (!boostTrailRenderer) return;
        // Without a boost the trail loses a share of its length each frame, about two thirds in a
        // second, so it shrinks smoothly instead of vanishing.
        boostTrailRenderer.Time = isBoosting && boostPower > 0 ? 1 : boostTrailRenderer.Time * (1 - Clock.Delta);
    }
}
