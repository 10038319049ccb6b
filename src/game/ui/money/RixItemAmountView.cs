namespace Brinefang;

/// <summary>"X5" beside a coin or a gem.</summary>
public class RixItemAmountView : Component
{
    /// <summary>One of them may be missing where only the other currency is given.</summary>
    public SceneObject? m_iconCoins, m_iconGems;
    public RichLabel m_textAmount = null!;

    public void Step(PopupManager.EIAPTab type, int amount)
    {
        if (m_iconGems) m_iconGems.SetActive(type == PopupManager.EIAPTab.Gems);
        if (m_iconCoins) m_iconCoins.SetActive(type != PopupManager.EIAPTab.Gems);
        m_textAmount.Text = $"X{amount}";
    }
}
