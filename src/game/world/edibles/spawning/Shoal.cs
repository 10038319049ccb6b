namespace Brinefang;

/// <summary>
/// A school of fish: moves its centre to and fro around the spawner, shrinks as members are eaten, and looks around for
/// all of them.
/// </summary>
public class Shoal : Component
{
    public float m_centreMoveRangeX = 20;
    public float m_centreMoveRangeY = 5;
    public float m_centreMoveSpeedX = 10;    // units a second, in the middle
    public float m_centreMoveSpeedY = 7.1f;
    public float m_shoalRadiusX = 12;
    public float m_shoalRadiusY = 9;
    public float m_shoalRotRate = 32;        // degrees a second
    public float m_shoalRadiusRate = 7;

    /// <summary>The ring around a threat.</summary>
    public float m_evadeRadiusX = 20;
    public float m_evadeRadiusY = 9;
    public float m_evadeRotRate = 256;
    public float m_evadeRadiusRate = 56;

    /// <summary>Looks for fish nearby, once for all members.</summary>
    public bool m_evadeCheck;
    public float m_evadeCheckDistance = 5;

    /// <summary>Who eats all of it gets a bonus.</summary>
    public bool m_paysAsWhole = true;

    readonly List<Collider> m_evadeList = [];
    Spawner? m_spawner;
    float m_centreMovePhaseX, m_centreMovePhaseY;

    public Vector3 centrePos { get; private set; }
    public float shoalScale { get; private set; } = 1;
    public int numKilled { get; set; }
    public int cashEarned { get; set; }

    /// <summary>What swims near the school; null when its members have to look for themselves.</summary>
    public List<Collider>? evadeList { get; private set; }

    protected override void OnCreate()
    {
        m_spawner = Get<Spawner>();
        centrePos = Transform.Position;
        m_centreMovePhaseX = Util.RandAngleRadians();
        m_centreMovePhaseY = Util.RandAngleRadians();
        if (Transform.Position.Z > 1) m_evadeCheck = false;
    }

    protected override void OnUpdate()
    {
        if (App.paused || !m_spawner) return;
        centrePos = Transform.Position + new Vector3(
            Sway(ref m_centreMovePhaseX, m_centreMoveRangeX, m_centreMoveSpeedX),
            Sway(ref m_centreMovePhaseY, m_centreMoveRangeY, m_centreMoveSpeedY), 0);
        if (m_spawner.numSpawned > 0) shoalScale = (m_spawner.numActive + m_spawner.numSleeping) / (float)m_spawner.numSpawned;

        evadeList = null;
        if (!m_evadeCheck || m_spawner.numActive < 1) return;
        Physics.OverlapSphere(centrePos, m_evadeCheckDistance + m_shoalRadiusX, m_evadeList, GameLogic.layerBitFish);
        evadeList = m_evadeList;
    }

    static float Sway(ref float phase, float range, float speed)
    {
        if (range <= 0) return 0;
        var aside = range * MathF.Sin(phase);
        phase = Util.FixAngleRadians(phase + Clock.Delta * speed / range);
        return aside;
    }

    /// <summary>Others swim on; those that are being swallowed don't count.</summary>
    public bool LivesWithout(ShoalObject member) =>
        Scenes.FindAllByType<ShoalObject>().Exists(one => one != member && one.shoal == this && one.Get<Edible>() is { isDying: false });

    protected override void OnDisable() => evadeList = null;
}
