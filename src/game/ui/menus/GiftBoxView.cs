/*
 * Advertises one discounted shark at a time through a picture, a title and a countdown. OnStart
 * picks the icon and looks for a discount; Advertise stores it and shows the root. From then on
 * OnUpdate counts down, until it clears the stored discount and hides the root. A click does
 * something only while a discount is stored.
 */
namespace Brinefang;

/// <summary>A present in the main menu that leads to a shark on discount. This edition advertises none by itself, and leaves it switched off.</summary>
public sealed partial class GiftBoxView : Component
{
    const string ByGroup = "abTesting", GroupKey = "GiftBoxABTest";
    static readonly string[] OfGroups = ["GiftBox", "PiggyBank"];

    public SceneObject mRoot = null!;

    /// <summary>One of them is seen.</summary>
    public SceneObject mPresentSprite = null!, mPiggyBankSprite = null!, mSharkSprite = null!;
    public RichLabel mTitleLabel = null!, mTimerLabel = null!;

    [PerSession] public static partial bool mEnabled { get; private set; }

    /// <summary>"GiftBox", "PiggyBank", "Shark", or by a group that is drawn once for each player.</summary>
    [PerSession(ByGroup)] public static partial string mIconToBeUsed { get; private set; }

    SharkDiscountsManager.SharkDiscount? mSharkDiscount;
    int shownSeconds;

    /// <summary>
    /// The present values are handed over as the fallbacks. On consoles nothing is read, so both
    /// settings stay as they are.
    /// </summary>
    public static void LoadRemoteConfiguration(RemoteConfigManager provider)
    {
        if (PlatformUtils.Instance.IsConsole) return;
        mIconToBeUsed = provider.GetVariableString("GiftBox.IconToUse", mIconToBeUsed);
        mEnabled = provider.GetVariableBoolean("GiftBox.Enabled", mEnabled);
    }

    protected override void OnStart()
    {
        if (!mEnabled) return;
        // Comes before Advertise, which puts the shark in place of this icon when there is a
        // discount.
        ShowIcon(mIconToBeUsed == ByGroup ? OfGroups[Group()] : mIconToBeUsed);
        if (SharkDiscountsManager.Instance.FindSharkWithDiscount() is { } discount) Advertise(discount);
    }

    /// <summary>
    /// The draw is stored, so a player keeps the same icon at later starts. A stored 1 gives
    /// "PiggyBank"; -1 (nothing stored) or a number past the end of OfGroups, such as 2, leads to a
    /// new draw.
    /// </summary>
    static int Group()
    {
        if (Preferences.GetInt(GroupKey, -1) is var drawn && drawn >= 0 && drawn < OfGroups.Length) return drawn;
        var group = Rng.Range(0, OfGroups.Length);
        Preferences.Set(GroupKey, group);
        return group;
    }

    /// <summary>
    /// Setting shownSeconds to -1 makes the next OnUpdate write the timer, even if the new discount
    /// has as many seconds left as the one before. Without a percentage above 0 the title stays
    /// empty.
    /// </summary>
    public void Advertise(SharkDiscountsManager.SharkDiscount discount)
    {
        (mSharkDiscount, shownSeconds) = (discount, -1);
        mTitleLabel.Text = discount.Percent is > 0 and var percent ? Localization.Format("FE_SHOP_ITEM_PROMO_DISCOUNT", percent) : "";
        ShowIcon("Shark");
        mRoot.SetActive(true);
    }

    /// <summary>
    /// The match is exact, capitals included; an unknown name hides all three pictures.
    /// </summary>
    public void ShowIcon(string iconName)
    {
        mPresentSprite.SetActive(iconName == "GiftBox");
        mPiggyBankSprite.SetActive(iconName == "PiggyBank");
        mSharkSprite.SetActive(iconName == "Shark");
    }

    /// <summary>Gone as soon as the discount ends or its shark is bought.</summary>
    protected override void OnUpdate()
    {
        if (mSharkDiscount is not { } discount) return;
        if (!discount.IsAlive() || !King._Instance._SharkStats.GetStats(discount.sharkType).m_progress.playLocked)
        {
            mSharkDiscount = null;
            mRoot.SetActive(false);
        }
        if (discount.GetSecondsLeft() is var seconds && seconds == shownSeconds) return;
        shownSeconds = seconds;
        mTimerLabel.Text = TimeTexts.TimeLeftToString(seconds);
    }

    public void OnButtonPressed()
    {
        if (mSharkDiscount is not { } discount || King.ShouldIgnoreButtonClick()) return;
        var showShark = King._FlowManager.FrontEnd.AttentToFocusOnShark;
        // The popup gets the same action that is used here directly: if it can't be displayed, the
        // click still leads to the shark.
        if (!SharkDiscountsManager.Instance.TryDisplaySharkDiscountInfoPopup(VelkAnalytics.ESharkDiscountPopupPlacement.GifBox,
            showShark, showDebugInfo: true, force: true))
            showShark(discount.sharkType);
    }
}
