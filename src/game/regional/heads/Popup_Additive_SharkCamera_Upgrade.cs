/*
 * Confirms and carries out one raise of a head. Open fills the popup through Setup;
 * OnButton_Upgrade asks for the price, and its answer leads to Raise, which takes the heads,
 * spends the currency, saves and reports. Melt then animates the materials and ends in ShowResult.
 * The isDone flag ties this together: it stops a second raise and decides whether closing the
 * window calls onRaised.
 */
namespace Brinefang;

/// <summary>Raises a head: what it is and what it becomes, side by side; then the materials melt into it.</summary>
public sealed class Popup_Additive_SharkCamera_Upgrade : Popup_Additive_Base_SharkRadio
{
    const string Source = "SharkHead";
    const float MeltingTime = 0.6f;   // seconds

    public HeadSlot m_left = null!, m_right = null!;
    public Label m_leftProperty = null!, m_rightProperty = null!;

    // Before
    public SceneObject m_objRootSCUUpgrade = null!;
    public HeadSlot m_selfItem = null!, m_otherItem = null!;
    public Label m_cost = null!;
    public Image m_currency = null!;

    // After
    public SceneObject m_objRootSCUFinish = null!, m_btnOk = null!, m_flash = null!;
    public Label m_result = null!;

    /// <summary>
    /// Keeps the level from before the raise, even after it is done, so the new level is m_level +
    /// 1 throughout.
    /// </summary>
    CameraHeadNumAdLevel raised = null!;
    CameraHeadNumAdLevel[] materials = [];
    bool isDone;

    static RixSharkCameraManager Heads => RixSharkCameraManager.Instance;
    /// <summary>
    /// Looked up afresh from raised, so it can't be read before Setup has set that field.
    /// </summary>
    CameraHeadUpgradeConfig Step => Heads.Catalogue.StepFrom(raised.m_level);

    /// <summary>`m_num` of the materials says how many it takes. `onRaised` comes when the popup has closed after that.</summary>
    public static void Open(CameraHeadNumAdLevel raised, CameraHeadNumAdLevel? self, CameraHeadNumAdLevel other, Action onRaised)
    {
        // Declared before the call because the closing callback captures it. The callback reads
        // isDone only at closing time, so a cancelled popup leaves onRaised uncalled.
        Popup_Additive_SharkCamera_Upgrade content = null!;
        content = RixMenu_SharkHome.ShowPopWnd<Popup_Additive_SharkCamera_Upgrade>(Localization.Get("RIX_HOME_PHOTO_TITLE10"),
            _ => { if (content.isDone) onRaised(); });
        content.Setup(raised, self, other);
    }

    void Setup(CameraHeadNumAdLevel head, CameraHeadNumAdLevel? self, CameraHeadNumAdLevel other)
    {
        raised = head;
        // Without a copy of its own kind the step takes one material, and the self slot is hidden
        // below.
        materials = self is null ? [other] : [self, other];
        ShowSide(m_left, m_leftProperty, head.m_level);
        ShowSide(m_right, m_rightProperty, head.m_level + 1);
        m_selfItem.Object.SetActive(self is not null);
        if (self is not null) m_selfItem.ShowNeed(self.Head, Step.m_needSelf, isFilled: true);
        m_otherItem.ShowNeed(other.Head, Step.m_needOther, isFilled: true);
        m_cost.Text = Texts.Number(Step.m_amount);
        m_currency.Sprite = Atlas.GetCurrencySprite(Step.IsForGems);
    }

    void ShowSide(HeadSlot side, Label property, int level)
    {
        side.Show(raised.Head, level, isFilled: true, Localization.Format("RIX_HOME_PHOTO_TIP17", level));
        // Only the side above the present level asks for colour, which makes the gain stand out.
        property.Text = HeadChoices.GetHeadPropertyDesc(raised.Head.PropertiesAt(level), needColor: level > raised.m_level, neednewline: true);
    }

