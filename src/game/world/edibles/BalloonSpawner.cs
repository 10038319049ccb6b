namespace Brinefang;

[Pending("there are no balloons")]
public class BalloonSpawner : Component
{
    public void OnPlayerRevive() { }
    public void BeginTransition() { }
    public void EndTransition() { }
}
