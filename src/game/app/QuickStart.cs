namespace Brinefang;

/// <summary>Starts a run without menus, for developers and tests.</summary>
public static class QuickStart
{
    /// <summary>The shark is owned and equipped for this start only; nothing of it is saved.</summary>
    [Pending("there is no run yet that it could start")]
    public static void Play(SharkType shark) => Log.Warning($"No run with {shark} yet: runs are still to be built");
}
