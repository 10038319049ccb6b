/*
 * Adds to AbilityControl the question whether a shock is running, and answers no.
 */
namespace Brinefang;

public class ShockAbility : AbilityControl
{
    [Pending("it never shocks")] public bool IsCurrentlyShocking() => false;
}
