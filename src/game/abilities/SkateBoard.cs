/*
 * Carries two public fields about skating and a trick method with an empty body.
 */
namespace Brinefang;

[Pending("nobody skates yet")]
public class SkateBoard : Component
{
    [NotAuthored] public bool m_skateboardActive;
    [NotAuthored] public Vector3 m_angularMomentum;

    public void PerformTrick() { }
}
