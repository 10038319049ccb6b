/*
 * Adds to AbilityControl a Vortex that is null, so callers must check it.
 */
namespace Brinefang;

[Pending("it sucks nothing in yet")]
public class VoidMouthAbility : AbilityControl
{
    public Vortex? Vortex => null;
}
