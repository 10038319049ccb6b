/*
 * Takes values from gameplay and hands them to the bars, the currency display and the screen
 * messages. Most calls go straight through; growth is the exception, since it sets the level, and
 * a new level informs the shark and shows a message. The kill count goes to two places once
 * HangUpKillIcon has found its label.
 */
namespace Brinefang;

/// <summary>What gameplay pushes into the HUD.</summary>
public partial class UIHudManager
{
    /// <summary>
    /// Null until HangUpKillIcon has succeeded.
    /// </summary>
    Label? txtKilled;

    /// <summary>Also forgets that the player was away.</summary>
    public void ShowHUD(bool value)
    {
        mHudShown = value;
        m_hud.Object.SetActive(value);
        m_credits.Object.SetActive(value);
        if (value) AppWasPaused = false;
    }

    public void SetScore(int score) => m_hud.SetScore(score);

    /// <summary>In points, not percent.</summary>
    public void SetHealth(float health) => m_hud.SetHealth(health);
    public void SetHealthSize(float size) => m_hud.SetHealthBarSize(size);

    /// <summary>From 0 to 100.</summary>
    public void SetBoostTime(float boost) => m_hud.SetBoost(boost);
    public void SetBoostBarSize(float size) => m_hud.SetBoostBarSize(size);

    public void SetGoldRushFill(float value) => m_hud.SetGoldRush(value);
    public void SetPointsLabelBigFlashing(bool on) => m_hud.SetPointsLabelBigFlashing(on);
    public void ActivateMoonRushEffect(bool value) => m_moonRushEffect.SetActive(value);
    public void StartTimeBlink() => m_hud.StartTimeBlink();

    public void AddGold(int amount) => m_credits.Count(amount, CurrencyManager.ECurrencyType.Coins);
    public void AddGems(int amount) => m_credits.Count(amount, CurrencyManager.ECurrencyType.Gems);

    public void SetGold(int amount) => m_credits.SetGold(amount);
    public void SetGems(int amount) => m_credits.SetGems(amount);

    /// <summary>The growth of the shark, from 0 to 1. Its level follows from it.</summary>
    public void SetGrowth(float growth)
    {
        // At the highest level further growth is ignored.
        if (m_level >= m_maxLevel) return;
        Level = App.ms_sharkStats.Levels.CalculateCurrentLevel(growth, out _, out _, out _, out var completion);
        // Level was set just above and may have reached the maximum. With a maximum of 10, going
        // from 9 to 10 fills the bar, whatever completion says.
        m_hud.SetGrowth(m_level < m_maxLevel ? completion : 1);
    }

    public int Level
    {
        get => m_level;
        set
        {
            // SetGrowth assigns the level at every call, so an unchanged one must end here or the
            // message would come each time.
            if (value == m_level) return;
            m_level = value;
            m_hud.SetLevel(value);
            // Level 1 is shown but not celebrated, since nobody grows into it.
            if (value == 1) return;
            if (Shark is var shark && shark) shark.Growth.OnLevelUp(value);
            m_screenMessage.ShowMessage(ScreenMessage.EPresetStyle.Info, Localization.Get(value == m_maxLevel ? "TID_SHARK_MAX_LVL_REACHED" : "IG_TEXTPULSE_LEVELUP"),
                m_screenMessage.m_defaultColor, m_screenMessage.m_defaultMaterial);
        }
    }

    public void SetSuperSharksKilled(int killed)
    {
        m_hud.SetSuperSharksKilled(killed);
        if (txtKilled) txtKilled.Text = $"{killed}";
    }

    /// <summary>An icon with a number takes the place of the plain count.</summary>
    void HangUpKillIcon()
    {
        var place = m_hud.Object.Find("SuperSharks");
        var icon = Content.Load<SceneObject>("prefabs/SuperSharkKillIcon");
        // Leaving before anything is hidden keeps the plain count visible when the place or the
        // icon is missing.
        if (!place || !icon) return;
        place.Find("IconScore")!.SetActive(false);
        place.Find("ScoreAmount")!.SetActive(false);
        txtKilled = icon.Instantiate(place).Find("KilledText")!.Get<Label>();
    }

    public void ShowPlayerKillsInvader(SharkInvaderSpawner invader)
    {
        // SetupInvader is a coroutine and does nothing unless it is run.
        if (m_uiSharkInvader) Run(m_uiSharkInvader.SetupInvader(invader));
    }
}
