namespace Brinefang;

[Pending("it has no effect yet")]
public class SpikeMail : Component
{
    /// <summary>True when the attacker was thrown back.</summary>
    public bool UseMail(SceneObject attacker) => false;
}
