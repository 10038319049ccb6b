namespace Brinefang;

/// <summary>A place for a head in the row that says what it takes to raise one. Grey while it waits for that head.</summary>
public sealed class HeadSlot : Component
{
    public HeadView m_head = null!;
    public Label? m_text;

    public void Show(CameraHeadConfig head, int level, bool isFilled, string text = "")
    {
        m_head.Show(head, level, isGrey: !isFilled);
        if (m_text) m_text.Text = text;
    }

    public void ShowNeed(CameraHeadConfig head, UpgradeObj need, bool isFilled) =>
        Show(head, need.m_needLevel, isFilled,
            Localization.Format(isFilled ? "RIX_HOME_PHOTO_TIP14" : "RIX_HOME_PHOTO_TIP13", isFilled ? need.m_needNum : 0, need.m_needNum));
}
