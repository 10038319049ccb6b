namespace Brinefang;

/// <summary>Has the camera frame its object while the shark is near.</summary>
public sealed partial class TriggerBossCam : Component
{
    public float StartDistance { get; set; }
    public float EndDistance { get; set; }
    public AI? TargetAi { get; set; }
}
