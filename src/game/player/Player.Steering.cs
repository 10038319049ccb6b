namespace Brinefang;

public partial class Player
{
    public float GetSpeed() => baseSpeed;
    public float GetMaxSpeedAvailable() => baseSpeed;
    public bool isMoving() => false;
    public void SetAction(bool on) { }
    public void OnLiveEventStart() { }
}
