namespace Brinefang;

/// <summary>Beside the shark of the menu: how far it has come, or, as long as it isn't the player's, what makes it special.</summary>
public sealed class SharkPanel : Component
{
    public RichLabel m_sharkName = null!, m_sharkDescription = null!;
    public UIMenu_Main_SharkProgress m_growth = null!;
    public EvolveAttributes m_attributes = null!;

    /// <summary>The main menu has one.</summary>
    public SceneObject? m_upgradesButton;

    public void Setup(SharkStats.Stats stats)
    {
        var progress = stats.m_progress;
        var isNovelty = SharkStats.IsNoveltyShark(stats.sharkType);
        m_sharkName.Text = stats.LocalisedShortName;
        m_sharkDescription.Text = stats.LocalisedPanelDescription;
        m_sharkDescription.Object.SetActive(progress.playLocked || isNovelty);
        var isRaised = !progress.playLocked && !isNovelty;
        m_growth.Object.SetActive(isRaised);
        if (m_upgradesButton) m_upgradesButton.SetActive(isRaised);
        m_attributes.Object.SetActive(isRaised || stats.isEvolution);   // who buys an evolved form keeps these levels
        m_attributes.refreshAttributes(progress);
        SharkLevels.GetLevelAndProgress(stats.growthPerLevel, MathF.Min(progress.growth, 1), out var ofThisLevel, out _);
        m_growth.Show(stats, progress.sizeLevel, ofThisLevel);
    }
}
