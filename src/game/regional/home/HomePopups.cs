/*
 * Fills the windows of a room: its levels explained, the limit for refreshes, and the news of a
 * level reached. The owner calls Setup with the room and its texts, and each window reads the rest
 * from the room's configs. HomeChances is shared by the windows that compare two levels. A click
 * on a HomeLimitRow goes up to Popup_Additive_Refresh, which changes the room and draws the rows
 * again.
 */
namespace Brinefang;

/// <summary>What a window of the home shows below its title. Its template lies in "GUIPrefabs", under the name of the class.</summary>
public abstract class Popup_Additive_Base_SharkRadio : Component
{
    /// <summary>Units; messages are as large as this if nothing is said.</summary>
    public Vector2 m_windowSize = new(1080, 620);

    /// <summary>
    /// Looked up among the parents, so this must hang below its message before
    /// Popup_Additive_Info.Setup runs, which sets the title.
    /// </summary>
    protected Popup_Message Window => GetInParents<Popup_Message>()!;

    public void OnButton_Close() => Window.OnButtonClose();
}

/// <summary>A table of a room's tiers: how likely each is, now and perhaps at another level.</summary>
public sealed class HomeChances : Component
{
    /// <summary>The template of the others.</summary>
    public HomeChanceRow m_first = null!;

    Rows<HomeChanceRow>? rows;

    /// <summary>
    /// Without `other` each row gets null as its second chance. Otherwise `other` needs at least as
    /// many tiers as `level`, since both are read at the same place.
    /// </summary>
    public void Show(HomeLevel level, HomeLevel? other, string key, string keyOfBoth)
    {
        rows ??= new(m_first);
        rows.Show([.. Enumerable.Range(0, level.m_pros.Length)], (row, tier) =>
            row.Show(tier, HomeTexts.Change(key, keyOfBoth, level.m_pros[tier], other?.m_pros[tier])));
    }
}

public sealed class HomeChanceRow : Component
{
    public SceneObject[] m_stars = [];
    public RichLabel m_chance = null!;

    public void Show(int tier, string chance)
    {
        // Tiers count from 0, so tier 0 shows one star and tier 2 shows three.
        for (var i = 0; i < m_stars.Length; i++) m_stars[i].SetActive(i <= tier);
        m_chance.Text = chance;
    }
}

/// <summary>Explains a room: what its level gives, what the next one will, and how it all works.</summary>
public sealed class Popup_Additive_Info : Popup_Additive_Base_SharkRadio
{
    public SceneObject m_levelView = null!, m_descView = null!;
    public RichLabel m_level = null!, m_num = null!, m_upgrade = null!, m_help = null!;
    public HomeChances m_chances = null!;

    HomeRoom room = null!;
    HomeTexts texts = null!;

    public void Setup(HomeRoom ofRoom, HomeTexts ofTexts)
    {
        (room, texts) = (ofRoom, ofTexts);
        var (now, level) = (room.m_currentConfig, room.m_level);
        // GetConfigByLevel holds levels within their range, so at the highest of 5 levels a
        // request for 6 would bring level 5 again and compare it with itself. Null makes the texts
        // speak of the highest level instead.
        var next = level < room.m_maxLevel ? room.GetConfigByLevel(level + 1) : null;
        m_level.Text = next is null ? Localization.Format(texts.HighestLevel, level) : Localization.Format(texts.Level, level, level + 1);
        m_num.Text = HomeTexts.Change(texts.HighestNum, texts.Num, now.m_dailyNum, next?.m_dailyNum);
        m_upgrade.Object.SetActive(next is not null);
        m_upgrade.Text = Localization.Format(texts.Need, now.m_updateNeedLevel, room.m_updatedNum, now.m_updateNeedNum);
        m_chances.Show(now, next, texts.HighestChance, texts.Chance);
        m_help.Text = Localization.Get(texts.Help);
        // Comes last because it sets the title too, from the room and texts stored above.
        OnButton_ToLevel();
    }

    public void OnButton_ToDesc() => Turn(toHelp: true);
    public void OnButton_ToLevel() => Turn(toHelp: false);

    void Turn(bool toHelp)
    {
        m_levelView.SetActive(!toHelp);
        m_descView.SetActive(toHelp);
        Window.SetTitle(toHelp ? Localization.Get(texts.HelpTitle) : Localization.Format(texts.InfoTitle, room.m_level));
    }
}

/// <summary>Which rewards a refresh may replace.</summary>
public sealed class Popup_Additive_Refresh : Popup_Additive_Base_SharkRadio
{
    /// <summary>The template of the others.</summary>
    public HomeLimitRow m_first = null!;

    HomeRoom room = null!;
    HomeTexts texts = null!;
    Rows<HomeLimitRow>? rows;

    public void Setup(HomeRoom ofRoom, HomeTexts ofTexts)
    {
        (room, texts) = (ofRoom, ofTexts);
        ShowRows();
    }

    void ShowRows()
    {
        rows ??= new(m_first);
        // A limit is a number of tiers: the room replaces rewards with mSelfLevel below it, so 1
        // stands for tier 0 alone and 2 for tiers 0 and 1.
        rows.Show([.. Enumerable.Range(1, room.Tiers)], (row, limit) =>
            row.Show(limit, Localization.Format(limit == 1 ? texts.RefreshFirst : texts.RefreshUpTo, limit), isChosen: limit == room.m_maxRefreshLevel));
    }

    internal void Choose(int limit)
    {
        room.SetNewRefreshMaxLevel(limit);
        // The room has stored and saved the limit by now; drawing all rows moves the mark from the
        // old one to the new.
        ShowRows();
    }
}

public sealed class HomeLimitRow : Component
{
    public RichLabel m_text = null!;
    public SceneObject m_imgChoose = null!;

    /// <summary>
    /// Kept for the click, which has to tell the window which row it was.
    /// </summary>
    int limit;

    public void Show(int ofLimit, string text, bool isChosen)
    {
        limit = ofLimit;
        m_text.Text = text;
        m_imgChoose.SetActive(isChosen);
    }

    public void OnButton_Choose() => GetInParents<Popup_Additive_Refresh>()!.Choose(limit);
}

/// <summary>A room has reached its next level.</summary>
public sealed class Popup_Additive_Upgrade : Popup_Additive_Base_SharkRadio
{
    public RichLabel m_title = null!, m_level = null!, m_num = null!;
    public HomeChances m_chances = null!;

    public void Setup(HomeRoom room, HomeTexts texts, int level)
    {
        // `level` is the one just reached, so the one before it is the base. It should be 2 or
        // more: for 1, the room would give the config of level 1 twice.
        var (before, now) = (room.GetConfigByLevel(level - 1), room.GetConfigByLevel(level));
        m_title.Text = Localization.Format(texts.NewTitle, level);
        m_level.Text = Localization.Format(texts.NewLevel, level - 1, level);
        m_num.Text = HomeTexts.Change(texts.HighestNum, texts.NewNum, before.m_dailyNum, now.m_dailyNum);
        m_chances.Show(before, now, texts.HighestChance, texts.NewChance);
    }
}
