namespace Brinefang;

/// <summary>A head in the album: a kind, or copies of one level.</summary>
public sealed class RixMI_CameraHead_HeadItem : Component
{
    public HeadView m_head = null!;

    /// <summary>How many copies there are.</summary>
    public RichLabel? m_labName;
    public RichLabel? m_headName, m_headProperty;

    /// <summary>Level 0 is for a kind that the player never had.</summary>
    public void Init(CameraHeadNumAdLevel item)
    {
        var (head, isMissing) = (item.Head, item.m_level == 0);
        m_head.Show(head, item.m_level, isMissing);
        if (m_labName) m_labName.Text = Localization.Format("RIX_HOME_PHOTO_TIP09", item.m_num);
        if (m_headName) m_headName.Text = head.m_name;
        if (m_headProperty)
            m_headProperty.Text = isMissing ? Localization.Get("RIX_HOME_PHOTO_TIP07")
                : HeadChoices.GetHeadPropertyDesc(head.PropertiesAt(item.m_level), needColor: true, neednewline: true);
    }
}
