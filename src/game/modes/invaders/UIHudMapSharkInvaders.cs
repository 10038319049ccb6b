namespace Brinefang;

/// <summary>On the map of the sea, a face for each invader that waits in this run.</summary>
public sealed class UIHudMapSharkInvaders : Component
{
    public UIHudMapSharkInvaderObject SharkInvaderIcon = null!;

    protected override void OnStart()
    {
        foreach (var invader in SharkInvadersManager.Instance.Placement.mSuperSharks)
            if (invader.mSpawner is var place && place)
                SharkInvaderIcon.Object.Instantiate(Object, place.Transform.Position with { Z = Transform.Position.Z }).Get<UIHudMapSharkInvaderObject>()!
                    .SetUpSharkInvaderObject(invader, place.CanSpawn(), place.HasBeenKilled);
    }
}

/// <summary>Grey while the invader can't be met; crossed out after it has fallen.</summary>
public sealed class UIHudMapSharkInvaderObject : Component
{
    public UiCanvas m_board = null!;
    public Image m_avatarSprite = null!;
    public RichLabel m_name = null!;
    public UIColorFX m_look = null!;
    public SceneObject ScratchAnim = null!;

    public void SetUpSharkInvaderObject(SharkInvadersManager.Invader invader, bool canSpawn, bool killed)
    {
        m_avatarSprite.Sprite = Atlas.GetSuperSharkAvatar(invader.mDef.avatar);
        m_name.Text = invader.ColoredName;
        m_look.saturation = canSpawn ? 0 : -1;
        ScratchAnim.SetActive(killed && !canSpawn);
        if (MapCameraController.m_instance is var map && map) m_board.Camera = map.Get<Camera>();
        m_board.Object.SetActive(true);
    }
}
