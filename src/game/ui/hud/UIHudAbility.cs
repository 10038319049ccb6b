/*
 * Keeps the charge of one ability button and fires the ability once it is full. Setting
 * AbilityAmount recomputes the fill, the ready flag and the colours together; OnUpdate and the
 * click handler rely on that flag. The type decides whether the shark's powers or the
 * PortalController does the work.
 */
namespace Brinefang;

/// <summary>Fills as the shark eats; full, it fires the special ability.</summary>
public class UIHudAbility : Component
{
    public enum EType { Default = -1, Portal }

    const float SecondsForTwoTaps = 2;   // on a TV remote, which has no button of its own for it

    public EType m_abilityType = EType.Default;
    public Button m_abilityButton = null!;
    public Image m_abilityFill = null!;
    public SceneObject m_abilityCompleted = null!;
    public Image? m_abilitySecondFill;

    /// <summary>Shows what the shark's power is.</summary>
    public Image? m_abilitySign;
    public Color m_completedColor = Color.White, m_normalColor = Color.White;

    /// <summary>Food that charges it.</summary>
    public float m_maxFoodNeeded = 40;

    /// <summary>
    /// The time runs only after a first tap has been counted.
    /// </summary>
    float m_amount, m_tapsTime;
    int m_tapsDone;
    bool m_isButtonEnabled, m_buttonHidden, m_oldTapPos;

    [Living] static Player? Shark => GameLogic.ms_player;

    protected override void OnCreate() => HideAbilityButton(false);

    protected override void OnStart()
    {
        AbilityAmount = 0;
        if (m_abilitySign && Shark && Shark.Powers.m_sign is { } sign) m_abilitySign.Sprite = sign;
    }

    public float AbilityAmount
    {
        get => m_amount;
        set
        {
            // Food that arrives while the ability is in use does not count: the amount goes to 0.
            // Firing itself does not empty the button; the first assignment during the ability
            // does.
            m_amount = IsPlayerAbilityActivated() ? 0 : value;
            // With 40 needed, 30 gives 0.75 and 50 gives 1. Only the fill is clamped, so m_amount
            // stays 50.
            var fill = Math.Clamp(m_amount / m_maxFoodNeeded, 0, 1);
            // Compared with the old flag before the next line overwrites it, so the shark's
            // blinking changes only when the button becomes full or stops being so.
            if (m_isButtonEnabled != fill >= 1 && Shark?.GetInChildren<EmissionFading>() is { } emission) emission.Blink = fill >= 1;
            m_isButtonEnabled = fill >= 1;
            m_abilityFill.FillAmount = fill;
            m_abilityCompleted.SetActive(m_isButtonEnabled);
            if (m_abilitySecondFill) m_abilitySecondFill.Color = m_isButtonEnabled ? m_completedColor : m_normalColor;
            else m_abilityFill.Color = m_isButtonEnabled ? m_completedColor : Color.White;
        }
    }

    public void HideAbilityButton(bool value)
    {
        // Passing false is only a request to show: without a shark or an ultimate ability the
        // button stays hidden. This is worked out at each call, not each frame.
        m_buttonHidden = value || !Shark || !Shark.Powers.HasUltimateAbility;
        m_abilityButton.Object.SetActive(!m_buttonHidden);
    }

    public bool IsAbilityAvailable() => m_isButtonEnabled && !m_buttonHidden;

    public bool IsPlayerAbilityActivated() => m_abilityType == EType.Portal
        ? PortalController.Instance is { } portal && portal.PortalIsInUse
        : Shark && Shark.Powers.IsUltimateAbilityPlaying();

    /// <summary>Only ever switches the button on.</summary>
    public void SetAbilityEnabled(bool value) => m_abilityButton.Interactable = true;

    public void OnButton_Ability()
    {
        // A click comes here directly, without the checks of OnUpdate, so life and charge are
        // tested again.
        if (!Shark || Shark.isDead || !m_isButtonEnabled) return;
        if (m_abilityType == EType.Default) Shark.Powers.OnAcivateUltimateAbility();
        else if (PortalController.Instance is { } portal) portal.OpenPortal();
    }

    protected override void OnUpdate()
    {
        if (App.paused || !Shark || Shark.isDead || PlatformUtils.Instance.mIgnoreJoystickControl) return;
        // Taps on a remote are counted only past this point, that is, while the ability is ready
        // and not in use.
        if (IsPlayerAbilityActivated() || !IsAbilityAvailable()) return;
        if (InputManager.Instance.IsRemote ? BoostWasTappedTwice() : InputManager.Instance.IsUltraSkill()) OnButton_Ability();
    }

    /// <summary>
    /// Counts moments at which boost goes from off to on, so holding it is one tap. From a fresh
    /// count, a second tap after 1.5 seconds returns true; after 2.5 seconds the count has already
    /// gone back to 0, and that tap is a first one again.
    /// </summary>
    bool BoostWasTappedTwice()
    {
        if (m_tapsDone > 0) m_tapsTime += Clock.RealDelta;
        if (m_tapsTime > SecondsForTwoTaps) (m_tapsDone, m_tapsTime) = (0, 0);
        var boosting = InputManager.Instance.IsBoosting();
        var tapped = boosting && !m_oldTapPos;
        m_oldTapPos = boosting;
        if (!tapped || ++m_tapsDone < 2) return false;
        m_tapsDone = 0;
        return true;
    }
}
