namespace Brinefang;

/// <summary>The toast: a line that goes by itself, or when it is tapped. It waits while the game is paused.</summary>
public class UINotification : Component
{
    public RichLabel m_message = null!;

    /// <summary>Seconds.</summary>
    public float m_timeAlive = 2;

    float m_currentTime;

    public Action? OnCloseCallback { get; private set; }

    public void SetMessage(string text, Action? callback)
    {
        m_message.Text = text;
        OnCloseCallback = callback;
    }

    protected override void OnUpdate()
    {
        m_currentTime += Clock.Delta;
        if (m_currentTime >= m_timeAlive) OnNotification_Clicked();
    }

    public void OnNotification_Clicked()
    {
        OnCloseCallback?.Invoke();
        OnCloseCallback = null;
        Destroy(Object);
    }
}
