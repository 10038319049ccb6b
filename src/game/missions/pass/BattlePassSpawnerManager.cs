namespace Brinefang;

/// <summary>
/// Puts the tokens of the battle pass into a run, one at a time, into open water just outside the picture and not behind the
/// shark. One that is left behind comes again elsewhere.
/// </summary>
public sealed class BattlePassSpawnerManager : Component
{
    const float FirstPause = 2;       // seconds
    const float Room = 2.5f;          // units of open water around a token
    const float Reach = 1.2f;         // units, besides half the shark
    const int TriesInFrame = 4;

    readonly Random dice = new(1);
    BattlePassManager.BattlePassEvent season = null!;
    SceneObject? template, token;
    float pause = FirstPause;

    /// <summary>Who plays for the first time has enough to look at.</summary>
    protected override void OnStart()
    {
        var passes = BattlePassManager.Instance;
        if (VelkAnalytics.m_GameLoopCount != 1 && passes.IsActive() && !passes.MaxLevelReached())
        {
            season = passes.m_currentEvent!;
            template = Content.Load<SceneObject>("Prefabs/LiveEventsCollectables/" + season.m_collectablePrefabName);
        }
        if (template) return;
        Enabled = false;
        Destroy(Object);
    }

    protected override void OnUpdate()
    {
        if (App.paused || season.MaxLevelReached || GameLogic.ms_player is not { isDead: false } shark) return;
        if (token) Watch(shark);
        else if ((pause -= Clock.Delta) <= 0 && season.GetCurrentTokensAvailable() > 0) Place(shark);
    }

    void Watch(Player shark)
    {
        var at = token!.Transform.Position.AsVector2();
        if (Vector2.Distance(at, shark.position.AsVector2()) < Reach + App.ms_sharkStats.Current.sharkSize / 2) Collect(shark);
        else if (!CameraView.keepAliveWorldBoundsFast.Contains(at.AsVector3())) Destroy(token);
    }

    void Collect(Player shark)
    {
        Destroy(token!);
        pause = season.m_tokenSpawnTime;
        var level = season.m_level;
        season.CollectableCollected();
        Signals.PlayAt(shark.position, SoundPlayer.SoundEffect.sfx_MissionShellTouch);
        Signals.Show(season.m_level > level
            ? Localization.Format("BATTLEPASS_LEVEL_REACHED", season.m_level)
            : Localization.Format("BATTLEPASS_TOKEN_FOUND", Localization.Get(season.m_tidToken), season.m_totalTokensCollected, season.m_tokensPerLevel),
            Signals.Tone.mission, ScreenMessage.EPresetStyle.BigInfo);
    }

    void Place(Player shark)
    {
        var (near, seen) = (CameraView.keepAliveWorldBoundsFast, CameraView.screenWorldBoundsFast);
        for (var i = 0; i < TriesInFrame; i++)
        {
            var at = new Vector2(Maths.Lerp(near.x0, near.x1, dice.NextSingle()), Maths.Lerp(near.y0, near.y1, dice.NextSingle()));
            if (seen.Contains(at.AsVector3()) || Vector2.Dot(at - shark.position.AsVector2(), shark.Transform.Right.AsVector2()) < 0 || SeaMap.Current?.IsFreeWater(at.X, at.Y, Room) != true) continue;
            token = template!.Instantiate(position: at.AsVector3());
            return;
        }
    }
}
