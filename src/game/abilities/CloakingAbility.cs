/*
 * Adds one public flag to AbilityControl, whose SetAbility still just answers false.
 */
namespace Brinefang;

[Pending("nobody can hide yet")]
public class CloakingAbility : AbilityControl
{
    [NotAuthored] public bool m_isCloaking;
}
