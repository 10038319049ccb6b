namespace Brinefang;

/// <summary>The mark of the pole goes with the player: along the ice, or above the shark, spinning.</summary>
public sealed class NorthPoleTracking : Component
{
    const float West = -1808, East = -1290;

    public bool Horizontally;

    protected override void OnUpdate()
    {
        if (!SnowTracking.InArctic) return;
        var (at, shark) = (Transform.Position, GameLogic.ms_player.position);
        if (Horizontally) Transform.Position = new(Math.Clamp(Maths.Lerp(at.X, shark.X, MathF.Min(9 * Clock.Delta, 1)), West, East), at.Y, 0);
        else
        {
            Transform.Position = new(at.X, Maths.Lerp(at.Y, shark.Y + 8, MathF.Min(8 * Clock.Delta, 1)), 0);
            Transform.Rotate(Vector3.UnitY, 50 * Clock.Delta);
        }
    }
}

/// <summary>Snow falls where the player is.</summary>
public sealed class SnowTracking : Component
{
    internal static bool InArctic => GameLogic.ms_player && AreaTransitionManager.Instance is { } areas &&
        areas.currentArea == AreaTransitionManager.Area.Arctic;

    protected override void OnUpdate()
    {
        if (InArctic) Transform.Position = Transform.Position with { X = GameLogic.ms_player.position.X };
    }
}
