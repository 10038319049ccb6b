namespace Brinefang;

public class GGJ2023SpawnersController : Component
{
    [Pending("there is no clean-up event yet")] public static void ActivateGPSToSafeArea() { }
    [Pending("there is no clean-up event yet")] public static void ActivateGPS() { }
}
