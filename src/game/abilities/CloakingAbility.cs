namespace Brinefang;

[Pending("nobody can hide yet")]
public partial class CloakingAbility : AbilityControl
{
    [NotAuthored] public bool m_isCloaking;
}
