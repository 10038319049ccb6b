namespace Brinefang;

public partial class Player
{
    public void SetBoost(bool on) { }
    public void StopBoost() { }
}
