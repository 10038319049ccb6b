/*
 * Refuses every shark and does nothing when told to destroy a wall.
 */
namespace Brinefang;

[Pending("no wall breaks yet")]
public class BreakWallController : Component
{
    public bool CanBeDestroyed(SharkType shark) => false;
    public void DestroyWall(Vector3 point) { }
}
