/*
 * Declares the duel screens and their data without any duel behaviour: the setups ignore their
 * arguments, and nothing here fills the config or the match. What the three screens do have is a
 * way out, as their back button leads to the main menu with no shark named and no discount.
 */
namespace Brinefang;

/// <summary>What a duel with one kind of shark costs and brings.</summary>
[Pending("nobody can be challenged")]
public sealed class RixPvpSharkConfig;

/// <summary>Two players and their scores.</summary>
[Pending("nobody can be challenged")]
public sealed class RixMatchVO
{
    /// <summary>Like "PVPCoins200".</summary>
    public string VadoPVPModeString => "";
}

[Pending("nobody can be challenged")]
public class Menu_PVPProcess : Menu
{
    public void Setup(bool isGems, RixPvpSharkConfig pvpSharkConfig) { }

    protected override void OnBackButtonClicked() => MenuManager.Instance.backMain(SharkType.none, isSharkDiscount: false);
}

[Pending("nobody can be challenged")]
public class PVPEquip : Menu
{
    /// <summary>
    /// The shark is not kept, so nothing on this screen depends on it.
    /// </summary>
    public void setup(SharkType sharkType) { }

    protected override void OnBackButtonClicked() => MenuManager.Instance.backMain(SharkType.none, isSharkDiscount: false);
}

[Pending("nobody can be challenged")]
public class Menu_PVPResult : MenuPoint
{
    public void Setup(RixMatchVO matchInfo) { }

    protected override void OnBackButtonClicked() => MenuManager.Instance.backMain(SharkType.none, isSharkDiscount: false);
}
