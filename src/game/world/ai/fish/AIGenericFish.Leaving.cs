namespace Brinefang;

// An attacker that has killed the shark swims out of the picture.
public partial class AIGenericFish
{
    const float ViewLength = 100;
    const float LeavingSpeedFactor = 4;

    /// <summary>On screen it is gone after half of this: its clock runs double.</summary>
    const float LeavingTime = 2.5f;

    Vector3 m_outofScreenPoint;

    public void LeaveScreenAndDie()
    {
        if (!IsEnemyAttacker()) return;
        m_state = State.goOutOftheScreen;
        m_stateTime = 0;
        m_outofScreenPoint = FindWayOut();
        SetMovementSpeed(LeavingSpeedFactor * m_moveSpeedEvade);
    }

    /// <summary>The first free direction from a random one on, or one that ends at something in the picture.</summary>
    Vector3 FindWayOut()
    {
        var (from, ahead) = (Transform.Position, Maths.Normalized(Transform.Right));
        var angle = Util.RandRange(0, 359);
        for (var tried = 0; tried < 360; tried++, angle = (angle + 1) % 360)
        {
            var direction = Vector3.Transform(ahead, Maths.AngleAxis(angle, Vector3.UnitZ));
            if (!Physics.Ray(from, direction, out var hit, ViewLength, GameLogic.layerBitDefault, triggers: false)) return from + ViewLength * direction;
            if (GameLogic.ms_gameCamera.IsOnScreen3D(hit.Point)) return hit.Point;
        }
        return from + ViewLength * ahead;
    }

    void UpdateGoOutOfScreen()
    {
        MoveTowardsPoint(m_outofScreenPoint, false, false);
        if (GameLogic.ms_gameCamera.IsOnScreen3D(Transform.Position))
        {
            if (Vector3.DistanceSquared(Transform.Position, m_outofScreenPoint) <= 1) SetStateWander();
            m_stateTime += Clock.Delta;
            if (m_stateTime <= LeavingTime) return;
        }
        App.ms_spawnerManager.KillObject(Object, false);
    }
}
