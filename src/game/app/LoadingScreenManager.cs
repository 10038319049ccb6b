namespace Brinefang;

/// <summary>Covers the loading of a run with tips, records and a bar.</summary>
public partial class LoadingScreenManager : Component
{
    static readonly PerSession<LoadingScreenManager?> instance = new();

    public Slider? m_loadingBar;

    /// <summary>Absent unless a run is loading.</summary>
    public static LoadingScreenManager Instance => instance.Value!;

    /// <summary>The run may start.</summary>
    public bool PlayerIsReady { get; private set; }

    public void SetLoadingInfo(string info, float fillAmount)
    {
        if (m_loadingBar) m_loadingBar.Value = fillAmount;
    }

    public void OnLoadingComplete()
    {
        if (m_loadingBar) m_loadingBar.Value = 1;
        PlayerIsReady = true;
    }

    protected override void OnCreate() => instance.Value = this;
}
