/*
 * Turns the player's wish to boost into a state, a price in energy and the effects that show it.
 * SetBoost settles isBoosting from the wish and starts or ends the clips, drill and tornado. Tick
 * then spends or refills boostPower, drops a boost that can't go on, and drives sound, bubbles and
 * the events. Both paths write isBoosting, so its value is final only when Tick reaches Tell.
 * StopBoost is the hard stop, used when the energy runs out and by Cinematics when a scene takes
 * the shark over.
 */
namespace Brinefang;

/// <summary>Bursts of speed, paid from an energy that comes back by itself and with every meal.</summary>
public sealed class Boost : SharkPart
{
    public const float m_boostPowerMax = 100;
    const float FirstBoostHintSeconds = 28;
    const float BoostSoundSeconds = 0.7f;

    public float m_boostingSpeedModifier = 2;
    /// <summary>
    /// Scales both spending and refilling: 0.5 turns a drain of 30 a second into 15 and a refill of
    /// 20 into 10. A value below 1 also earns the shark a trail, see AttachTrail.
    /// </summary>
    public float m_boostDrainFillRateMultiplier = 1;
    public float m_boostFillPerSecond = 20;
    public bool m_hasFastSwim;

    /// <summary>Its boost is a drill: what it touches dies, and nothing stops it.</summary>
    public bool m_drills;

    public ParticleManager.ID m_bubbles = ParticleManager.ID.bubbleSphereBoost;

    /// <summary>
    /// Holds until TakeDrain replaces it. At 30 a second a full bar of 100 lasts about 3.3 seconds,
    /// with the multiplier and the jets' consumption at 1.
    /// </summary>
    float m_boostDrainPerSecond = 30;
    bool m_hasBoosted, wasBoosting;
    float m_boostedTimer, m_boostSoundTimer;
    Emitter? m_boostEmitter;
    TrailRenderer? boostTrailRenderer;

    /// <summary>Told once a frame, after the bar has been charged: an empty bar begins nothing.</summary>
    public event Action? Began, Ended;

    public bool isBoosting { get; private set; }
    public bool IsTornadoPlaying { get; set; }

    public bool IsDrilling
    {
        get;
        set
        {
            // Only a change gets through, so every Take is matched by one Release although
            // StartBoost may set true on many frames in a row.
            if (value == field) return;
            field = value;
            if (value)
            {
                Shark.Bite.BitesAll.Take(this);
                Shark.Bite.Cause.Set(this, Edible.DeathCause.Drilled);
                Shark.Wounds.NeverFlinches.Take(this);
                return;
            }
            Shark.Bite.BitesAll.Release(this);
            Shark.Bite.Cause.TakeBack(this);
            Shark.Wounds.NeverFlinches.Release(this);
        }
    }

    public float boostPower
    {
        get;
        set
        {
            // Nothing is clamped here: Tick caps the refill, and SpendBoost resets an overdrawn
            // bar to 0 through StopBoost.
            field = value;
            if (UIHudManager.Instance) UIHudManager.Instance.SetBoostTime(value);
        }
    }

    /// <summary>
    /// The stat is a share of the bar: 0.3 gives 30 a second out of 100.
    /// </summary>
    public static float CalculateBoostDrainPerSecond() => App.ms_sharkStats.Current.sharkBoostDrainRate * 100;

    public void TakeDrain() => m_boostDrainPerSecond = CalculateBoostDrainPerSecond();

    internal void AttachBubbles()
    {
        var jets = Shark.Jets.BubblePoint;
        m_boostEmitter = jets
            ? Shark.Attach(ParticleManager.ID.bubbleSphereBoostBig, jets)
            : Shark.Attach(m_bubbles, Util.FindSubObjectTransform(Object, "BubblePoint"));
    }

    internal void AttachTrail()
    {
        if (m_boostDrainFillRateMultiplier >= 1) return;
        boostTrailRenderer = Shark.MakeTrail(Content.Load<SceneObject>("GamePrefabs/Effects/BoostTrail"), Shark.m_shakePointParentName);
        // No length until StretchBoostTrail sees a boost with energy behind it.
        if (boostTrailRenderer) boostTrailRenderer.Time = 0;
    }

    /// <summary>Called every frame with the player's wish.</summary>
    public void SetBoost(bool on)
    {
        if (Shark.Shore.isBeached && on && Shark.Gear.SkateBoard is var board && board && !Shark.Jets.hasJetPack)
        {
            // The wish is used up by the trick: isBoosting keeps its value and neither StartBoost
            // nor EndBoost runs.
            board.PerformTrick();
            return;
        }
        // Energy is not asked for here. With an empty bar this still turns true, and SpendBoost
        // takes it back in Tick before Tell can announce it.
        isBoosting = on && !Shark.Cinematics.isInCinematic && Shark.healthPower > 0;
        if (isBoosting) StartBoost();
        else EndBoost();
        StretchBoostTrail();
    }

    /// <summary>Nothing is left.</summary>
    public void StopBoost()
    {
        // Whatever was left is lost too, so a stop with half a bar refills from 0.
        boostPower = 0;
        isBoosting = false;
        // Has to come before IsDrilling is cleared below, or a drilling shark would not be sent
        // back to its swim clip.
        if (!Shark.isDead && (SwimsFast || (IsDrilling && !Shark.Powers.IsUltimateAbilityPlaying()))) Shark.animControl.PlaySwim(0);
        IsDrilling = IsTornadoPlaying = false;
    }

