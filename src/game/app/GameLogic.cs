namespace Brinefang;

public partial class GameLogic : Component
{
    static readonly PerSession<GameCamera?> gameCamera = new();

    public static GameCamera? ms_gameCamera { get => gameCamera.Value; set => gameCamera.Value = value; }
}
