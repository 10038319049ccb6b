namespace Keel;

public enum Pupil { Round, Slit, Bar }

/// <summary>An eye as it is painted, with a lid that gives it its mood.</summary>
public sealed class EyeLook
{
    public Color white = Color.White, iris = new(0.95f, 0.7f, 0.15f), pupil = new(0.02f, 0.02f, 0.04f);
    public Pupil shape;

    /// <summary>Radii as shares of the eye.</summary>
    public float irisSize = 0.72f, pupilSize = 0.42f;

    /// <summary>The upper lid covers this share; it hangs down at the front by as many degrees: angry above 0, sad below.</summary>
    public float lid;
    public float lidTilt = 20;
    public Color lidColor = new(0.3f, 0.35f, 0.4f);

    /// <summary>With its lid painted over it. From -1 to 1, the front to the right.</summary>
    internal Color At(float x, float y) => lid > 0 ? UnderLid(Open(x, y), x, y) : Open(x, y);

    /// <summary>Without its lid.</summary>
    internal Color Open(float x, float y)
    {
        var from = Length(x, y);
        var color = Color.Lerp(white, white * 0.7f, Inside(from - 0.85f));
        color = Color.Lerp(color, Color.Lerp(iris, iris * 0.5f, Math.Clamp(from / irisSize, 0, 1)), Inside(irisSize - from));
        var dark = shape switch
        {
            Pupil.Slit => Length(x * 3, y) * 0.75f,
            Pupil.Bar => Length(x, y * 3) * 0.75f,
            _ => from,
        };
        color = Color.Lerp(color, pupil, Inside(pupilSize - dark));
        color = Color.Lerp(color, Color.White, Inside(0.2f - Length(x - 0.25f, y - 0.32f)));
        return Color.Lerp(color, Color.White, 0.7f * Inside(0.1f - Length(x + 0.25f, y + 0.3f)));
    }

    Color UnderLid(Color color, float x, float y)
    {
        var (sin, cos) = MathF.SinCos(lidTilt * Maths.Radians);
        var below = 1 - 2 * lid - (y * cos + x * sin);
        color = Color.Lerp(color, Color.Black, Inside(0.06f - MathF.Abs(below)));
        return Color.Lerp(color, lidColor, Inside(-below));
    }

    static float Length(float x, float y) => MathF.Sqrt(x * x + y * y);
    static float Inside(float distance) => Math.Clamp(distance * 14 + 0.5f, 0, 1);
}
