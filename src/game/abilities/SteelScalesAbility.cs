/*
 * Adds to AbilityControl a public flag that nothing here sets or reads.
 */
namespace Brinefang;

[Pending("there are no steel scales yet")]
public class SteelScalesAbility : AbilityControl
{
    [NotAuthored] public bool m_isSteelScalesActive;
}
