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

    static readonly PerSession<bool> appWasPaused = new();

    /// <summary>The player was away: the running game pauses.</summary>
    public static bool AppWasPaused { get => appWasPaused.Value; set => appWasPaused.Value = value; }

    public void ShowHUD(bool show)
    {
        Object.SetActive(show);
        if (show) AppWasPaused = false;
    }

    public void SetScore(int score) { }
    public void SetHealth(float health) { }
    public void SetBoostTime(float boost) { }
    public void SetGrowth(float growth) { }
    public void SetGoldRushFill(float fill) { }
    public void SetPointsLabelBigFlashing(bool on) { }
    public void AddGold(int coins) { }
    public void AddGems(int gems) { }

    /// <summary>Food eaten towards the ultimate ability.</summary>
    public float AbilityAmount { get; set; }
    public void HideAbilityButton(bool hide) { }
    public void StartTimeBlink() { }
    public void ActivateMoonRushEffect(bool on) { }

    protected override void OnCreate() => instance.Value = this;

    [Pending("it ends the run at once")]
    public void OnButton_Pause() => App.ms_gameLogic.OnPlayerDeath();

    /// <summary>Offers to save the shark; calls back whether it was saved, and whether by watching a video.</summary>
    [Pending("the shark is never saved")]
    public void ShowSaveMe(float time, Action<bool, bool> callback) => callback(false, false);

    /// <summary>Shows special finds.</summary>
    public EdibleVisualiser? m_edibleVisualiser { get; private set; }

    /// <summary>Fingers and mouse steer, or are free for a dialog.</summary>
    public void EnableTouch(bool on)
    {
        var touch = GetInChildren<MobileInput>(inactiveToo: true);
        if (touch) touch.Enabled = on;
    }
}
