namespace Brinefang;

/// <summary>The login of the regional partner, with the rules for minors.</summary>
[Pending("everyone is let in")]
public class RixKidsValidate : Component
{
    public static SceneObject initGameObjects()
    {
        var policy = new SceneObject("RixKidsValidate");
        policy.Add<RixKidsValidate>();
        policy.StayOnLoad();
        return policy;
    }

    public void StartFlow(bool silent) { }
}