    internal void Tick()
    {
        HintAtBoost();
        var held = InputManager.Instance.IsBoosting();
        Shark.Powers.SetAction(held);
        if (Shark.Gear.Vortex is var worn && worn) worn.m_controlPressed = isBoosting && !Shark.isDead;
        if (Shark.Shore.isBeached || Shark.isDead) isBoosting = false;

        var jets = Shark.Jets;
        // One branch at most runs per frame: a jetpack boost pays, a held boost pays, a released
        // one is dropped without refilling yet, and otherwise the bar fills. From empty that takes
        // 5 seconds at 20 a second and a multiplier of 1.
        if (jets.jetpackInAdvancedMode && jets.isJetPackBoosting && !jets.IsPartOfShark) SpendBoost(IsBoostFree);
        else if (isBoosting && held) SpendBoost(IsBoostFree && !Shark.GoldRush.m_isInvencibleGhost);
        else if (isBoosting) isBoosting = false;
        else if (!jets.IsFlyingByItself)
            boostPower = MathF.Min(boostPower + m_boostFillPerSecond * m_boostDrainFillRateMultiplier * Clock.Delta, m_boostPowerMax);

        HearBoost();
        jets.UpdateJetPackMomentum();
        UpdateBoostBubbles();
        Tell();
    }

    bool IsBoostFree => Shark.Death.IsFlashing || Shark.Cinematics.isInCinematic || Shark.GoldRush.IsGoldRush;

    void SpendBoost(bool free)
    {
        var price = m_boostDrainPerSecond * m_boostDrainFillRateMultiplier * Shark.Jets.Consumption;
        // With a drain of 30 and both factors at 1, a frame of 0.02 seconds costs 0.6.
        if (!free) boostPower -= price * Clock.Delta;
        // Applies to a free boost as well: it costs nothing, but it can't run on an empty bar.
        if (boostPower > 0) return;
        StopBoost();   // the player may go on asking for more
    }

    void StartBoost()
    {
        // Set before the energy is checked, so even a try with an empty bar ends the hints.
        m_hasBoosted = true;
        if (boostPower <= 0) return;
        // Fast swimming comes first: in the swim state a shark with m_hasFastSwim doesn't reach
        // the drill.
        if (SwimsFast) Shark.animControl.PlayFastSwim();
        else if (m_drills && Shark.animControl.state != AnimControl.State.saw && !Shark.Powers.IsUltimateAbilityPlaying())
        {
            Shark.animControl.PlaySimpleLoop(AnimControl.State.swim, AnimControl.AnimID.custom0);
            IsDrilling = true;
        }
        IsTornadoPlaying = true;
    }

    /// <summary>Bites and other clips run to their end first.</summary>
    bool SwimsFast => m_hasFastSwim && Shark.animControl.state == AnimControl.State.swim;

    void EndBoost()
    {
        Shark.Jets.StopJets();
        // EndBoost runs on each call without a boost, so the check keeps the swim clip from being
        // restarted over and over.
        if (SwimsFast && !Shark.animControl.IsAnimPlaying(AnimControl.AnimID.swim)) Shark.animControl.PlaySwim(0);
        if (IsDrilling)
        {
            IsDrilling = false;
            if (!Shark.isDead && !Shark.Powers.IsUltimateAbilityPlaying()) Shark.animControl.PlaySwim(0);
        }
        IsTornadoPlaying = false;
    }

    void HearBoost()
    {
        // Runs down between boosts too: after a pause of 0.7 seconds a new boost is heard at once,
        // while quick taps don't pile up sounds.
        m_boostSoundTimer -= Clock.Delta;
        if (!isBoosting || m_boostSoundTimer > 0) return;
        m_boostSoundTimer = BoostSoundSeconds;
        Signals.PlayAt(Shark.position, SoundPlayer.SoundEffect.sfx_BubblySurge);
    }

    void HintAtBoost()
    {
        if (Shark.isDead || Shark.Powers.m_tapAction != Player.TapAction.boost || m_hasBoosted) return;
        m_boostedTimer += Clock.Delta;
        // After 28 seconds without a try the hint shows, and the reset below brings it back every
        // 28 seconds until the first one.
        if (m_boostedTimer <= FirstBoostHintSeconds || PlatformUtils.Instance.IsConsole) return;
        Signals.Show(Localization.Get("INGAME_FIRST_BOOST"));
        m_boostedTimer = 0;
    }

    void UpdateBoostBubbles()
    {
        if (!m_boostEmitter || App.LowOrMediumDevice) return;
        // In advanced jetpack mode the bubbles follow movement, at a speed above 1, and not the
        // boost.
        m_boostEmitter.SetPaused(!(Shark.Jets.jetpackInAdvancedMode ? Shark.velocity.LengthSquared() > 1 : isBoosting));
    }

    void StretchBoostTrail()
    {
        if (!boostTrailRenderer) return;
        // Full length at once, then a fade by a share of what is left: at 60 frames a second about
        // 0.36 remains after one second.
        boostTrailRenderer.Time = isBoosting && boostPower > 0 ? 1 : boostTrailRenderer.Time * (1 - Clock.Delta);
    }

    void Tell()
    {
        // Compares with the last Tick, so a boost that starts and is taken back between two calls
        // is not told.
        if (isBoosting == wasBoosting) return;
        wasBoosting = isBoosting;
        (isBoosting ? Began : Ended)?.Invoke();
    }
}
