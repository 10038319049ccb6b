/*
 * Runs the weekend pack's popup, which either hands out gems already bought, sells the pack, or
 * says that there is nothing to sell. Open creates the popup and Show picks one of these states
 * from WeekendPack, which holds the stage, the pack and the rolled gems. For a sale, FillStrip
 * builds the strip of gem amounts. A press on the roll button fixes the result at once, OnUpdate
 * then moves the strip to it, and ShowRoll refreshes the texts before and after the run.
 */
namespace Brinefang;

/// <summary>Sells the pack of the weekend: first one rolls for its gems, on a strip that runs by.</summary>
public sealed class RixPopupRandomPack : Component
{
    const float RowHeight = 240, Speed = 1200;   // units, and units a second
    const int PriceInGems = 250;

    static readonly Vector2 Room = new(1400, 820);

    public SceneObject packContent = null!, claimGems = null!, noProducts = null!, rollButton = null!;
    public Image sharkSprite = null!;
    public RichLabel sharkName = null!, price = null!, priceOriginal = null!, description = null!, donatePercent = null!, gemsAmount = null!;
    public RixShowSharkInfo sharkInfoButton = null!;

    /// <summary>Holds one row, the template of the others.</summary>
    public UiRect gachaGemsRoot = null!;

    PackLocalStoreProduct? product;
    /// <summary>
    /// Where the strip has to stop, or null while it rests. It also serves as the flag that refuses
    /// a second roll and keeps the result hidden.
    /// </summary>
    float? target;

    static WeekendPack Pack => WeekendPack.Instance;
    UIPopup Popup => BrinAPI.getUIPopup(Transform);

    public static void Open()
    {
        var title = Pack.Now == WeekendPack.Stage.ToClaim ? "HP_BUTTON_RANDOM_GEMS" : "HP_BUTTON_RANDOM";
        var content = BrinAPI.showOnPopup("prefabs/RixPopupRandomPack", title, onClose: null, alwaysShowClose: true).Get<RixPopupRandomPack>()!;
        ((Popup_Message)content.Popup).SetSize(Room);
        content.Show();
    }

    void Show()
    {
        var isClaim = Pack.Now == WeekendPack.Stage.ToClaim;
        product = Pack.Pack;
        // Exactly one of the three parts below is shown: the claim, the pack, or the notice when
        // there is neither a claim nor a pack with a price.
        var canBuy = !isClaim && product is { RemoteProductInfo: not null };
        claimGems.SetActive(isClaim);
        packContent.SetActive(canBuy);
        noProducts.SetActive(!isClaim && !canBuy);
        gemsAmount.Text = Localization.Format(TextKey.currencyX("GEMS"), Pack.Gems);
        // Set here only for the claim; for a sale ShowRoll chooses the button.
        if (isClaim) Popup.ButtonSelectedForJoystick = claimGems.GetInChildren<Button>()!.Object;
        if (!canBuy) return;
        var shark = King._Instance._SharkStats.GetStats(product!.Goods.Sharks[0]);
        (sharkSprite.Sprite, sharkName.Text, sharkInfoButton.shark) = (Atlas.GetSharkMuseum(shark.sharkType), shark.LocalisedName, shark.sharkType);
        (price.Text, priceOriginal.Text) = (product.RemoteProductInfo!.FormattedPrice, product.OriginalPrice);
        FillStrip();
        ShowRoll();
    }

    /// <summary>Two rounds from below, and one row more at each end.</summary>
    void FillStrip()
    {
        var values = Sorted();
        var row = gachaGemsRoot.Object.Children[0];
        // With 3 values this runs from -1 to 6 and gives 8 rows, from -240 to 1440 units. The
        // first pass uses the template itself, the others copy it.
        for (var i = -1; i <= 2 * values.Length; i++)
        {
            var copy = i < 0 ? row : row.Instantiate(gachaGemsRoot.Object);
            copy.Get<UiRect>()!.AnchoredPosition = new(0, RowHeight * i);
            // Adding the length keeps the index from going negative: with 3 values, row -1 shows
            // value 2 and row 6 shows value 0, so the rounds join without a gap.
            copy.Get<RixItemAmountView>()!.Step(PopupManager.EIAPTab.Gems, values[(i + values.Length) % values.Length]);
        }
        // Gems rolled earlier are shown at once, without a run.
        if (Pack.Gems > 0) gachaGemsRoot.AnchoredPosition = new(0, PlaceOf(Pack.Gems));
    }

    /// <summary>
    /// FillStrip and PlaceOf must use the same order, or the strip would stop at the wrong amount.
    /// The second of 3 values sits in row 1 + 3 = 4, so the strip has to move to -960.
    /// </summary>
    static int[] Sorted() => [.. WeekendPack.AllGems.OrderDescending()];

    /// <summary>In the second round, so that it has some way to go.</summary>
    static float PlaceOf(int gems) => -RowHeight * (Array.IndexOf(Sorted(), gems) + Sorted().Length);

    void ShowRoll()
    {
        var gems = target is null ? Pack.Gems : 0;   // a secret while the strip runs
        // Whole-number division drops the rest: 100 gems give 40, and 99 give 39.
        donatePercent.Text = Localization.Format("RIX_PERCENT", gems == 0 ? "??" : $"{gems * 100 / PriceInGems}");
        description.Text = Localization.Format("RIX_RP_DESCRIPTION", sharkName.Text, gems == 0 ? "??" : Texts.Number(gems));
        rollButton.SetActive(Pack.Gems == 0);
        Popup.ButtonSelectedForJoystick = rollButton.ActiveSelf ? rollButton : price.Object.Parent;
    }

    /// <summary>Who has tried to buy before, and then thought better of it, finds out what was rolled then.</summary>
    public void checkGachaGems()
    {
        if (BrinAPI.ignoreButtonDoubleClick() || target is not null) return;
        // The result is settled before anything moves. The target must be set before ShowRoll,
        // which would otherwise reveal the gems right away.
        target = PlaceOf(Pack.Roll());
        RixTracking.findTreasure();
        ShowRoll();
    }

    protected override void OnUpdate()
    {
        if (target is not { } end) return;
        // The strip runs towards negative values, five rows a second, and Max stops it exactly at
        // the end even if a long frame would carry it past.
        var y = Math.Max(gachaGemsRoot.AnchoredPosition.Y - Speed * Clock.RealDelta, end);
        gachaGemsRoot.AnchoredPosition = new(0, y);
        if (y > end) return;
        // Cleared before ShowRoll, so that the texts now tell the amount.
        target = null;
        King._Instance._SoundPlayer.PlaySoundEffectAtPos(SoundPlayer.SoundEffect.sfx_BuyGems, Vector3.Zero);
        ShowRoll();
    }

    public void checkBuyPack()
    {
        if (BrinAPI.ignoreButtonDoubleClick() || product is not { } pack) return;
        Pack.Buy(pack, () =>
        {
            // The purchase may finish after the popup is gone.
            if (!this) return;
            IAPPackSharkCoinGem.Welcome(pack);
            Popup.CloseNow(UIPopup.ECloseAction.AcceptButton);
        });
    }

    public void checkClaimGems()
    {
        if (BrinAPI.ignoreButtonDoubleClick()) return;
        Pack.Claim();
        Popup.CloseNow(UIPopup.ECloseAction.AcceptButton);
    }

    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } =
        new Dictionary<string, Action> { ["show Weekend"] = static () => PopupManager.Instance.Store.tryOpenIAP(Open) };
}
