/*
 * Lists the tokens of the game event under a title for each category, and keeps the category
 * buttons in step with the list. A click on a category or a move of the key focus sets a target
 * depth, which OnUpdate approaches frame by frame; without a target, OnScrollMoved picks the
 * category from the depth reached. Claiming a token pays it, saves the game and has the popup
 * recount its badges. Setup can run only once, since it destroys the templates it copies.
 */
using static Brinefang.GameEventManager;

namespace Brinefang;

/// <summary>What the tokens of the game event have to tell, by subjects. Each that was found pays once.</summary>
public sealed class Popup_GGJ_2023_Tips : UIPopup
{
    const float SecondsUntilLaidOut = 0.2f, ApproachPerFrame = 1 / 3f;
    const float Ahead = 150;   // units above its title at which a subject begins

    public ScrollArea m_list = null!;

    /// <summary>One for each subject, in their order.</summary>
    public GGJ2023TipCategoryView[] m_categories = [];

    /// <summary>Templates, in the list.</summary>
    public RichLabel m_title = null!;
    public GGJ2023TipTokensView m_token = null!;

    /// <summary>
    /// By category index. A category without tokens has no title here, so its button scrolls
    /// nowhere.
    /// </summary>
    readonly Dictionary<int, UiRect> titles = [];
    int m_selected;
    /// <summary>
    /// Null while nothing here drives the list.
    /// </summary>
    float? target;
    SceneObject? focused;

    static TipToken[] Tokens => GameEventManager.Instance.mTipsTokens;

    public void Setup()
    {
        for (var i = 0; i < m_categories.Length; i++)
        {
            m_categories[i].Setup(this, i);
            TipToken[] tokens = [.. Tokens.Where(token => token.categoryIndex == i)];
            if (tokens.Length == 0) continue;
            var title = m_title.Instantiate(m_title.Object.Parent);
            title.Text = TitleOf(i);
            titles[i] = title.Rect;
            foreach (var token in tokens) m_token.Instantiate(m_token.Object.Parent).Setup(this, token, m_categories[i].m_color.Color);
        }
        // Only now, after the last copy has been made.
        DestroyNow(m_title.Object);
        DestroyNow(m_token.Object);
        UpdateTokensToClaimGlobe();
        m_list.Moved += OnScrollMoved;
        Select(0);
        // Depths are read from the titles' positions, which are of use only once the layout has
        // placed them.
        Delay(SecondsUntilLaidOut, () => SetScrollPosition(0));
    }

    public static string TitleOf(int category) => Localization.Get($"GGJ23_TIPS_{category + 1}_TITLE");

    /// <summary>
    /// Counts tokens found but not yet paid, so it has to run again after each claim.
    /// </summary>
    public void UpdateTokensToClaimGlobe()
    {
        for (var i = 0; i < m_categories.Length; i++)
            m_categories[i].m_notification.Show(Tokens.Count(token => token.categoryIndex == i && token.state == TipToken.EState.TokenFound));
    }

    void Select(int category)
    {
        m_selected = category;
        for (var i = 0; i < m_categories.Length; i++) m_categories[i].m_highlight.SetActive(i == category);
    }

    public void SetScrollPosition(int category)
    {
        if (!titles.TryGetValue(category, out var title)) return;
        Select(category);
        ScrollTo(DepthOf(title));
    }

    /// <summary>
    /// The list can't go further than its content exceeds the view: with a content of 900 and a
    /// view of 600, a depth of 750 becomes 300. For short content the inner Max gives 0, as Clamp
    /// throws when its upper bound is below the lower.
    /// </summary>
    void ScrollTo(float depth) => target = Math.Clamp(depth, 0, Math.Max(m_list.Content!.Height - m_list.Rect.Height, 0));

    /// <summary>Keys may lead to a token that is out of sight.</summary>
    void FollowFocus()
    {
        // Acts only when the selection changes, so that a player who scrolls on with the same
        // button selected is not pulled back.
        if (!UiInput.KeysInUse || GUIRoot.Instance.Selected == focused) return;
        focused = GUIRoot.Instance.Selected;
        if (!focused || focused.GetInParents<GGJ2023TipTokensView>() is not { } token) return;
        Select(token.Category);
        // Puts the token in the middle of the view: with a view of 600 and a token 200 high at
        // depth 500, the target is 500 - 200 = 300, which leaves 200 above and below it.
        ScrollTo(DepthOf(token.Get<UiRect>()!) - (m_list.Rect.Height - token.Get<UiRect>()!.Height) / 2);
    }

