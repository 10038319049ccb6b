/*
 * Draws one ability's level as text, as a filled circle and as the price of the next step. Setup
 * must run first, since the number of levels is the length of costPerLevel; SetNextUpgrade adds
 * the flying percentage and then draws through SetProgress.
 */
namespace Brinefang;

/// <summary>One ability of a shark: how far it is upgraded, and what the next level costs.</summary>
public sealed class EvolveAttribute : Component
{
    public RichLabel m_txtProgress = null!, m_priceLabel = null!;

    /// <summary>Flies up when a level was bought.</summary>
    public RichLabel m_percentage = null!;
    public ButtonAddOns m_btnPay = null!;
    public SceneObject m_priceIcon = null!;

    /// <summary>Fills from below.</summary>
    public Image m_imgCircleNormal = null!;

    SharkStats.Stats m_currentSharkStats = null!;

    int Levels => m_currentSharkStats.costPerLevel.Length;

    public void Setup(SharkStats.Stats stats)
    {
        m_currentSharkStats = stats;
        m_percentage.Object.SetActive(false);
    }

    public void SetProgress(int level)
    {
        var isFull = level >= Levels;
        m_txtProgress.Text = $"{level}/{Levels}";
        m_imgCircleNormal.FillAmount = (float)level / Levels;
        m_priceIcon.SetActive(!isFull);
        // The entry at level is the price of going on to level + 1. With 5 prices, level 4 reads
        // the last one; level 5 is full and must not index the array.
        m_priceLabel.Text = isFull ? Localization.Get("FE_UPGRADE_MAXIMUM") : Texts.Number(m_currentSharkStats.costPerLevel[level]);
        if (isFull) m_btnPay.RenderAs_Disabled();
        else m_btnPay.RenderAs_Normal();
    }

    public void SetNextUpgrade(int level)
    {
        // Multiplied before the whole-number division: level 1 of 3 gives 100 / 3 = 33.
        m_percentage.Text = $"+{level * 100 / Levels}%";
        m_percentage.Object.SetActive(true);
        foreach (var tween in m_percentage.GetAll<TweenAnimation>())
        {
            tween.Rewind();
            tween.Play();
        }
        SetProgress(level);
    }
}
