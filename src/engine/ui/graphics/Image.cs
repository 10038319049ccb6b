using System.Numerics;

namespace Keel;

public enum ImageKind
{
    Simple,

    /// <summary>The border keeps its size, the middle stretches.</summary>
    Sliced,

    /// <summary>Only a part of it is seen, by <see cref="Image.FillAmount"/>.</summary>
    Filled,
}

public enum FillFrom { Left, Right, Bottom, Top, Clockwise, Anticlockwise }

/// <summary>A sprite, or a plain rectangle of its colour.</summary>
public class Image : Graphic, IContent
{
    [Authored] public Sprite? Sprite { get; set { if (field != value) { field = value; ContentChanged(); } } }

    /// <summary>Shown in place of the sprite while it is set.</summary>
    public Sprite? OverrideSprite { get; set { if (field != value) { field = value; Redraw(); } } }
    [Authored] public ImageKind Kind { get; set { field = value; Redraw(); } }
    [Authored] public FillFrom FillFrom { get; set { field = value; Redraw(); } }

    /// <summary>From 0 to 1.</summary>
    [Authored] public float FillAmount { get; set { value = Math.Clamp(value, 0, 1); if (field != value) { field = value; Redraw(); } } } = 1;

    /// <summary>It keeps the shape of its sprite and leaves room at two edges.</summary>
    [Authored] public bool KeepsShape { get; set { field = value; Redraw(); } }

    /// <summary>It keeps the shape of its sprite, fills all the room, and loses what stands out at two edges.</summary>
    [Authored] public bool Covers { get; set { field = value; Redraw(); } }

    /// <summary>As wide as the canvas, also where its parents keep out of the screen's margins.</summary>
    [Authored] public bool ReachesEdges { get; set { field = value; Redraw(); } }

    public float PreferredWidth => Sprite?.Size.X ?? 0;
    public float PreferredHeight(float width) => Sprite?.Size.Y ?? 0;

    protected override void Draw(UiMesh mesh, Vector2 corner, Vector2 size)
    {
        var shown = OverrideSprite ?? Sprite;
        if (ReachesEdges && Canvas is { } canvas)
        {
            corner.X -= (canvas.Size.X - size.X) / 2;
            size.X = canvas.Size.X;
        }
        if (KeepsShape && shown is not null)
        {
            var fitted = shown.Size * Math.Min(size.X / shown.Size.X, size.Y / shown.Size.Y);
            corner += (size - fitted) / 2;
            size = fitted;
        }
        if (Kind == ImageKind.Filled) DrawFilled(mesh, shown, corner, size);
        else if (Kind == ImageKind.Sliced && shown is not null) DrawSliced(mesh, shown, corner, size);
        else if (Covers && shown is not null) DrawMiddle(mesh, shown, corner, size);
        else DrawPart(mesh, shown, corner, size, Vector2.Zero, Vector2.One);
    }

    void DrawMiddle(UiMesh mesh, Sprite shown, Vector2 corner, Vector2 size)
    {
        var cut = (Vector2.One - size / (shown.Size * Math.Max(size.X / shown.Size.X, size.Y / shown.Size.Y))) / 2;
        mesh.Quad(shown.Texture, corner, corner + size, shown.Uv(cut), shown.Uv(Vector2.One - cut), Color);
    }

    /// <summary>From and to are parts of the whole, from the lower left.</summary>
    void DrawPart(UiMesh mesh, Sprite? shown, Vector2 corner, Vector2 size, Vector2 from, Vector2 to)
    {
        if (shown is null) mesh.Quad(corner + size * from, corner + size * to, Color);
        else mesh.Quad(shown.Texture, corner + size * from, corner + size * to, shown.Uv(new(from.X, 1 - to.Y)), shown.Uv(new(to.X, 1 - from.Y)), Color);
    }

    void DrawSliced(UiMesh mesh, Sprite shown, Vector2 corner, Vector2 size)
    {
        var pixels = new Vector2(shown.Part.Z, shown.Part.W);
        var border = shown.Border;
        var shrink = Math.Min(1, Math.Min(size.X * shown.PixelsPerUnit / Math.Max(border.X + border.Y, 1),
            size.Y * shown.PixelsPerUnit / Math.Max(border.Z + border.W, 1)));
        var edges = border * (shrink / shown.PixelsPerUnit);

        ReadOnlySpan<float> x = [0, edges.X, size.X - edges.Y, size.X];
        ReadOnlySpan<float> y = [0, edges.W, size.Y - edges.Z, size.Y];
        ReadOnlySpan<float> u = [0, border.X / pixels.X, 1 - border.Y / pixels.X, 1];
        ReadOnlySpan<float> v = [1, 1 - border.W / pixels.Y, border.Z / pixels.Y, 0];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                if (x[column + 1] <= x[column] || y[row + 1] <= y[row]) continue;
                mesh.Quad(shown.Texture, corner + new Vector2(x[column], y[row]), corner + new Vector2(x[column + 1], y[row + 1]),
                    shown.Uv(new(u[column], v[row + 1])), shown.Uv(new(u[column + 1], v[row])), Color);
            }
    }

    void DrawFilled(UiMesh mesh, Sprite? shown, Vector2 corner, Vector2 size)
    {
        if (FillAmount <= 0) return;
        if (FillFrom >= FillFrom.Clockwise) { DrawPie(mesh, shown, corner, size); return; }
        var (from, to) = FillFrom switch
        {
            FillFrom.Left => (Vector2.Zero, new Vector2(FillAmount, 1)),
            FillFrom.Right => (new Vector2(1 - FillAmount, 0), Vector2.One),
            FillFrom.Bottom => (Vector2.Zero, new Vector2(1, FillAmount)),
            _ => (new Vector2(0, 1 - FillAmount), Vector2.One),
        };
        DrawPart(mesh, shown, corner, size, from, to);
    }

    /// <summary>Like a clock that starts at twelve: one quad for each eighth, from the middle to the edge.</summary>
    void DrawPie(UiMesh mesh, Sprite? shown, Vector2 corner, Vector2 size)
    {
        var end = FillAmount * 8;
        for (var eighth = 0; eighth < end; eighth++)
        {
            var (a, b) = (OnEdge(eighth), OnEdge(Math.Min(eighth + 1, end)));
            if (FillFrom == FillFrom.Anticlockwise) (a, b) = (new(1 - b.X, b.Y), new(1 - a.X, a.Y));
            var middle = Corner(new(0.5f));
            mesh.Corners(shown?.Texture, middle, Corner(a), Corner(b), middle, Color, shown is null ? UiMesh.Plain : 0);
        }

        Vector4 Corner(Vector2 at)
        {
            var place = corner + size * at;
            var uv = shown?.Uv(new(at.X, 1 - at.Y)) ?? default;
            return new(place, uv.X, uv.Y);
        }

        static Vector2 OnEdge(float eighths)
        {
            var angle = eighths * MathF.PI / 4;
            var way = new Vector2(MathF.Sin(angle), MathF.Cos(angle));
            return new Vector2(0.5f) + way / Math.Max(MathF.Abs(way.X), MathF.Abs(way.Y)) / 2;
        }
    }
}

/// <summary>Any texture as it is, such as the picture of another camera.</summary>
public sealed class RawImage : Graphic
{
    [Authored] public Texture? Texture { get; set { field = value; Redraw(); } }

    protected override void Draw(UiMesh mesh, Vector2 corner, Vector2 size)
    {
        if (Texture is null) mesh.Quad(corner, corner + size, Color);
        else mesh.Quad(Texture, corner, corner + size, Vector2.Zero, Vector2.One, Color);
    }
}
