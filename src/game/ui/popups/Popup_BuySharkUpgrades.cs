namespace Brinefang;

/// <summary>Makes a shark bite harder, swim faster and boost longer, for coins.</summary>
public class Popup_BuySharkUpgrades : UIPopup
{
    /// <summary>In the order of the upgrade types: bite, speed, boost.</summary>
    public EvolveAttribute[] m_attributes = [];

    SharkStats.Stats m_currentSharkStats = null!;

    public void Setup(SharkType type)
    {
        m_currentSharkStats = King._Instance._SharkStats.GetStats(type);
        for (var kind = 0; kind < m_attributes.Length; kind++)
        {
            m_attributes[kind].Setup(m_currentSharkStats);
            m_attributes[kind].SetProgress(BuyingProgress.LevelOf(m_currentSharkStats.m_progress, kind));
        }
        VelkAnalytics.ReportTopUpFunnelStart(true);
    }

    public void OnButton_Bite() => OnBuyUpgrade(0);
    public void OnButton_Speed() => OnBuyUpgrade(1);
    public void OnButton_Boost() => OnBuyUpgrade(2);

    public void OnBuyUpgrade(int type)
    {
        if (King.ShouldIgnoreButtonClick()) return;
        BuyingProgress.Instance.BuySharkUpgrade(m_currentSharkStats.sharkType, type, bought =>
        {
            if (bought && this) m_attributes[type].SetNextUpgrade(BuyingProgress.LevelOf(m_currentSharkStats.m_progress, type));
        });
    }
}
