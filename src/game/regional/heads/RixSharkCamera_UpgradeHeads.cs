/*
 * Switches between two views, the filtered list of copies and the raising of one head. InitPanel
 * leads to the first from anywhere and forgets what was chosen; OnButton_ClickToUpgrade leads to
 * the second. There, clicks put materials into two slots or take them out, and RefreshRow draws
 * the slots, the cost and the hint from the three chosen entries. OnButton_ClickUpgrade hands a
 * complete choice to a popup, together with InitPanel as the way back.
 */
namespace Brinefang;

/// <summary>Where heads are raised: first all copies, with a filter; then one of them, with what it takes and what comes out.</summary>
public sealed class RixSharkCamera_UpgradeHeads : HeadScreen
{
    /// <summary>Up to `sevenStar` the number is that of the stars.</summary>
    public enum HeadSelectStat { material, oneStar, twoStar, threeStar, fourStar, fiveStar, sixStar, sevenStar, canUp, cant, all }

    const string ID_SHARKCAMERA_UPGRADEHEADSELECTSTAT = "SharkCameraUpgradeHeadSelectStat";

    // All copies
    public SceneObject m_rootShowHead = null!, m_objNoItemToShow = null!;
    public Label m_noItemText = null!;
    public HeadUpgradeList m_list = null!;

    /// <summary>The filters, in their order; `all` has a button of its own.</summary>
    public SceneObject m_objSelectStat = null!;
    /// <summary>
    /// A button's place is the number of its filter, so the order must follow HeadSelectStat. The
    /// button for `canUp`, at place 8, takes the focus when the filters open.
    /// </summary>
    public Button[] m_filters = [];
    public HomeTab m_btnShowAll = null!, m_btnSelectShow = null!;
    public Label m_labSelect = null!;

    // One of them
    public SceneObject m_rootUpgradeHead = null!;
    public HeadUpgradeList m_materials = null!;
    public HeadSlot m_imgChoose = null!, m_imgSelfItem = null!, m_imgOtherItem = null!, m_imgTargetItem = null!;
    public Label m_labUpgradeCost = null!, m_hint = null!;
    public Image m_currency = null!;
    public ButtonAddOns m_btnUpgrade = null!;

    /// <summary>
    /// The head to raise, then the material of its own sort and the other material. Only the first
    /// decides which view is on; the other two mean something only beside it.
    /// </summary>
    UpgradeHeadNeedConfig? m_upUsedItem, m_upUseSelfItem, m_upUseOtherItem;

    public bool IsRaising => m_upUsedItem is not null;

    static HeadSelectStat headSelectStat
    {
        // A stored number outside the enum ends at the nearest filter: 99 becomes `all`, which is
        // 10, and -1 becomes `material`, which is 0. Without a stored number it is `all`.
        get => (HeadSelectStat)Math.Clamp(Preferences.GetInt(ID_SHARKCAMERA_UPGRADEHEADSELECTSTAT, (int)HeadSelectStat.all), 0, (int)HeadSelectStat.all);
        set => Preferences.Set(ID_SHARKCAMERA_UPGRADEHEADSELECTSTAT, (int)value);
    }

    protected override void OnCreate()
    {
        for (var i = 0; i < m_filters.Length; i++)
        {
            // A new variable in each turn, so that each handler keeps its own filter. With `i`
            // itself, all handlers would see the value that it has after the loop.
            var filter = (HeadSelectStat)i;
            m_filters[i].GetInChildren<Label>()!.Text = NameOf(filter);
            m_filters[i].Clicked += () => OnButton_ChooseConditionShowHead(filter);
        }
    }

    static string NameOf(HeadSelectStat filter) => filter switch
    {
        HeadSelectStat.material => Localization.Get("RIX_HOME_PHOTO_BTN11"),
        HeadSelectStat.canUp => Localization.Get("RIX_HOME_PHOTO_BTN09"),
        HeadSelectStat.cant => Localization.Get("RIX_HOME_PHOTO_BTN10"),
        HeadSelectStat.all => Localization.Get("HEADS_FILTER"),
        _ => HeadView.Stars((int)filter),
    };

