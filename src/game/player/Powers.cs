/*
 * Turns the boost input and the state of the boost into powers that go on and off. SetAction sends
 * the input to the boost, the missiles or the ability. Tick, called from Player.OnUpdate, compares
 * the boost with the last state it handled and on a change switches m_ability and the shooting
 * clip. The ultimate ability is started separately, and CutShort, EndWithLife and ComeBack stop or
 * reset powers when holds are released, life ends or the shark returns.
 */
namespace Brinefang;

/// <summary>When the shark's powers are switched on and off. What they do is theirs.</summary>
public sealed class Powers : SharkPart
{
    /// <summary>What the boost input does.</summary>
    public Player.TapAction m_tapAction = Player.TapAction.boost;
    public Player.SpecialAbility m_specialAbility = Player.SpecialAbility.none;
    public AbilityControl? m_ability;
    public AbilityControl? m_ultimateAbility;
    public AbilityControl? m_goldRushAbility;

    /// <summary>The HUD shows its meter and button, whatever stands behind them.</summary>
    public bool m_hasMeter;

    /// <summary>On that button.</summary>
    public Sprite? m_sign;

    /// <summary>It shoots with this clip while it boosts.</summary>
    public AnimControl.AnimID m_shootsBoosting = AnimControl.AnimID.none;

    CloakingAbility? m_cloakingAbility;
    /// <summary>
    /// The boost state that Tick last dealt with in full; a difference from the present one is what
    /// triggers a switch.
    /// </summary>
    bool m_isBoostingOld;

    public AbilityControl? Ability { get => m_ability; set => m_ability = value; }
    /// <summary>
    /// Setting this writes m_hasMeter only, so with an m_ultimateAbility present it still reads
    /// true after being set to false.
    /// </summary>
    public bool HasUltimateAbility { get => m_hasMeter || m_ultimateAbility; set => m_hasMeter = value; }

    /// <summary>The second mouth of the alien shark.</summary>
    public AlienMouth? AlienMouth { get; private set; }

    public bool canShock => m_specialAbility == Player.SpecialAbility.shock;
    public bool canFreeze => m_specialAbility == Player.SpecialAbility.freeze;
    public bool canFlamethrow => m_specialAbility == Player.SpecialAbility.flamethrowerMouth;
    public bool IsCloaking => m_cloakingAbility && m_cloakingAbility.m_isCloaking;

    protected override void OnCreate()
    {
        m_cloakingAbility = GetInChildren<CloakingAbility>(inactiveToo: true);
        AlienMouth = Get<AlienMouth>();
    }

    /// <summary>
    /// Waits for the start because Shark is handed over by Player.Join, which may come after this
    /// part's own OnCreate.
    /// </summary>
    protected override void OnStart() => Shark.Holds.AllReleased += CutShort;

    void CutShort()
    {
        if (m_goldRushAbility) m_goldRushAbility.CutShort();
        if (m_ability) m_ability.CutShort();
        if (m_ultimateAbility) m_ultimateAbility.CutShort();
        // Ends the shooting clip but leaves m_isBoostingOld true, so a boost that is still running
        // does not switch the power on again at the next Tick.
        if (m_isBoostingOld) Show(false);
    }

    public bool IsUltimateAbilityPlaying() => m_ultimateAbility && m_ultimateAbility.IsAbilityActive();

    public void OnAcivateUltimateAbility()
    {
        if (m_ultimateAbility)
        {
            if (!m_ultimateAbility.CanBeFired) return;   // it keeps its charge
            m_ultimateAbility.OnActivateAbility();
        }
        // Also reached without an m_ultimateAbility: a shark with m_hasMeter alone spends its
        // meter here too.
        Shark.Boost.IsDrilling = false;
        if (UIHudManager.Instance) UIHudManager.Instance.Abilities.AbilityAmount = 0;
    }

    /// <summary>The boost input, which does something else for some sharks.</summary>
    public void SetAction(bool on)
    {
        switch (m_tapAction)
        {
            case Player.TapAction.boost: Shark.Boost.SetBoost(on); break;
            // The guards make the input do nothing when the component it is meant for is missing.
            case Player.TapAction.fire when Shark.Missiles: Shark.Missiles.SetFire(on); break;
            case Player.TapAction.specialOnly when m_ability: m_ability.SetAbility(on); break;
        }
    }

    /// <summary>Most powers work while the shark boosts, and outlast the short touches of the ground when it hops over land.</summary>
    internal void Tick()
    {
        // A landing can only prolong a boost, not begin one. If the boost stops on touching ground
        // while HasJustLanded is true, this stays true, equals the old state, and the power runs
        // on.
        var isBoosting = Shark.Boost.isBoosting || (m_isBoostingOld && Shark.Shore.HasJustLanded);
        if (isBoosting == m_isBoostingOld) return;
        if (m_specialAbility is not (Player.SpecialAbility.none or Player.SpecialAbility.missile or Player.SpecialAbility.alienMouth))
        {
            var isDying = Shark.animControl.state == AnimControl.State.die;
            if (m_ability) m_ability.SetAbility(isBoosting && !isDying);
            // Leaves before m_isBoostingOld is updated, so the change stays open and is met again
            // each frame until the dying clip is over. Show is skipped so that it does not replace
            // that clip.
            if (isDying) return;
            Show(isBoosting);
        }
        m_isBoostingOld = isBoosting;
    }

    void Show(bool isBoosting)
    {
        var clips = Shark.animControl;
        if (m_shootsBoosting != AnimControl.AnimID.none)
        {
            if (isBoosting) clips.PlaySimpleLoop(AnimControl.State.shoot, m_shootsBoosting);
            else clips.PlaySwim(0);
        }
        else if (canFlamethrow)
        {
            // Goes back to swimming only from the shoot state, so another clip that has taken over
            // meanwhile is not cut off.
            if (isBoosting) clips.PlayShoot();
            else if (clips.state == AnimControl.State.shoot) clips.PlaySwim(0);
        }
    }

    internal void EndWithLife()
    {
        if (Shark.Gear.Vortex is var worn && worn) worn.OnPlayerDead();
        // The worn vortex is told above this test, because it does not depend on an ultimate
        // ability.
        if (!m_ultimateAbility) return;
        m_ultimateAbility.OnPlayerDead();
        m_ultimateAbility.SetAbility(false);
    }

    internal void ComeBack()
    {
        if (m_ability) m_ability.Clear();
        if (Shark.Missiles) Shark.Missiles.EmptyStore();
        if (Shark.Gear.Vortex is var worn && worn) worn.OnPlayerCameBackToLife();
        if (m_ultimateAbility) m_ultimateAbility.OnPlayerCameBackToLife();
    }
}
