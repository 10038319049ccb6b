namespace Brinefang;

[Pending("there are no balloons")]
public partial class BalloonSpawner : Component
{
    public void OnPlayerRevive() { }
    public void BeginTransition() { }
    public void EndTransition() { }
}
