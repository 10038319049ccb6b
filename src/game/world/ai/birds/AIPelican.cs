namespace Brinefang;

/// <summary>Floats on the water until a shark comes near, or crosses the sky.</summary>
public partial class AIPelican : AI
{
    public void InitIdle() { }
    public void InitFlying() { }
    public void OnHitByFootball() { }
}
