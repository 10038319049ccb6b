namespace Brinefang;

/// <summary>Crosses the sky in a straight line and turns back when it is touched.</summary>
public partial class AIAlienPelican : AI
{
    public float MinHeight { get; set; }
    public bool FacingRight { get; set; }

    public void SetStateWander() { }
    public void WanderInOtherDirection() { }
    public void FreezeForSeconds(float freezeTime) { }
}
