namespace Brinefang;

public partial class ShockAbility : AbilityControl
{
    [Pending("it never shocks")] public bool IsCurrentlyShocking() => false;
}
