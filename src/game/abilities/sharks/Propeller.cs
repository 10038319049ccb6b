namespace Brinefang;

/// <summary>Turns with the shark's speed.</summary>
public sealed class Propeller : Component
{
    const float Degrees = 2;        // a frame, for each unit of speed

    protected override void OnUpdate()
    {
        if (!App.paused && GameLogic.ms_player is var shark && shark) Transform.Rotate(Vector3.UnitX, Degrees * shark.Steering.Desired.Length());
    }
}
