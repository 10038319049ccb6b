namespace Brinefang;

public partial class GameCamera : Component
{
    [Pending("always on screen")] public bool IsOnScreen2D(Vector3 point) => true;
}
