namespace Brinefang;

/// <summary>
/// What is taken from the shark for a while, by as many as like. Death, revival, a change of area and the end of the run
/// give all of it back.
/// </summary>
public sealed class SharkHolds
{
    /// <summary>Nobody steers it, and it comes to rest.</summary>
    public Hold Still { get; } = new();

    /// <summary>Its steering is off, and it may leave the play plane: whoever holds it moves its body.</summary>
    public Hold Carried { get; } = new();

    /// <summary>Nothing touches it.</summary>
    public Hold OutOfPhysics { get; } = new();

    /// <summary>Neither attacks nor hunger take health.</summary>
    public Hold Invulnerable { get; } = new();

    /// <summary>Its enemies leave it alone.</summary>
    public Hold Unattackable { get; } = new();

    /// <summary>It isn't drawn.</summary>
    public Hold Hidden { get; } = new();

    /// <summary>All of it was given back at once: whatever was under way is cut short.</summary>
    public event Action? AllReleased;

    public SharkHolds(Player shark)
    {
        Carried.Changed += on =>
        {
            shark.MovementControl.Enabled = !on;
            shark.cachedRigidbody.Locked = on ? Axes.None : Axes.Z;
        };
        OutOfPhysics.Changed += on => shark.CachedCollider.Enabled = !on;
        Hidden.Changed += on =>
        {
            foreach (var part in Util.GetModelRenderers(shark.Object)!) part.Enabled = !on;
        };
    }

    public void ReleaseAll()
    {
        Still.ReleaseAll();
        Carried.ReleaseAll();
        OutOfPhysics.ReleaseAll();
        Invulnerable.ReleaseAll();
        Unattackable.ReleaseAll();
        Hidden.ReleaseAll();
        AllReleased?.Invoke();
    }
}
