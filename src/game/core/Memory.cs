namespace Brinefang;

public static class Memory
{
    /// <summary>A good moment to give back what nobody holds any longer. The runtime decides how much of it is worth the time.</summary>
    public static void Release() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false);

    /// <summary>Beside the game. By itself the runtime would rather take more memory than look through all that it has.</summary>
    public static void Sweep() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);

    /// <summary>Lets go of the world before, and closes the holes that loading has left, while the player waits anyway.</summary>
    public static void Compact()
    {
        Content.ForgetFiles();
        Device.FreeMemory();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    }
}
