namespace Brinefang;

/// <summary>Bends a swimming body into its turns, and stretches it when it shoots forward.</summary>
public class SuppleBody : Component
{
    public float m_bend = 0.09f;          // radians for each radian a second that it turns
    public float m_mostBend = 0.7f;
    public float m_stretch = 0.014f;      // for each unit a second that it gets faster
    public float m_springiness = 9;       // a second; how fast it follows, and finds back

    Body body = null!;
    Animation clips = null!;
    FacesViewer? shown;
    Vector2 bend;
    float stretch, speed;

    protected override void OnStart()
    {
        body = GetInParents<Body>()!;
        clips = GetInChildren<Animation>()!;
        shown = Get<FacesViewer>();
    }

    protected override void OnUpdate()
    {
        if (clips.Hidden) return;
        var share = MathF.Min(m_springiness * Clock.Delta, 1);
        var turn = (shown ? shown.TurnRate : body.Transform.DirectionToLocal(body.AngularVelocity)) * m_bend;
        bend = Vector2.Lerp(bend, Vector2.Clamp(new(turn.Z, -turn.Y), new(-m_mostBend), new(m_mostBend)), share);
        var now = body.Velocity.Length();
        stretch = (stretch + (now - speed) * m_stretch) * (1 - share);
        speed = now;
        clips.added = clips.added with { bend = bend.X, bendSideways = bend.Y, stretch = stretch };
    }
}
