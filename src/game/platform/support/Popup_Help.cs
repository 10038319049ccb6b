namespace Brinefang;

/// <summary>What players ask most, with answers, and the way to write to support.</summary>
public sealed class Popup_Help : UIPopup
{
    /// <summary>Keys of texts. Those of the answers end in "_ANSWER".</summary>
    public string[] m_questions = [];
    public HelpQuestion m_first = null!;
    public SceneObject m_website = null!;

    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>
    {
        ["show Help"] = static () => PopupManager.Instance.OpenPopup(PopupManager.EPopupType.Help),
        ["show Ticket"] = static () => PopupManager.Instance.OpenPopup(PopupManager.EPopupType.Ticket),
    };

    static string Website => ServerAddresses.Instance.Support;

    protected override void OnStart()
    {
        base.OnStart();
        new Rows<HelpQuestion>(m_first).Show(m_questions, (row, question) => row.Setup(question, this));
        m_website.SetActive(Website.StartsWith("https://", StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>Whoever found no answer writes about the question that they looked up last: with a gamepad that is the whole letter.</summary>
    [NotAuthored] public string lastQuestion = "";

    public void OnButton_Write()
    {
        var letter = PopupManager.Instance.OpenPopup<Popup_Ticket>(PopupManager.EPopupType.Ticket);
        if (letter && lastQuestion != "") letter.m_words.Text = Localization.Get(lastQuestion) + " ";
    }

    public void OnButton_Website() => Device.OpenAddress(Website);
}

public sealed class HelpQuestion : Component
{
    public RichLabel m_caption = null!;

    string question = "";
    Popup_Help help = null!;

    public void Setup(string key, Popup_Help of)
    {
        (question, help) = (key, of);
        m_caption.Text = Localization.Get(key);
    }

    public void OnClick()
    {
        help.lastQuestion = question;
        var page = PopupManager.Instance.OpenPopup<Popup_LegalText>(PopupManager.EPopupType.LegalText);
        if (!page) return;
        page.SetPopupTitle(Localization.Get("HELP_TITLE"));
        page.SetScrollText($"<color=#FFD75E>{Localization.Get(question)}</color>\n\n{Localization.Format($"{question}_ANSWER", Device.DataDirectory)}");
    }
}
