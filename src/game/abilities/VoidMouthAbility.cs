namespace Brinefang;

[Pending("it sucks nothing in yet")]
public partial class VoidMouthAbility : AbilityControl
{
    public Vortex? Vortex => null;
}