    /// <summary>All copies, as the filter wants them.</summary>
    public override void InitPanel()
    {
        m_upUsedItem = m_upUseSelfItem = m_upUseOtherItem = null;
        m_rootShowHead.SetActive(true);
        m_rootUpgradeHead.SetActive(false);
        m_objSelectStat.SetActive(false);
        // All copies are kept beside the filtered ones, because the text for an empty list depends
        // on whether the player has no heads at all or just none that pass.
        var (all, filter) = (Heads.Upgrades.All(), headSelectStat);
        var shown = all.Where(one => Passes(one, filter)).ToArray();
        m_list.Object.SetActive(shown.Length > 0);
        m_list.Show(shown);
        m_objNoItemToShow.SetActive(shown.Length == 0);
        m_noItemText.Text = Localization.Get(all.Count == 0 ? "HEADS_NONE" : "HEADS_NONE_SUCH");
        m_btnShowAll.Choose(filter == HeadSelectStat.all);
        m_btnSelectShow.Choose(filter != HeadSelectStat.all);
        m_labSelect.Text = NameOf(filter);
        Focus(m_list.Tiles.FirstOrDefault() is var first && first ? first : m_btnShowAll);
    }

    /// <summary>
    /// The last case compares star numbers: `threeStar` is 3 and passes heads with three stars, and
    /// `material` is 0 and passes those with none. The cases for `canUp`, `cant` and `all` must
    /// stay, as their numbers are no stars.
    /// </summary>
    static bool Passes(UpgradeHeadNeedConfig one, HeadSelectStat filter) => filter switch
    {
        HeadSelectStat.all => true,
        HeadSelectStat.canUp => one.m_showStat == Upgrade_ShowItemsStat.canUp,
        HeadSelectStat.cant => one.m_showStat != Upgrade_ShowItemsStat.canUp,
        _ => one.Head.m_starNum == (int)filter,
    };

    /// <summary>
    /// The same button opens and closes the filters. Closing goes through InitPanel, since the list
    /// or its notice was hidden on opening and must be brought back.
    /// </summary>
    public void OnButton_SelectHeadToShow()
    {
        var opens = !m_objSelectStat.ActiveSelf;
        if (!opens)
        {
            InitPanel();
            return;
        }
        m_objSelectStat.SetActive(true);
        Focus(m_filters[(int)HeadSelectStat.canUp]);
        m_list.Object.SetActive(false);
        m_objNoItemToShow.SetActive(false);
    }

    public void OnButton_ShowAllHead() => OnButton_ChooseConditionShowHead(HeadSelectStat.all);

    public void OnButton_ChooseConditionShowHead(HeadSelectStat filter)
    {
        headSelectStat = filter;
        InitPanel();
    }

    /// <summary>
    /// True means that the step back was used up here, by leaving the raising or closing the
    /// filters; false leaves it to the caller.
    /// </summary>
    public override bool GoesBack()
    {
        if (!IsRaising && !m_objSelectStat.ActiveSelf) return false;
        InitPanel();
        return true;
    }

    // Raising one

    internal bool IsChosen(UpgradeHeadNeedConfig item) => item == m_upUsedItem || item == m_upUseSelfItem || item == m_upUseOtherItem;

    /// <summary>
    /// Heads at their highest level take no clicks in either view; for the rest, the view decides
    /// what a click means.
    /// </summary>
    internal void OnItem(UpgradeHeadNeedConfig item)
    {
        if (item.m_showStat == Upgrade_ShowItemsStat.maxLevel) return;
        if (!IsRaising) OnButton_ClickToUpgrade(item);
        else OnButton_ClickUpgradeHead(item);
    }

    public void OnButton_ClickToUpgrade(CameraHeadNumAdLevel item)
    {
        var entries = Heads.Upgrades.For(item);
        // Relies on For putting the head to be raised first; the focus below goes to the second
        // entry for the same reason, and to the first if it is alone.
        m_upUsedItem = entries[0];
        m_rootShowHead.SetActive(false);
        m_rootUpgradeHead.SetActive(true);
        m_materials.Show(entries);
        Focus(m_materials.Tiles.ElementAtOrDefault(1) is var second && second ? second : m_materials.Tiles.First());
        RefreshRow();
    }

    /// <summary>A second click takes a head out again.</summary>
    void OnButton_ClickUpgradeHead(UpgradeHeadNeedConfig item)
    {
        if (item == m_upUsedItem) InitPanel();
        // Also ends the call after a click on the raised head: InitPanel has just cleared
        // m_upUsedItem, so IsRaising is false and the lines below don't work on a null.
        if (!IsRaising || item.m_showStat != Upgrade_ShowItemsStat.canUp) return;
        // IsSelf decides the slot. Another head of the same sort replaces the earlier one, while
        // the same head again empties the slot.
        if (Heads.Upgrades.IsSelf(m_upUsedItem!, item)) m_upUseSelfItem = item == m_upUseSelfItem ? null : item;
        else m_upUseOtherItem = item == m_upUseOtherItem ? null : item;
        m_materials.Refresh();
        RefreshRow();
    }

