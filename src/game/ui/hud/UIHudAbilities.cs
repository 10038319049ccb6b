/*
 * Picks one ability button for the shark of the run and passes charge and visibility calls on to
 * it. UIHudManager calls PickAbilityButton at the start of the run; until then, or when nothing
 * fits, m_currentHudAbility is null, the amount reads 0 and the calls do nothing. So gameplay can
 * push food here without asking whether the shark has an ability.
 */
namespace Brinefang;

/// <summary>The button of the shark's special ability. Some sharks have one of their own, most have none.</summary>
public sealed class UIHudAbilities : Component
{
    public UIHudAbility? m_abilityPortal, m_abilityAtomicBreath, m_abilityVoidMouth, m_abilityWhipOfChaos, m_abilityHeartBeat, m_abilityDefault;

    UIHudAbility? m_currentHudAbility;

    /// <summary>Food eaten towards the ability; without a button nobody counts.</summary>
    public float AbilityAmount
    {
        get => m_currentHudAbility ? m_currentHudAbility.AbilityAmount : 0;
        set { if (m_currentHudAbility) m_currentHudAbility.AbilityAmount = value; }
    }

    public bool IsAbilityAvailable() => m_currentHudAbility && m_currentHudAbility.IsAbilityAvailable();

    public void HideAbilityButton(bool value)
    {
        if (m_currentHudAbility) m_currentHudAbility.HideAbilityButton(value);
    }

    public void SetAbilityEnabled(bool value)
    {
        if (m_currentHudAbility) m_currentHudAbility.SetAbilityEnabled(value);
    }

    internal void PickAbilityButton(SharkType shark)
    {
        // A shark outside this list gets null here, and so does a listed one whose button field is
        // empty. Both go on to the default button below.
        m_currentHudAbility = shark switch
        {
            SharkType.nessie => m_abilityPortal,
            SharkType.sharkjira or SharkType.sharkjiraEvolved => m_abilityAtomicBreath,
            SharkType.abysshark or SharkType.abyssharkEvolved => m_abilityVoidMouth,
            SharkType.kraken => m_abilityWhipOfChaos,
            SharkType.luminite => m_abilityHeartBeat,
            _ => null,
        };
        // The default button needs a player whose powers include an ultimate ability. Its price in
        // food comes from that ability, so m_maxFoodNeeded has to be set for each such shark.
        if (!m_currentHudAbility && m_abilityDefault && GameLogic.ms_player is { } player && player.Powers.HasUltimateAbility)
        {
            m_currentHudAbility = m_abilityDefault;
            m_abilityDefault.m_maxFoodNeeded = player.Powers.m_ultimateAbility!.m_maxFoodNeededToActivate;
        }
        // With nothing picked, no button matches and all that exist are switched off.
        foreach (var button in (ReadOnlySpan<UIHudAbility?>)[m_abilityPortal, m_abilityAtomicBreath,
            m_abilityVoidMouth, m_abilityWhipOfChaos, m_abilityHeartBeat, m_abilityDefault])
            if (button) button.Object.SetActive(button == m_currentHudAbility);
    }
}
