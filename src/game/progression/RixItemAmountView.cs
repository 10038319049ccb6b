/*
 * Step shows the gem icon for the Gems tab and the coin icon for any other, then writes the
 * amount.
 */
namespace Brinefang;

/// <summary>"X5" beside a coin or a gem.</summary>
public class RixItemAmountView : Component
{
    public SceneObject m_iconCoins = null!, m_iconGems = null!;
    public RichLabel m_textAmount = null!;

    public void Step(PopupManager.EIAPTab type, int amount)
    {
        m_iconGems.SetActive(type == PopupManager.EIAPTab.Gems);
        m_iconCoins.SetActive(type != PopupManager.EIAPTab.Gems);
        m_textAmount.Text = $"X{amount}";
    }
}
