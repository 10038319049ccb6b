namespace Brinefang;

[Pending("nobody dashes yet")]
public class DashAbility : AbilityControl
{
    public bool IsOn { get; private set; }

    /// <summary>Factor on the boosting speed.</summary>
    public float Speed => 1;
}
