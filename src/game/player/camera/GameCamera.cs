namespace Brinefang;

[Pending("it only keeps above the shark")]
public partial class GameCamera : Component
{
    public State m_state { get; set; }

    /// <summary>Jingles of the run are played on it.</summary>
    public SoundSource jingleSource { get; private set; } = null!;

    /// <summary>What background fish are drawn with.</summary>
    public static Material? BackgroundFishMaterial => null;

    public void ApplyCameraShake(float amount) { }
    public void CheckBossCam(Transform boss, float sqrStartDistance, float sqrEndDistance) { }

    protected override void OnCreate()
    {
        m_camera = Get<Camera>()!;
        GameLogic.ms_gameCamera = this;
    }

    protected override void OnLateUpdate()
    {
        if (GameLogic.ms_player && GameLogic.ms_player.Running) Transform.Position = GameLogic.ms_player.position with { Z = -25 };
        PublishView();
    }
}
