namespace Brinefang;

/// <summary>Why a shark can't work, or whether it shall come back without a reward.</summary>
public sealed class Popup_Additive_SharkPubWnds : Popup_Additive_Base_SharkRadio
{
    public enum PubPopupType { StopTask, StopDiscovery, InDiscovery, InPubTask, NotHavedShark, NeedNotEvolution, NeedEvolution }

    public LatePicture m_shark = null!;
    public RichLabel m_text = null!;

    /// <summary>Only where there is something to decide.</summary>
    public SceneObject m_buttons = null!, m_first = null!;

    /// <summary>Units that the window is lower without them.</summary>
    public float m_buttonsHeight = 130;

    Action? confirmed;

    public static void Open(PubPopupType kind, SharkType shark, Action? confirmed) =>
        RixMenu_SharkHome.ShowPopWnd<Popup_Additive_SharkPubWnds>(Localization.Get("RIX_ACCOUNTBAND_TITLE01"), null).Setup(kind, shark, confirmed);

    void Setup(PubPopupType kind, SharkType shark, Action? onConfirmed)
    {
        confirmed = onConfirmed;
        m_shark.Show($"Textures/Museum/{King._Instance._SharkStats.GetStats(shark).spriteName}");
        m_buttons.SetActive(confirmed is not null);
        if (confirmed is null) Window.SetSize(m_windowSize - new Vector2(0, m_buttonsHeight));
        else Window.ButtonSelectedForJoystick = m_first;
        m_text.Text = Localization.Get(kind switch
        {
            PubPopupType.StopTask => "HOME_PUB_ASK_STOP",
            PubPopupType.StopDiscovery => "HOME_PUB_ASK_STOP_JOURNEY",
            PubPopupType.InDiscovery => "HOME_PUB_EXPLORING",
            PubPopupType.InPubTask => "HOME_PUB_WORKING",
            PubPopupType.NotHavedShark => "HOME_PUB_LACKING",
            PubPopupType.NeedNotEvolution => "HOME_PUB_BASE_FORM",
            _ => "HOME_PUB_EVOLVED_FORM",
        });
    }

    /// <summary>The window closes first: the menu may change.</summary>
    public void OnButton_Ok()
    {
        Window.SetOnCloseCallback(_ => confirmed!());
        Window.Close(UIPopup.ECloseAction.AcceptButton);
    }
}
