namespace Brinefang;

[Pending("there are no steel scales yet")]
public partial class SteelScalesAbility : AbilityControl
{
    [NotAuthored] public bool m_isSteelScalesActive;
}
