namespace Brinefang;

/// <summary>A picture with a text that fills the screen in a run; a tap or a key goes on.</summary>
public class DialogView : UIJoystickLayer
{
    public Image m_image = null!;
    public RichLabel m_title = null!, m_text = null!;

    Action? m_callBack;
    bool dismissed;

    public void Setup(string spriteName, string title, string text)
    {
        m_image.Sprite = Content.Load<Sprite>(spriteName);
        m_title.Text = Localization.Get(title);
        m_text.Text = Localization.Get(text);
        UIHudManager.Instance.Object.SetActive(false);
    }

    public void SetCallback(Action callback) => m_callBack = callback;

    protected override void OnUpdate()
    {
        if (UiInput.SubmitPressed && IsOnTop()) OnTab_Screen();
    }

    public override void OnBack() => OnTab_Screen();

    /// <summary>The run goes on in the next frame, when the pause has noticed that the dialog is gone.</summary>
    public void OnTab_Screen()
    {
        if (dismissed) return;
        dismissed = true;
        PopupManager.Instance.Layers.Remove(this);
        Destroy(Object);
        m_callBack?.Invoke();
        UIHudManager.Instance.Object.SetActive(true);
        UIHudManager.AppWasPaused = false;
        UIHudManager.Instance.EnableTouch(true);
    }
}
