/*
 * Loops one of two panic clips, both under the idle state.
 */
namespace Brinefang;

public sealed class CageDiverAnimControl : AnimControl
{
    public void PlayCagePanic() => PlaySimpleLoop(State.idle, AnimID.custom0);
    public void PlaySurfacePanic() => PlaySimpleLoop(State.idle, AnimID.custom1);
}
