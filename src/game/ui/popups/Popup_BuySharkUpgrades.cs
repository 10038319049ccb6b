namespace Brinefang;

/// <summary>Makes a shark bite harder, swim faster and boost longer, for coins.</summary>
public class Popup_BuySharkUpgrades : UIPopup
{
    /// <summary>In the order of the upgrade types: bite, speed, boost.</summary>
    public EvolveAttribute[] m_attributes = [];
    public UiRect btnOK = null!;

    /// <summary>By how much OK makes room for the offer of a full upgrade, which stands as far on the other side.</summary>
    public Vector2 spacing = new(150, 0);

    SharkStats.Stats m_currentSharkStats = null!;
    OneKeyFullButton? oneKeyFullButton;

    public void Setup(SharkType type)
    {
        m_currentSharkStats = King._Instance._SharkStats.GetStats(type);
        foreach (var attribute in m_attributes) attribute.Setup(m_currentSharkStats);
        ShowLevels();
        VelkAnalytics.ReportTopUpFunnelStart(true);
        OfferFullUpgrade();
    }

    void ShowLevels()
    {
        for (var kind = 0; kind < m_attributes.Length; kind++) m_attributes[kind].SetProgress(BuyingProgress.LevelOf(m_currentSharkStats.m_progress, kind));
    }

    void OfferFullUpgrade()
    {
        oneKeyFullButton = OneKeyFullButton.create(Content.Object, m_currentSharkStats, () =>
        {
            ShowLevels();
            hideOneKeyFullButton();
        });
        if (!oneKeyFullButton) return;
        oneKeyFullButton.Get<UiRect>()!.AnchoredPosition = btnOK.AnchoredPosition - spacing;
        btnOK.AnchoredPosition += spacing;
    }

    /// <summary>Once there is nothing left to upgrade.</summary>
    void hideOneKeyFullButton()
    {
        if (oneKeyFullButton && oneKeyFullButton.hide()) btnOK.AnchoredPosition -= spacing;
    }

    public void OnButton_Bite() => OnBuyUpgrade(0);
    public void OnButton_Speed() => OnBuyUpgrade(1);
    public void OnButton_Boost() => OnBuyUpgrade(2);

    public void OnBuyUpgrade(int type)
    {
        if (King.ShouldIgnoreButtonClick()) return;
        BuyingProgress.Instance.BuySharkUpgrade(m_currentSharkStats.sharkType, type, bought =>
        {
            if (!bought || !this) return;
            m_attributes[type].SetNextUpgrade(BuyingProgress.LevelOf(m_currentSharkStats.m_progress, type));
            hideOneKeyFullButton();
        });
    }
}
