namespace Brinefang;

/// <summary>The heads that players collect; the one they chose helps a little in each run.</summary>
[Pending("there are no heads")]
public class RixSharkCameraManager : RixMonoSingleton<RixSharkCameraManager>
{
    public Accessory.GameplayEffects cameraGamePlayEffects { get; } = new();

    public void RefreshCameraGamePlayEffects() { }
}