    /// <summary>The answer may come late, after more money was bought, and once for each press.</summary>
    public void OnButton_Upgrade()
    {
        // Both checks of isDone matter: this one ignores presses after a raise, the inner one
        // ignores further answers to earlier presses. Testing `this` drops an answer that arrives
        // once the popup is gone.
        if (!isDone)
            BuyingProgress.Instance.UpsellWithX(Step.IsForGems, Step.m_amount,
                VelkAnalytics.ETopUpOrigin.BuyItem, canPay => { if (canPay && this && !isDone) Raise(); });
    }

    /// <summary>Heads and price go in one step, and are saved together.</summary>
    void Raise()
    {
        // The bag has the last word on whether the heads can be taken. When it refuses, the window
        // closes with isDone still false, so nothing is spent and onRaised stays uncalled.
        if (!Heads.Bag.Raise(raised, materials))
        {
            Window.Close(UIPopup.ECloseAction.CancelButton);
            return;
        }
        isDone = true;
        var (step, name) = (Step, raised.Head.m_nameId);
        Currency.Spend(step.IsForGems ? Currency.Type.Gems : Currency.Type.Coins, step.m_amount);
        BrinAPI.savePlayerData();
        VelkAnalytics.ReportSinkWithStrSource(step.m_amount, step.IsForGems ? GameProgress.Gems : GameProgress.Coins, Source);
        // The raised head is reported as one copy, whatever number its record holds, along with
        // each material and its amount. Heads of kind nHead are named by level alone, such as
        // MaterialHead2.
        foreach (var taken in materials.Prepend(raised with { m_num = 1 }))
            VelkAnalytics.ReportSinkWithStrSource(taken.m_num,
                taken.Head.m_nameId == AllHeadNameCate.nHead ? $"MaterialHead{taken.m_level}" : $"{Source}_{taken.Head.m_nameId}_{taken.m_level}", Source);
        VelkAnalytics.ReportNewsPopupActionWithSharkHomeRadio($"{Source}_{name}_{raised.m_level + 1}", "", "");
        Melt();
    }

    /// <summary>
    /// The heads are already spent and saved here, so closing and pressing are blocked until the
    /// animation ends.
    /// </summary>
    void Melt()
    {
        Window.ShowClosePopupButton = false;
        m_objRootSCUUpgrade.Get<UiGroup>()!.Interactable = false;
        var (target, slots) = (m_left.Get<UiRect>()!.AnchoredPosition, new[] { m_selfItem, m_otherItem }.Select(static slot => slot.Get<UiRect>()!).ToArray());
        // Start positions are copied first, since the tween overwrites them on every step.
        var from = slots.Select(static slot => slot.AnchoredPosition).ToArray();
        new Tween(this, MeltingTime, way =>
        {
            // As way runs from 0 to 1, each slot moves to the left head and shrinks from full size
            // to 0.3. Halfway, at 0.5, the scale is 0.65.
            for (var i = 0; i < slots.Length; i++)
                (slots[i].AnchoredPosition, slots[i].Transform.LocalScale) = (Vector2.Lerp(from[i], target, way), new(1 - 0.7f * way));
        }).Eased(Ease.InQuad).OnComplete(ShowResult).Play();
    }

    void ShowResult()
    {
        m_objRootSCUUpgrade.SetActive(false);
        m_objRootSCUFinish.SetActive(true);
        m_flash.SetActive(true);
        m_result.Text = Localization.Format("HEADS_RESULT", raised.m_level + 1);
        King._Instance._SoundPlayer.PlaySoundEffectAtPos(SoundPlayer.SoundEffect.sfx_LevelUpTune, Vector3.Zero);
        Window.ButtonSelectedForJoystick = m_btnOk;
    }

    public void OnButton_SuccessClose() => Window.Close(UIPopup.ECloseAction.AcceptButton);
}
