namespace Brinefang;

/// <summary>Flies a helicopter over the shark, and rises out of reach when it leaps near. Who eats him has the machine, too.</summary>
public sealed class AIHelicopterPilot : AI
{
    /// <summary>How fast the machine leans into its way and turns round, and how far it leans for the square of its speed.</summary>
    const float TurnRate = 1, Lean = 0.35f, TurnRateRC = 5, LeanRC = 0.1f;
    const float SlowWithin = 2, SlowWithinRC = 1.5f;   // units

    public SceneObject? m_helicopterPrefab;

    /// <summary>The size of its figure of two waves, and their degrees a second.</summary>
    public float m_wanderRangeX = 20, m_bobbingRangeY = 5;
    public float m_wanderRotSpeedX = 40, m_wanderRotSpeedY = 73;
    public float m_chaseSpeed = 100;

    /// <summary>From a shark above the water that is so near it keeps so much farther away.</summary>
    public float m_evadeRadius = 15, m_evadeStrengh = 5;

    /// <summary>His machine is a toy.</summary>
    public bool m_isRCPilot;

    Body body = null!;
    AIHelicopter? helicopter;
    HoverFigure figure = null!;
    Vector2 centre, evasion;
    Vector3 attitude = new(0, 90, 0);   // in degrees; its nose is on the z axis

    static Player player => GameLogic.ms_player;
    bool IsDying => m_state == State.die;

    public AIHelicopterPilot() => m_eatThroughObstructions = true;

    protected override void OnStart()
    {
        body = Get<Body>()!;
        if (m_helicopterPrefab) Board(App.ms_spawnerManager.SpawnPiece(m_helicopterPrefab, Transform, hangs: true));
        centre = new Vector2(Transform.Position.X, Transform.Position.Y + m_bobbingRangeY / 2);
        figure = new HoverFigure(new Vector2(m_wanderRangeX, m_bobbingRangeY), new Vector2(m_wanderRotSpeedX, m_wanderRotSpeedY));
        Transform.SetPose(new Vector3(centre, 0), Maths.FromEuler(attitude));
    }

    void Board(SceneObject machine)
    {
        helicopter = machine.Get<AIHelicopter>();
        if (Get<Collider>() is not { } own) return;
        foreach (var hull in machine.GetAllInChildren<Collider>()) hull.Ignore(own);
    }

    protected override void OnUpdate()
    {
        if (App.paused || IsDying) return;
        var held = Afflictions.Tick();
        if (helicopter) helicopter.Enabled = !held;
        if (held) body.Velocity = Vector3.Zero;
        else if (player && !Afflictions.Has(State.vortexStunned)) Fly();
    }

    void Fly()
    {
        centre.X = Maths.Lerp(centre.X, player.position.X, Clock.Delta);
        evasion = Vector2.Lerp(evasion, WantedEvasion(), MathF.Min(Clock.Delta, 1));
        var way = new Vector3(centre + figure.Next() + evasion, 0) - Transform.Position;
        body.Velocity = Maths.Normalized(way) * m_chaseSpeed * MathF.Min(way.Length() / (m_isRCPilot ? SlowWithinRC : SlowWithin), 1);
        LeanInto(body.Velocity.X);
    }

    Vector2 WantedEvasion()
    {
        var way = player.position - Transform.Position;
        return player.position.Y > 0 && way.Length() < m_evadeRadius ? new Vector2(-MathF.Sign(way.X), 1) * m_evadeStrengh : Vector2.Zero;
    }

    void LeanInto(float speed)
    {
        var (rate, lean) = m_isRCPilot ? (TurnRateRC, LeanRC) : (TurnRate, Lean);
        attitude = Vector3.Lerp(attitude, new Vector3(lean * speed * speed, speed > 0 ? 90 : 270, 0), MathF.Min(rate * Clock.Delta, 1));
        Transform.Rotation = Maths.FromEuler(attitude);
    }

    // What happens to it

    bool IsUnharmed => !IsDying && !Afflictions.Any;

    public override bool CanBeLaserStunned() => IsUnharmed;
    public override bool CanBeVortexStunned() => IsUnharmed;
    public override bool CanBeLured() => false;

    /// <summary>The machine flies on under a laser. Ice, stone and blows stop it in the air.</summary>
    protected internal override Affliction? Bears(State effect) => effect switch
    {
        State.laserStunned or State.vortexStunned => new(MovesOn: true, EndsAtTime: true),
        State.frozen or State.medusaStunned or State.hitStunned => new(EndsAtTime: true),
        _ => null,
    };

    protected internal override void OnRecovered(State effect) => Enter(State.wander);

    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator) => Destroy();

    public void Destroy()
    {
        if (IsDying) return;
        Enter(State.die);
        Afflictions.Clear();
        if (helicopter)
        {
            helicopter.Object.SetParent(null);
            helicopter.state = AIHelicopter.heliState.exploding;
        }
        if (!m_isRCPilot) Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_SantaDeath);
        VelkAnalytics.ReportBossKilled(VelkAnalytics.Boss.Helicopter);
    }
}
