/*
 * Lets the player choose a name and a face in one popup and sends both to PlayerProfile.Rename.
 * Open builds the popup and Step fills it, for a first profile or a change of the present one. The
 * sure button starts the rename, whose answer either leaves the form with an error or replaces it
 * by a result, from which the way may lead on to the duels. BtnProfileSettings opens the popup
 * without that way.
 */
namespace Brinefang;

/// <summary>Lets players give themselves a name and a face, or change them. No button of the game leads here now.</summary>
public sealed class Popup_UpdateName : Component
{
    const string Template = "prefabs/Popup_UpdateName";

    public SceneObject m_profileContent = null!, m_pvpContent = null!;
    public UpdatePlayerProfileHead m_firstHead = null!;
    public TextField m_inputField = null!;
    public Label m_textBtnSure = null!, m_textResult = null!, m_successText = null!;

    /// <summary>Leads on to the duels when it is done.</summary>
    bool needOpenPvpUI;
    /// <summary>
    /// Settled once in Step, so the success text still speaks of a new profile after Rename has
    /// made one.
    /// </summary>
    bool m_isCreate;
    CameraHeadConfig m_currentProfile = null!;
    Rows<UpdatePlayerProfileHead> faces = null!;

    static RixSharkCameraManager Heads => RixSharkCameraManager.Instance;
    static PlayerProfile Profile => PlayerProfile.Instance;
    UIPopup popup => GetInParents<UIPopup>(inactiveToo: true)!;   // another may hide it while the server thinks

    public static void Open(bool needPVPUI) => BrinAPI.showOnPopup(Template, "", null, alwaysShowClose: true).Get<Popup_UpdateName>()!.Step(needPVPUI);

    void Step(bool needPVPUI)
    {
        needOpenPvpUI = needPVPUI;
        m_isCreate = !RixPVPManager.Instance.hasRixProfile;
        popup.SetTitleId(m_isCreate ? "FE_POPUP_UpdatePlayerProfile_TITLE01" : "FE_POPUP_UpdatePlayerProfile_TITLE02");
        m_textBtnSure.Text = Localization.Get(m_isCreate ? "FE_POPUP_UpdatePlayerProfile_BUTTON01" : "FE_POPUP_UpdatePlayerProfile_BUTTON02");
        m_inputField.Text = Profile.Player?.UserName ?? "";
        // Must come before the call below, which fills these rows. That call marks the present
        // face in the same way as a click.
        faces = new(m_firstHead);
        ProfilesHeadClickCallback(Heads.Choices.Face);
        // While the player's data is on its way the form gives place to a message; nothing in this
        // class brings it back, so the popup has to be opened again.
        if (Profile.hasSendGetPlayerRequest || SocialPlatform.InstanceForFeatures.isAuthenticating) ShowResult("RIX_PVP_GETTING_DATA");
    }

    void ProfilesHeadClickCallback(CameraHeadConfig head)
    {
        m_currentProfile = head;
        faces.Show([.. Heads.Catalogue.OfSharks.Reverse()], (row, one) => row.Configure(one, one == head, ProfilesHeadClickCallback));
    }

    public void OnRandomButtonClick() => m_inputField.Text = NameRules.RandomUserName();

    public void OnSureButtonClick()
    {
        var name = m_inputField.Text;
        m_textResult.Text = "";
        // Only a valid, unchanged pair stops here. Whatever WhyNot objects to, such as "Al" with 2
        // letters where 3 to 12 are allowed, or a missing network, goes on to Rename, and the
        // player reads its answer.
        if (NameRules.WhyNot(name) is null && !m_isCreate && name == Profile.userName && m_currentProfile == Heads.Choices.Face)
        {
            m_textResult.Text = Localization.Get("FE_POPUP_UpdatePlayerProfile_INPUTWARNNING04");
            return;
        }
        popup.SetPopupSpinner(true);
        Profile.Rename(name, m_currentProfile.m_nameId, why =>
        {
            if (!this) return;
            popup.SetPopupSpinner(false);
            m_textResult.Text = why ?? "";
            if (why is null) ShowResult(m_isCreate ? "FE_POPUP_UpdatePlayerProfile_Success01" : "FE_POPUP_UpdatePlayerProfile_Success02");
        });
    }

    void ShowResult(string key)
    {
        m_profileContent.SetActive(false);
        m_successText.Text = Localization.Get(key);
        m_successText.Object.SetActive(true);
        // Asked anew, as Rename may just have made the profile.
        m_pvpContent.SetActive(needOpenPvpUI && RixPVPManager.Instance.hasRixProfile);
    }

    public void OnOpenPVPClick()
    {
        popup.CloseNow(UIPopup.ECloseAction.AcceptButton);
        RixPVPManager.Instance.TryOpenPVPMenu();
    }
}

/// <summary>A face to choose.</summary>
public sealed class UpdatePlayerProfileHead : Component
{
    public HeadView m_profilesHead = null!;
    public SceneObject m_profilesSelect = null!;

    Action m_action = null!;

    public void Configure(CameraHeadConfig head, bool isSelected, Action<CameraHeadConfig> action)
    {
        m_profilesHead.Show(head.SpriteName, 1);
        m_profilesSelect.SetActive(isSelected);
        // Holds its own head, so a row that is configured again reports the new face.
        m_action = () => action(head);
    }

    public void OnClick() => m_action();
}

/// <summary>A button that opens the player's profile.</summary>
public sealed class BtnProfileSettings : Component
{
    public static BtnProfileSettings createOn(SceneObject parent) =>
        Content.Load<SceneObject>("prefabs/Android/BtnProfileSettings")!.Instantiate(parent).Get<BtnProfileSettings>()!;

    public void onClick()
    {
        if (!BrinAPI.ignoreButtonDoubleClick()) Popup_UpdateName.Open(needPVPUI: false);
    }
}
