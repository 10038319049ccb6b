/*
 * Makes its pieces once and uses them again for every shower. Enabling the object scatters them
 * above the screen, each frame lets them fall, and when the last is below the lower edge the
 * object switches itself off. Activating it again starts the next shower.
 */
namespace Brinefang;

/// <summary>Coloured paper that rains over a screen once, each time when it appears.</summary>
public sealed class Confetti : Component
{
    public int m_pieces = 70;
    public Vector2 m_size = new(16, 26);
    public Color[] m_colors = [Color.White];

    /// <summary>Units a second.</summary>
    public Range m_speed = new(260, 520);

    struct Piece
    {
        public Image image;
        public Vector2 place;
        public float speed, phase;
    }

    Piece[] pieces = [];
    Vector2 room;   // from the middle to where a piece is out of sight

    protected override void OnCreate()
    {
        pieces = new Piece[m_pieces];
        for (var i = 0; i < m_pieces; i++)
        {
            var image = pieces[i].image = new SceneObject("Piece", Object).Add<Image>();
            image.Color = m_colors[i % m_colors.Length];
            image.CatchesPointer = false;
            image.Rect.Size = m_size;
        }
    }

    protected override void OnEnable()
    {
        room = Get<UiRect>()!.Size / 2 + m_size;
        // By reference, since Piece is a struct: a plain loop variable would be a copy and the
        // array would stay as it was.
        foreach (ref var piece in pieces.AsSpan())
        {
            // The spread in height makes them arrive one after another rather than as a single
            // row.
            piece.place = new Vector2(Rng.Range(-room.X, room.X), room.Y * Rng.Range(1f, 3f));   // above the screen
            piece.speed = Rng.Range(m_speed.min, m_speed.max);
            piece.phase = Rng.Range(0, MathF.Tau);
        }
    }

    protected override void OnUpdate()
    {
        var seen = false;
        foreach (ref var piece in pieces.AsSpan())
        {
            Fall(ref piece);
            seen |= piece.place.Y > -room.Y;
        }
        if (!seen) Object.SetActive(false);
    }

    static void Fall(ref Piece piece)
    {
        piece.place.Y -= piece.speed * Clock.RealDelta;
        piece.phase += 3 * Clock.RealDelta;
        var at = piece.image.Transform;
        // The sway of up to 40 units is added only to what is shown; place.X keeps the middle
        // line, so pieces don't drift away.
        at.LocalPosition = new Vector3(piece.place.X + 40 * MathF.Sin(piece.phase), piece.place.Y, 0);
        // The factors 1.4 and 2.3 give turning and tumbling rhythms of their own, out of step with
        // the sway.
        at.LocalEuler = new Vector3(0, 0, 70 * MathF.Sin(piece.phase * 1.4f));
        at.LocalScale = new Vector3(1, MathF.Cos(piece.phase * 2.3f), 1);   // it tumbles
    }
}
