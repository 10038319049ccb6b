/*
 * Lets the player try a face, a bonus and a name, and hands them on only in OnButton_SaveReturn.
 * InitPanel drops earlier picks, asks for the profile and calls ShowList, which shows either the
 * waiting label or the list; OnUpdate calls it again when the wait is over. One list of heads
 * serves both pages: ShowsBonuses decides which pick IsChosen and Choose work on.
 */
namespace Brinefang;

/// <summary>
/// Here the player chooses a face and a bonus, and may change the name. All of it counts when it is saved; whoever leaves
/// in another way has chosen nothing.
/// </summary>
public sealed class RixSharkCamera_SetHead : HeadScreen
{
    public HeadView m_imgHead3D = null!;
    public Label m_labProperty = null!, m_labUserName = null!;
    public HomeTab m_imgChooseHead = null!, m_imgChooseProperty = null!;
    public SetHeadList m_list = null!;
    public SceneObject m_objTopContent = null!;

    /// <summary>In place of all else while the server is asked who the player is.</summary>
    public SceneObject m_labShowInfo = null!;

    /// <summary>
    /// Null means that nothing new was picked; Face and Helper then fall back on what Heads.Choices
    /// holds.
    /// </summary>
    CameraHeadConfig? m_tempChooseIcon, m_tempChooseProperty;
    string? newName;

    /// <summary>
    /// InitPanel leaves this alone, so the page outlasts a new start of the panel.
    /// </summary>
    public bool ShowsBonuses { get; private set; }

    static PlayerProfile Profile => PlayerProfile.Instance;
    CameraHeadConfig Face => m_tempChooseIcon ?? Heads.Choices.Face;
    AllHeadNameCate Helper => m_tempChooseProperty?.m_nameId ?? Heads.Choices.playerChoosePropertyIndex;

    public override void InitPanel()
    {
        (m_tempChooseIcon, m_tempChooseProperty, newName) = (null, null, null);
        Profile.Fetch();
        ShowList();
    }

    void ShowList()
    {
        var isWaiting = Profile.hasSendGetPlayerRequest || SocialPlatform.InstanceForFeatures.isAuthenticating;
        m_labShowInfo.SetActive(isWaiting);
        m_objTopContent.SetActive(!isWaiting);
        m_list.Object.SetActive(!isWaiting);
        if (isWaiting) return;
        m_list.ShowByStars(Heads.Catalogue.OfSharks, static head => head);
        InitUIByStat();
        ShowWhatIsThere();
    }

    /// <summary>The chosen head, or else the player's best: a beginner's lie at the end of the list.</summary>
    void ShowWhatIsThere()
    {
        // The first search follows the page, through IsChosen. The second takes the first head in
        // catalogue order with a record above 0; `first` stays null if there is none.
        var first = Heads.Catalogue.OfSharks.FirstOrDefault(IsChosen)
            ?? Heads.Catalogue.OfSharks.FirstOrDefault(static head => Heads.Bag.RecordOf(head.m_nameId) > 0);
        if (first is not null) m_list.JumpTo(first);
        Focus(m_list.Tiles.FirstOrDefault(tile => tile.Head == first) is var found && found ? found : m_list.Tiles.First());
    }

    protected override void OnUpdate()
    {
        // ShowList hides the label once both requests are done, so this test fails from then on
        // and the list isn't built anew in each frame.
        if (m_labShowInfo.ActiveSelf && !Profile.hasSendGetPlayerRequest && !SocialPlatform.InstanceForFeatures.isAuthenticating) ShowList();
    }

    void InitUIByStat()
    {
        m_imgChooseHead.Choose(!ShowsBonuses);
        m_imgChooseProperty.Choose(ShowsBonuses);
        m_imgHead3D.Show(Face, Heads.Bag.RecordOf(Face.m_nameId));
        m_labProperty.Text = HeadChoices.GetHeadPropertyDesc(Heads.Choices.BonusOf(Helper), needColor: true, neednewline: false);
        m_labUserName.Text = newName ?? Profile.userName;
    }

    public void OnButton_ChooseHead() => ChangePage(showBonuses: false);
    public void OnButton_ChooseProperty() => ChangePage(showBonuses: true);

    void ChangePage(bool showBonuses)
    {
        if (ShowsBonuses == showBonuses) return;
        ShowsBonuses = showBonuses;
        // The whole list is shown again, since the other page has another chosen head to jump to.
        ShowList();
    }

    /// <summary>
    /// A bonus is stored as a kind, so kinds are compared; a face is compared as a head of the
    /// catalogue.
    /// </summary>
    public bool IsChosen(CameraHeadConfig head) => ShowsBonuses ? head.m_nameId == Helper : head == Face;

    public void Choose(CameraHeadConfig head)
    {
        // A head with a record of 0 can be looked at but not picked, on either page.
        if (Heads.Bag.RecordOf(head.m_nameId) == 0) return;
        if (ShowsBonuses) m_tempChooseProperty = head;
        else m_tempChooseIcon = head;
        m_list.Refresh();
        InitUIByStat();
    }

    public void OnButton_ChangeName()
    {
        if (!UIJoystickLayer.IsTouchBlocked()) Popup_Additive_SharkCamera_ChangeName.Open(m_labUserName.Text, name =>
        {
            // The answer may come after this screen is gone; its labels must not be touched then.
            if (!this) return;
            newName = name;
            InitUIByStat();
        });
    }

    public void OnButton_SaveReturn()
    {
        if (UIJoystickLayer.IsTouchBlocked()) return;
        if (m_tempChooseProperty is { } helper)
        {
            Heads.Choices.playerChoosePropertyIndex = helper.m_nameId;
            BrinAPI.savePlayerData();
        }
        // Face is the new pick already, if there is one, so a new name goes out with the same head
        // that SetIcon sends next.
        if (newName is not null) Profile.Rename(newName, Face.m_nameId);
        if (m_tempChooseIcon is { } face) Profile.SetIcon(face.m_nameId);
        King._Instance._SoundPlayer.PlaySoundEffectAtPos(SoundPlayer.SoundEffect.sfx_CameraClick, Vector3.Zero);
        Camera.CloseScreen();
    }
}
