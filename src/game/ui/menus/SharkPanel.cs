namespace Brinefang;

/// <summary>Beside the shark of the menu: how far it has come, or, as long as it isn't the player's, what makes it special.</summary>
public sealed class SharkPanel : Component
{
    public RichLabel m_sharkName = null!, m_sharkDescription = null!;
    public UIMenu_Main_SharkProgress m_growth = null!;
    public SceneObject m_upgradesButton = null!, m_attributes = null!;

    /// <summary>Levels of bite, speed and boost.</summary>
    public RichLabel[] m_levels = [];

    public void Setup(SharkStats.Stats stats)
    {
        var progress = stats.m_progress;
        var isNovelty = SharkStats.IsNoveltyShark(stats.sharkType);
        m_sharkName.Text = stats.LocalisedShortName;
        m_sharkDescription.Text = stats.LocalisedPanelDescription;
        m_sharkDescription.Object.SetActive(progress.playLocked || isNovelty);
        foreach (var part in (SceneObject[])[m_growth.Object, m_upgradesButton, m_attributes]) part.SetActive(!progress.playLocked && !isNovelty);
        SharkLevels.GetLevelAndProgress(stats.growthPerLevel, MathF.Min(progress.growth, 1), out var ofThisLevel, out _);
        m_growth.Show(stats, progress.sizeLevel, ofThisLevel);
        for (var kind = 0; kind < m_levels.Length; kind++) m_levels[kind].Text = $"{BuyingProgress.LevelOf(progress, kind)}/{stats.costPerLevel.Length}";
    }
}
