/*
 * Lists a shark's powers as buttons and shows the description of one at a time. Setup builds the
 * buttons, and each click goes through Tell, which records the power shown and its deadline.
 * OnUpdate calls Tell again with null once that deadline has passed.
 */
using static Brinefang.SharkSpecialPowers;

namespace Brinefang;

/// <summary>One button for each power of a shark, which tells more for some seconds.</summary>
public sealed class SharkPowersView : Component
{
    const float SecondsOfTip = 5;

    /// <summary>Shows the first power; copies show the others.</summary>
    public Button m_power = null!;
    public RichLabel m_tip = null!;
    public SceneObject m_noAbilities = null!;

    SharkPowerContent? told;
    float until;

    public void Setup(SharkType shark)
    {
        // A shark without content may give null, which is treated like an empty list and brings up
        // the text for no abilities.
        var powers = King._Instance._SharkStats.mSharkSpecialPowers.GetSharkPowersContent(shark) ?? [];
        m_noAbilities.SetActive(powers.Length == 0);
        m_tip.Object.SetActive(false);
        new Rows<Button>(m_power).Show(powers, (button, power) =>
        {
            button.GetInChildren<RichLabel>()!.Text = Localization.Get(power.m_tidName);
            // The comparison runs at the click and not in Setup, so a second press on the same
            // button hides its tip.
            button.Clicked += () => Tell(power == told ? null : power);
        });
    }

    void Tell(SharkPowerContent? power)
    {
        told = power;
        // Each press starts the time anew: a second power pressed after 3 seconds still gets its
        // full 5.
        until = Clock.RealTime + SecondsOfTip;
        m_tip.Object.SetActive(power is not null);
        if (power is not null) m_tip.Text = $"{Localization.Get(KindKey(power.m_powerType))} {Localization.Get(power.m_tidDesc)}";
    }

    static string KindKey(EPowerType type) => type switch
    {
        EPowerType.boost => "TID_ABILITY_BOOST",
        EPowerType.goldRush => "TID_ABILITY_GOLD_RUSH",
        EPowerType.ultimate => "TID_ABILITY_ULTIMATE",
        _ => "TID_ABILITY_OTHER",
    };

    protected override void OnUpdate()
    {
        // Without the null test, Tell would run every frame after the deadline.
        if (told is not null && Clock.RealTime > until) Tell(null);
    }
}
