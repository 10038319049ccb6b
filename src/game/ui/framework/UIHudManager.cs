namespace Brinefang;

public partial class UIHudManager : Component
{
    /// <summary>The texts of the running HUD; none outside a run.</summary>
    [Pending("there is no HUD yet")]
    public static ScreenMessage? ScreenMessage => null;
}
