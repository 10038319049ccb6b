namespace Brinefang;

public partial class Player
{
    public void CheckWorldBoundsCollision(Contact collision) { }
    public void ApplyJolt(Vector3 joltVel, float joltTime) { }
    public float GetCurrentDepth() => 0;
}
