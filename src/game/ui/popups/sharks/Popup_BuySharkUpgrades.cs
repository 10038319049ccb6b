namespace Brinefang;

/// <summary>Makes a shark bite harder, swim faster and boost longer, for coins.</summary>
public class Popup_BuySharkUpgrades : UIPopup
{
    /// <summary>In the order of the upgrade types: bite, speed, boost.</summary>
    public EvolveAttribute[] m_attributes = [];
    public UiRect btnOK = null!;

    /// <summary>By how much OK makes room for the offer of a full upgrade, which stands as far on the other side.</summary>
    public Vector2 spacing = new(150, 0);

    OneKeyFullButton? oneKeyFullButton;

    public void Setup(SharkType type, bool byVideo = false)
    {
        var shark = King._Instance._SharkStats.GetStats(type);
        for (var kind = 0; kind < m_attributes.Length; kind++)
        {
            m_attributes[kind].Setup(shark, kind, byVideo);
            m_attributes[kind].Upgraded += hideOneKeyFullButton;
        }
        VelkAnalytics.ReportTopUpFunnelStart(true);
        OfferFullUpgrade(shark);
    }

    void OfferFullUpgrade(SharkStats.Stats shark)
    {
        oneKeyFullButton = OneKeyFullButton.create(Content.Object, shark, () =>
        {
            foreach (var attribute in m_attributes) attribute.ShowLevel();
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
}
