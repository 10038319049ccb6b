namespace Brinefang;

public partial class Projectile
{
    /// <summary>Some projectiles hit a certain number of things in a run.</summary>
    [Pending("they hit without end")] public static void ResetPersistantLives() { }
}
