namespace Brinefang;

/// <summary>The usual sea, in which invaders wait.</summary>
public sealed class InvadersRun(string mode = "PVE") : RunKind
{
    /// <summary>For which of the season's goals it was started.</summary>
    public override string Mode => mode;

    public override void Begin() => SharkInvadersManager.Instance.OnGamePlay_GameRunStarted();

    /// <summary>How many have fallen, and a panel for each one that does.</summary>
    public override void AddTo(UIHudManager hud)
    {
        hud.m_hud.Object.Find("SuperSharks")!.SetActive(true);
        hud.m_uiSharkInvader = Content.Load<SceneObject>("UIPrefabs/HUD/InvaderFight")!.Instantiate(hud.Object).Get<UIHudSharkInvaders>();
    }

    /// <summary>Where their rewards are.</summary>
    public override Action OpenMenu => MenuManager.Instance.OpenMenuSharkInvaders;
}
