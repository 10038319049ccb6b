namespace Brinefang;

/// <summary>One ability of the shark: its level, and what the next one costs.</summary>
public sealed class UpgradeTile : Component
{
    public SceneObject[] m_steps = [];
    public RichLabel m_price = null!;
    public Button m_button = null!;

    /// <summary>In place of the price when there is nothing more to buy.</summary>
    public SceneObject m_coin = null!, m_complete = null!;

    UIMenu_Main menu = null!;
    int kind;

    public void Setup(UIMenu_Main owner, int upgradeType) => (menu, kind) = (owner, upgradeType);

    public void Show(SharkType shark)
    {
        var stats = King._Instance._SharkStats.GetStats(shark);
        var level = BuyingProgress.LevelOf(stats.m_progress, kind);
        var complete = level >= stats.costPerLevel.Length;
        for (var i = 0; i < m_steps.Length; i++) m_steps[i].SetActive(i < level);
        m_price.Text = complete ? "" : Texts.Number(stats.costPerLevel[level]);
        m_coin.SetActive(!complete);
        m_complete.SetActive(complete);
        m_button.Interactable = !complete && !stats.m_progress.playLocked;
    }

    public void OnButton_Upgrade() => menu.OnButton_Upgrade(kind);
}
