namespace Brinefang;

/// <summary>One ability of a shark: how far it is upgraded, what the next level costs, and the way to buy it.</summary>
public sealed class EvolveAttribute : Component
{
    public RichLabel m_txtProgress = null!, m_priceLabel = null!;

    /// <summary>Flies up when a level was bought.</summary>
    public RichLabel m_percentage = null!;

    /// <summary>One of them is there: a level costs coins, or a video.</summary>
    public ButtonAddOns m_btnPay = null!, m_btnAD = null!;
    public SceneObject m_priceIcon = null!;

    /// <summary>Fills from below.</summary>
    public Image m_imgCircleNormal = null!;

    SharkStats.Stats m_currentSharkStats = null!;
    int type;

    /// <summary>A level has come.</summary>
    public event Action? Upgraded;

    int Levels => m_currentSharkStats.costPerLevel.Length;
    int Level => BuyingProgress.LevelOf(m_currentSharkStats.m_progress, type);

    /// <summary>`upgradeType`: 0 bite, 1 speed, 2 boost. This edition has no videos for levels.</summary>
    public void Setup(SharkStats.Stats stats, int upgradeType, bool byVideo = false)
    {
        (m_currentSharkStats, type) = (stats, upgradeType);
        m_percentage.Object.SetActive(false);
        m_btnPay.Object.SetActive(!byVideo);
        m_btnAD.Object.SetActive(byVideo);
        ShowLevel();
    }

    public void ShowLevel()
    {
        var isFull = Level >= Levels;
        m_txtProgress.Text = $"{Level}/{Levels}";
        m_imgCircleNormal.FillAmount = (float)Level / Levels;
        m_priceIcon.SetActive(!isFull);
        m_priceLabel.Text = isFull ? Localization.Get("FE_UPGRADE_MAXIMUM") : Texts.Number(m_currentSharkStats.costPerLevel[Level]);
        foreach (var button in (ReadOnlySpan<ButtonAddOns>)[m_btnPay, m_btnAD])
            if (isFull) button.RenderAs_Disabled();
            else button.RenderAs_Normal();
    }

    public void OnBuyUpgrade()
    {
        if (King.ShouldIgnoreButtonClick()) return;
        BuyingProgress.Instance.BuySharkUpgrade(m_currentSharkStats.sharkType, type, bought =>
        {
            if (bought && this) SetNextUpgrade();
        });
    }

    public void OnButton_WatchAD()
    {
        if (!King.ShouldIgnoreButtonClick() && Level < Levels) VideoAdsManager.Instance.Watch(AdLocationName.SharkUpgrade, OnVideoEnded);
    }

    void OnVideoEnded(AdResultType result)
    {
        if (result != AdResultType.Success || Level >= Levels) return;
        BuyingProgress.Instance.RaiseLevel(m_currentSharkStats, type);
        if (this) SetNextUpgrade();
    }

    void SetNextUpgrade()
    {
        m_percentage.Text = $"+{Level * 100 / Levels}%";
        m_percentage.Object.SetActive(true);
        foreach (var tween in m_percentage.GetAll<TweenAnimation>())
        {
            tween.Rewind();
            tween.Play();
        }
        ShowLevel();
        Upgraded?.Invoke();
    }
}