    public void OnButton_CancelChooseSelfItem() => OnSlot(m_upUseSelfItem);
    public void OnButton_CancelChooseOtherItem() => OnSlot(m_upUseOtherItem);

    void OnSlot(UpgradeHeadNeedConfig? item)
    {
        if (item is not null) OnButton_ClickUpgradeHead(item);
    }

    /// <summary>
    /// Needs a head that is being raised. It is looked up by the level that the head has now, not
    /// by the one it will get.
    /// </summary>
    CameraHeadUpgradeConfig Step => Heads.Catalogue.StepFrom(m_upUsedItem!.m_level);
    /// <summary>
    /// The other material is needed at each step, but one of the head's own sort only where the
    /// step asks for a number above 0.
    /// </summary>
    bool IsComplete => m_upUseOtherItem is not null && (Step.m_needSelf.m_needNum == 0 || m_upUseSelfItem is not null);

    void RefreshRow()
    {
        var (raised, step) = (m_upUsedItem!, Step);
        m_imgChoose.Show(raised.Head, raised.m_level, isFilled: true, Localization.Format("RIX_HOME_PHOTO_TIP17", raised.m_level));
        m_imgSelfItem.Object.SetActive(step.m_needSelf.m_needNum > 0);
        m_imgSelfItem.ShowNeed(raised.Head, step.m_needSelf, m_upUseSelfItem is not null);
        // While nothing is chosen the slot shows the picture of `nHead`, in place of a certain
        // head.
        m_imgOtherItem.ShowNeed(m_upUseOtherItem?.Head ?? Heads.Catalogue[AllHeadNameCate.nHead], step.m_needOther, m_upUseOtherItem is not null);
        m_imgTargetItem.Show(raised.Head, raised.m_level + 1, IsComplete, Localization.Format("RIX_HOME_PHOTO_TIP17", raised.m_level + 1));
        m_currency.Sprite = Atlas.GetCurrencySprite(step.IsForGems);
        m_labUpgradeCost.Text = Texts.Number(step.m_amount);
        m_hint.Text = Hint(raised, step);
        if (IsComplete) m_btnUpgrade.RenderAs_Normal();
        else m_btnUpgrade.RenderAs_Disabled();
    }

    /// <summary>What to do next, or what is missing.</summary>
    string Hint(UpgradeHeadNeedConfig raised, CameraHeadUpgradeConfig step)
    {
        // The order matters: with a full choice the hint tells the gain, otherwise a material that
        // the player lacks comes before any request to choose. So a player who could choose the
        // first material but lacks the second hears of the lack first.
        if (IsComplete) return HeadChoices.GetHeadPropertyDesc(raised.Head.PropertiesAt(raised.m_level + 1), needColor: true, neednewline: false);
        var (needsSelf, materials) = (step.m_needSelf.m_needNum > 0 && m_upUseSelfItem is null,
            m_materials.Items.Where(static one => one.m_showStat == Upgrade_ShowItemsStat.canUp));
        if (needsSelf && !materials.Any(one => Heads.Upgrades.IsSelf(raised, one)))
            return Localization.Format("HEADS_LACKS_SELF", step.m_needSelf.m_needNum, raised.Head.m_name, step.m_needSelf.m_needLevel);
        if (m_upUseOtherItem is null && !materials.Any(one => Heads.Upgrades.IsOther(raised, one)))
            return Localization.Format("HEADS_LACKS_OTHER", step.m_needOther.m_needNum, step.m_needOther.m_needLevel);
        return needsSelf ? Localization.Format("HEADS_CHOOSE_SELF", raised.Head.m_name) : Localization.Get("HEADS_CHOOSE_OTHER");
    }

    public void OnButton_ClickUpgrade()
    {
        if (UIJoystickLayer.IsTouchBlocked() || !IsComplete) return;
        // Copies with the number that the step takes, so the entries in the list keep their own
        // counts. If a step needs 2 and the entry holds 5, the popup gets 2. It gets null where no
        // head of the same sort was chosen.
        var self = m_upUseSelfItem is { } same ? same with { m_num = Step.m_needSelf.m_needNum } : null;
        Popup_Additive_SharkCamera_Upgrade.Open(m_upUsedItem!, self, m_upUseOtherItem! with { m_num = Step.m_needOther.m_needNum }, InitPanel);
    }
}
