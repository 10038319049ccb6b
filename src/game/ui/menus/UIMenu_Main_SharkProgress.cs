namespace Brinefang;

/// <summary>How large a shark is: its level, the way to the next one, and ten slots, which count its second ten levels once more.</summary>
public sealed class UIMenu_Main_SharkProgress : Component
{
    public RichLabel m_level = null!;
    public Slider m_levelBar = null!;
    public Image m_levelBarImg = null!;

    /// <summary>In place of the bar once the shark is full-grown.</summary>
    public SceneObject m_maxLvlLabel = null!;
    public Image[] m_levelSlots = [];

    /// <summary>Of the bar and the slots, in the first and in the second ten levels.</summary>
    public Sprite m_barNormal = null!, m_barEvolved = null!, m_slotNormal = null!, m_slotEvolved = null!;

    /// <summary>`progress` is the share of the way to the next level.</summary>
    public void Show(SharkStats.Stats stats, int level, float progress)
    {
        var isFullGrown = level >= stats.maxNumLevels;
        var isSecondTen = level >= m_levelSlots.Length && stats.maxNumLevels > m_levelSlots.Length;
        m_level.Text = isFullGrown ? Localization.Get("TID_SHARK_MAX_LVL_REACHED") : Localization.Format("MENU_LEVEL", level);
        m_levelBar.Value = progress;
        m_levelBar.Object.SetActive(!isFullGrown);
        m_levelBarImg.Sprite = isSecondTen ? m_barEvolved : m_barNormal;
        m_maxLvlLabel.SetActive(isFullGrown);
        var lit = isFullGrown ? m_levelSlots.Length : isSecondTen ? level % m_levelSlots.Length : level;
        for (var i = 0; i < m_levelSlots.Length; i++)
        {
            m_levelSlots[i].Object.SetActive(i < lit);
            m_levelSlots[i].Sprite = isSecondTen ? m_slotEvolved : m_slotNormal;
        }
    }
}