    /// <summary>Of its upper edge in the list.</summary>
    static float DepthOf(UiRect title) => -title.AnchoredPosition.Y - title.Height;

    /// <summary>
    /// On the same scale as DepthOf, so that the two can be compared and subtracted.
    /// </summary>
    float Depth => m_list.Content!.AnchoredPosition.Y;

    protected override void OnUpdate()
    {
        base.OnUpdate();
        FollowFocus();
        // Each frame asks for a third of what is left: from 90 units away to 60, then 40, until
        // less than 1 remains.
        if (target is not { } depth) return;
        if (MathF.Abs(depth - Depth) < 1) target = null;   // not yet with the last step, of which the list tells afterwards
        else m_list.Scroll((depth - Depth) * ApproachPerFrame);
    }

    /// <summary>The last subject whose title has come up so far.</summary>
    void OnScrollMoved(Vector2 _)
    {
        // On the way to a target, the titles passed would otherwise take the highlight from the
        // category that was chosen.
        if (target is not null) return;
        // With titles at depths 0, 400 and 900 and the list at 260, the limit is 410 and category
        // 1 is highlighted. If no title qualifies, DefaultIfEmpty makes it 0.
        var reached = titles.Where(one => DepthOf(one.Value) <= Depth + Ahead).Select(static one => one.Key).DefaultIfEmpty().Max();
        if (reached != m_selected) Select(reached);
    }
}

/// <summary>The button of a subject.</summary>
public sealed class GGJ2023TipCategoryView : Component
{
    public SceneObject m_highlight = null!;
    public CountBadge m_notification = null!;
    public RichLabel m_name = null!;

    /// <summary>Its tokens have the same colour.</summary>
    public Image m_color = null!;

    Popup_GGJ_2023_Tips popup = null!;
    int category;

    public void Setup(Popup_GGJ_2023_Tips popup, int category)
    {
        (this.popup, this.category) = (popup, category);
        m_name.Text = Popup_GGJ_2023_Tips.TitleOf(category);
    }

    public void OnButton_Category() => popup.SetScrollPosition(category);
}

/// <summary>A token: unknown, found, or paid and read.</summary>
public sealed class GGJ2023TipTokensView : Component
{
    public RichLabel m_title = null!, m_text = null!, m_amount = null!;
    public Image m_color = null!, m_reward = null!;
    public SceneObject m_claim = null!, m_claimed = null!;

    /// <summary>In grey as long as the token is hidden in the sea.</summary>
    public UIColorFX m_claimLook = null!;

    Popup_GGJ_2023_Tips popup = null!;
    TipToken token = null!;

    public int Category => token.categoryIndex;
    /// <summary>
    /// A sku other than Gems is both shown and paid as coins.
    /// </summary>
    bool IsGems => token.rewardSku == GameProgress.Gems;

    public void Setup(Popup_GGJ_2023_Tips popup, TipToken token, Color color)
    {
        (this.popup, this.token) = (popup, token);
        (m_title.Text, m_text.Text, m_amount.Text) = (Localization.Get(token.titleTid), Localization.Get(token.descrTid), Texts.Number(token.rewardAmount));
        m_color.Color = color;
        m_reward.Sprite = IsGems ? Atlas.GetChestOfGems(0) : Atlas.GetChestOfCoins(0);
        UpdateState();
    }

    /// <summary>
    /// The token's text appears only with the claim; until then the claim button stands there, grey
    /// if the token is not found.
    /// </summary>
    void UpdateState()
    {
        var isRewarded = token.state == TipToken.EState.TokenRewarded;
        m_text.Object.SetActive(isRewarded);
        m_claimed.SetActive(isRewarded);
        m_claim.SetActive(!isRewarded);
        m_claimLook.saturation = token.state == TipToken.EState.TokenNotFound ? -1 : 0;
    }

    public void OnButton_Claim()
    {
        if (King.ShouldIgnoreButtonClick()) return;
        if (token.state == TipToken.EState.TokenNotFound) PopupManager.Instance.Messages.ShowNotification(Localization.Get("GGJ23_TIPS_POPUP_LOCKED_MSG"));
        if (token.state != TipToken.EState.TokenFound) return;
        // Set before the payment, so that another click ends at the test above. The save comes
        // after both.
        token.state = TipToken.EState.TokenRewarded;
        Currency.Earn(IsGems ? Currency.Type.Gems : Currency.Type.Coins, token.rewardAmount, VelkAnalytics.CURRENCY_SOURCES.ggj23_mode, m_reward.Transform);
        King.SaveGame(uploadToCloudNOW: false);
        UpdateState();
        popup.UpdateTokensToClaimGlobe();
    }
}
