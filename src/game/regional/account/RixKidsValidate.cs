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

    /// <summary>Goes on at once, or when the player has given a name.</summary>
    public static void checkAutonym(Action goContinue) => goContinue();

    /// <summary>Minors without a name may play for some time only; then it asks for the name.</summary>
    public static bool checkGuestTimeOver() => false;
}
