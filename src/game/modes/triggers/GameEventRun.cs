/*
 * Answers what a run has to know by asking GameEventManager each time: its rules name the world
 * and the HUD parts, and it counts the points. No state is kept here.
 */
namespace Brinefang;

/// <summary>A run in the world of the game event.</summary>
public sealed class GameEventRun : RunKind
{
    static GameEventManager Event => GameEventManager.Instance;

    public override string World => Event.Rules.WorldToLoad;
    public override float? Progress => Event.GetProgress();
    public override VelkAnalytics.CURRENCY_SOURCES Source => VelkAnalytics.CURRENCY_SOURCES.ggj23_mode;
    public override VelkAnalytics.EUIButton PlayButton => VelkAnalytics.EUIButton.ggj23_Play;

    public override IReadOnlyList<SceneObject> TipsOf(LoadingScreenManager screen) => screen.m_rescueTips;

    public override void AddTo(UIHudManager hud)
    {
        foreach (var part in Event.Rules.GameEventHUD) Content.Load<SceneObject>("UIPrefabs/HUD/" + part)!.Instantiate(hud.m_hud.Object);
    }

    /// <summary>
    /// While CanGetEventPoints is false, the points don't reach the manager.
    /// GameActionActivateGainEventPoints sets that flag.
    /// </summary>
    protected override bool Collect(int points) => Event.CanGetEventPoints && Event.OnEventPointsCollected(points);

    public override void OnPrizeArrived()
    {
        // The bar destroys itself after the last chapter, so a prize can arrive without one.
        if (HUD_GGJ2023_FillBar.Instance) HUD_GGJ2023_FillBar.Instance.StartBlinkRecycle();
    }

    public override bool TryDisplayPopup() => Event.TryDisplayGreenGameJam();
}
