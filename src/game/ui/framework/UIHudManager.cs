namespace Brinefang;

/// <summary>What a run shows over the sea: health, boost, score, coins and texts.</summary>
public partial class UIHudManager : Component
{
    static readonly PerSession<UIHudManager?> instance = new();

    /// <summary>Absent outside a run.</summary>
    public static UIHudManager Instance => instance.Value!;

    /// <summary>The texts of the running HUD; none outside a run.</summary>
    [Pending("there is no HUD yet")]
    public static ScreenMessage? ScreenMessage => null;

    public void ShowHUD(bool show) => Object.SetActive(show);

    protected override void OnCreate() => instance.Value = this;

    [Pending("it ends the run at once")]
    public void OnButton_Pause() => App.ms_gameLogic.OnPlayerDeath();

    /// <summary>Offers to save the shark; calls back whether it was saved, and whether by watching a video.</summary>
    [Pending("the shark is never saved")]
    public void ShowSaveMe(float time, Action<bool, bool> callback) => callback(false, false);

    /// <summary>Shows special finds.</summary>
    public EdibleVisualiser? m_edibleVisualiser { get; private set; }
}
