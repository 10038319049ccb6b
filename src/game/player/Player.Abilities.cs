/*
 * Ties the shark's ability to its boost and answers whether a power is at work.
 * UpdateSpecialAbility compares isBoosting with m_isBoostingOld, switches m_ability when they
 * differ and lets ShowPower choose the clip. The ultimate ability is started separately, through
 * OnAcivateUltimateAbility. PrepareAlienMouth points the eater at a second mouth, and PlayWalk
 * swaps clips on land without changing the state of the animation.
 */
namespace Brinefang;

// When the shark's powers are switched on and off. What they do is theirs.
public partial class Player
{
    public AbilityControl? Ability { get => m_ability; set => m_ability = value; }

    /// <summary>The HUD shows its meter and button.</summary>
    public bool HasUltimateAbility
    {
        // Setting false hides nothing for a shark with an ultimate ability or of a listed type;
        // the setter can only add others.
        get => field || m_ultimateAbility || SharkType is SharkType.nessie or SharkType.sharkjira or SharkType.abysshark or SharkType.kraken
            or SharkType.luminite or SharkType.sharkjiraEvolved or SharkType.abyssharkEvolved;
        set;
    }

    public bool canShock => m_specialAbility == SpecialAbility.shock;
    public bool canFreeze => m_specialAbility == SpecialAbility.freeze;
    public bool canFlamethrow => m_specialAbility == SpecialAbility.flamethrowerMouth;
    /// <summary>
    /// Type, kind of ability and its running state must all agree; a missing ability fails the
    /// pattern and gives false.
    /// </summary>
    public bool IsHornBladeActive => IsLuminite && m_specialAbility == SpecialAbility.Dash && m_ability is DashAbility { IsOn: true };
    public bool IsSteelScaleActive => IsMosasaurEvolved && m_specialAbility == SpecialAbility.Dash && m_ability is SteelScalesAbility { m_isSteelScalesActive: true };
    public bool IsWolf => m_weresharkController && m_weresharkController.m_isWolf;
    public bool IsHeadShieldActive() => IsHammerheadEvolved && m_headShield && m_headShield.m_isHeadShieldActive;
    /// <summary>
    /// With a damage of 10, a factor of 1.5 and an active shield of 2 this is 30.
    /// IsHeadShieldActive has checked m_headShield for null before it is read.
    /// </summary>
    public float SharkDamage => m_sharkDamage * Factors.Damage.Value * (IsHeadShieldActive() ? m_headShield!.m_damageMultiplier : 1);

    public bool IsUltimateAbilityPlaying() => m_ultimateAbility && m_ultimateAbility.IsAbilityActive();
    public bool IsWhipOfChaosEnabled() => IsKraken && IsUltimateAbilityPlaying();
    public bool IsSonicScreamEnabled() => IsMosasaurEvolved && IsUltimateAbilityPlaying();

    public void OnAcivateUltimateAbility()
    {
        if (m_ultimateAbility) m_ultimateAbility.OnActivateAbility();
        if (IsKraken) IsDrilling = false;
        // The meter on the HUD is emptied even if there was no ability to start.
        if (UIHudManager.Instance) UIHudManager.Instance.AbilityAmount = 0;
    }

    /// <summary>Most powers work while the shark boosts.</summary>
    void UpdateSpecialAbility()
    {
        // Acts on a change of the boost only, so that abilities and clips aren't started again in
        // each call.
        if (isBoosting == m_isBoostingOld) return;
        // These kinds don't follow the boost; for them the change is merely noted.
        if (m_specialAbility is not (SpecialAbility.none or SpecialAbility.missile or SpecialAbility.alienMouth))
        {
            var isDying = animControl.state == AnimControl.State.die;
            if (m_ability) m_ability.SetAbility(isBoosting && !isDying);
            // Leaves m_isBoostingOld as it was: the change stays open, and is handled after the
            // clip of death if the boost still differs then.
            if (isDying) return;
            ShowPower();
        }
        m_isBoostingOld = isBoosting;
    }

    void ShowPower()
    {
        if (SharkType == SharkType.cookieCutter)
        {
            if (isBoosting) animControl.PlaySimpleLoop(AnimControl.State.shoot, AnimControl.AnimID.custom1);
            else animControl.PlaySwim(0);
        }
        else if (canFlamethrow)
        {
            if (isBoosting) animControl.PlayShoot();
            else if (animControl.state == AnimControl.State.shoot) animControl.PlaySwim(0);
        }
    }

    /// <summary>The long body follows the head, unless its tail is made to stay still.</summary>
    public void ActivateSnakeMovement(bool value)
    {
        // Switched off only when value is false and m_stopTailMovement is set; without that flag
        // it stays on.
        if (m_snakeMovement) m_snakeMovement.Enabled = value || !m_stopTailMovement;
    }

    public SceneObject? alienMouthObject => m_alienMouthPoint ? m_alienMouthPoint.Object : null;

    /// <summary>A second mouth hangs below the neck, and the first one follows it.</summary>
    void PrepareAlienMouth()
    {
        var mouth = Object.Child("alien-shark-mouth");
        if (!mouth) return;
        FixChild(mouth.Transform, m_shakePointParentName);
        m_alienMouthAnim = mouth.GetInChildren<Animation>();
        m_alienMouthPoint = Util.FindSubObjectTransform(mouth, "AlienMouthPoint");
        if (!m_alienMouthPoint) return;
        m_alienMouthCollider = m_alienMouthPoint.Object.Get<Collider>();
        // Off until something enables it; UpdateAnimation switches it off again when the attack
        // clip no longer plays.
        if (m_alienMouthCollider) m_alienMouthCollider.Enabled = false;
        // Replaces the mouth of the eater but hands back its own swallow and shake points, which
        // Init would otherwise lose.
        eater.Init(m_alienMouthPoint, eater.swallowPoint, eater.shakePoint, true, true, Util.FindSubObjectTransform(Object, "bone-mouth-upper"), null);
    }

    /// <summary>Walkers have clips for standing and for walking, in the middle of a shot too.</summary>
    void PlayWalk(bool isWalking)
    {
        var state = animControl.state;
        // Passes the present state on, so the shot continues as a state while its clip changes
        // with the steps.
        if (state == AnimControl.State.shoot && (IsAnySharkjira || IsAnyAbysshark || IsBehemoth))
            animControl.PlaySimpleLoop(state, isWalking ? AnimControl.AnimID.custom1 : AnimControl.AnimID.custom3);
        if (state != AnimControl.State.beached) return;
        if (IsAnySharkjira)
        {
            animControl.PlaySimpleLoop(state, isWalking ? AnimControl.AnimID.beached : AnimControl.AnimID.custom2);
            return;
        }
        // Standing still, a body with m_stopTailMovement stops following the head.
        ActivateSnakeMovement(isWalking);
        // Without a clip for idling, the present one simply goes on.
        if (animControl.IsAnimAvailable(AnimControl.AnimID.idle))
            animControl.PlaySimpleLoop(state, isWalking ? AnimControl.AnimID.beached : AnimControl.AnimID.idle);
    }
}
