namespace Brinefang;

/// <summary>How an attacker that has killed the shark swims out of the picture.</summary>
public sealed class FishExit(AIGenericFish fish)
{
    const float ViewLength = 100;

    /// <summary>On screen it is gone after half of this: its clock runs double.</summary>
    const float LeavingTime = 2.5f;

    Vector3 m_outofScreenPoint;

    internal void Choose() => m_outofScreenPoint = FindWayOut();

    /// <summary>The first free direction from a random one on, or one that ends at something in the picture.</summary>
    Vector3 FindWayOut()
    {
        var (from, ahead) = (fish.Transform.Position, Maths.Normalized(fish.Transform.Right));
        var angle = Util.RandRange(0, 359);
        for (var tried = 0; tried < 360; tried++, angle = (angle + 1) % 360)
        {
            var direction = Vector3.Transform(ahead, Maths.AngleAxis(angle, Vector3.UnitZ));
            if (!Physics.Ray(from, direction, out var hit, ViewLength, GameLogic.layerBitDefault, triggers: false)) return from + ViewLength * direction;
            if (GameLogic.ms_gameCamera.View.IsOnScreen3D(hit.Point)) return hit.Point;
        }
        return from + ViewLength * ahead;
    }

    internal void UpdateGoOutOfScreen()
    {
        fish.MoveTowardsPoint(m_outofScreenPoint, false, false);
        if (GameLogic.ms_gameCamera.View.IsOnScreen3D(fish.Transform.Position))
        {
            if (Vector3.DistanceSquared(fish.Transform.Position, m_outofScreenPoint) <= 1) fish.SetStateWander();
            fish.m_stateTime += Clock.Delta;
            if (fish.m_stateTime <= LeavingTime) return;
        }
        App.ms_spawnerManager.KillObject(fish.Object, false);
    }
}
