namespace Brinefang;

/// <summary>Stands for a video: a card for some seconds. Watched to its end it succeeds; who closes it earlier gets nothing.</summary>
[Pending("there is no video")]
public sealed class VideoCard : Component
{
    public float m_seconds = 3;
    public Slider m_time = null!;

    float passed;

    public Action<AdResultType>? Answer { get; set; }

    protected override void OnStart()
    {
        GUIRoot.Instance.SetSpinner(false);
        ShowPopups(false);   // they would answer to the same keys
    }

    static void ShowPopups(bool value) => GUIRoot.Instance.m_popupsLayer.SetActive(value);

    protected override void OnUpdate()
    {
        passed += Clock.RealDelta;
        m_time.Value = passed / m_seconds;
        if (passed >= m_seconds) End(AdResultType.Success);
        else if (King.IsBackButtonPressed()) OnButton_Cancel();
    }

    public void OnButton_Cancel() => End(AdResultType.Cancelled);

    void End(AdResultType result)
    {
        Enabled = false;
        Destroy(Object);
        ShowPopups(true);
        Answer?.Invoke(result);
    }
}
