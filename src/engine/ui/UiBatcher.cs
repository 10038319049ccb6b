/*
 * Works in two passes over a canvas's graphics, which must come in from back to front. `Build`
 * first drops what can't be seen and gives each run of the others to `Add`, which lets `Find` pick
 * a batch and notes the run as a `Piece`. Only when all quads are counted does `Write` give every
 * batch its own stretch of the vertex array and copy the pieces there. The static lists are
 * scratch space for one build at a time, emptied at the start of the next.
 */
using System.Numerics;

namespace Keel;

/// <summary>
/// Puts the quads of many graphics into few batches. A graphic may join an earlier batch as long as nothing that was drawn
/// since lies under it.
/// </summary>
static class UiBatcher
{
    const int LookBack = 24;   // batches; more rarely finds anything

    static readonly Material Plain = new() { Name = "UI", Shader = "ui", Blend = Blend.Alpha, WritesDepth = false, TwoSided = true };
    static readonly List<Piece> Pieces = [];
    static readonly List<Open> Batches = [];

    /// <summary>A run of quads of one graphic; `Before` is the piece that joined the same batch before it.</summary>
    readonly record struct Piece(Graphic Graphic, int Run, Color Tint, Vector4 Bounds, int Batch, int Before);

    record struct Open(Texture? Texture, Material Material, UiClip Clip, Vector4 Bounds, int LastPiece, int Quads)
    {
        /// <summary>
        /// Set to the batch's first vertex once all batches are counted, then moved on by each
        /// piece that is written.
        /// </summary>
        public int next;   // vertex to write
    }

    public static void Build(UiPicture picture, List<UiCanvas.Shown> graphics)
    {
        Pieces.Clear();
        Batches.Clear();
        picture.materials.Clear();
        foreach (var (graphic, group, mask) in graphics)
        {
            var tint = graphic.Tint.WithAlpha(graphic.Tint.A * graphic.Alpha * (group ? group.TotalAlpha : 1));
            if (tint.A <= 0) continue;
            // Has to come before the mesh is read: the count, the bounds and the runs below all
            // rely on it.
            graphic.Refresh();
            if (graphic.mesh.count == 0) continue;
            var clip = mask ? mask.Clip : UiClip.None;
            var bounds = Bounds(graphic);
            if (!Touch(bounds, clip.Edges)) continue;
            // Batches are chosen by the material's values of this moment; the version kept here
            // lets `Recoloured` notice a later change and have the picture built again.
            if (graphic.Material is { } own) picture.materials.Add((own, own.Values.Version));
            for (var run = 0; run < graphic.mesh.runs.Count; run++) Add(graphic, run, tint, bounds, clip);
        }
        Write(picture);
    }

    static void Add(Graphic graphic, int run, Color tint, Vector4 bounds, UiClip clip)
    {
        var texture = graphic.mesh.runs[run].Texture;
        var material = graphic.Material ?? Plain;
        var quads = (graphic.mesh.RunEnd(run) - graphic.mesh.runs[run].FirstVertex) / 4;
        var batch = Find(texture, material, clip, bounds);
        if (batch < 0)
        {
            batch = Batches.Count;
            // A last piece of -1 ends the chain that `Covers` walks.
            Batches.Add(new(texture, material, clip, bounds, -1, 0));
        }
        var open = Batches[batch];
        Pieces.Add(new(graphic, run, tint, bounds, batch, open.LastPiece));
        Batches[batch] = open with
        {
            Texture = open.Texture ?? texture,
            Bounds = Around(open.Bounds, bounds),
            LastPiece = Pieces.Count - 1,
            Quads = open.Quads + quads,
        };
    }

    /// <summary>
    /// Goes from the newest batch backwards. A fitting batch is taken even if it overlaps, as the
    /// run is drawn after what is already in it; an unfitting one may only be passed if none of its
    /// pieces touches the run. -1 asks for a new batch.
    /// </summary>
    static int Find(Texture? texture, Material material, in UiClip clip, in Vector4 bounds)
    {
        for (var i = Batches.Count - 1; i >= 0 && i >= Batches.Count - LookBack; i--)
        {
            var open = Batches[i];
            if ((open.Texture == texture || texture is null || open.Texture is null) && Same(open.Material, material) && open.Clip == clip) return i;
            if (Covers(open, bounds)) return -1;
        }
        return -1;
    }

    /// <summary>
    /// A batch is drawn with its first piece's material, so another may join only with equal state.
    /// `Plain` goes with nothing but itself.
    /// </summary>
    static bool Same(Material a, Material b) => a == b || (a != Plain && b != Plain && a.State == b.State);

    static bool Covers(in Open open, in Vector4 bounds)
    {
        // The batch's bounds may span wide gaps, so they only rule out; the pieces decide.
        if (!Touch(open.Bounds, bounds)) return false;
        for (var i = open.LastPiece; i >= 0; i = Pieces[i].Before)
            if (Touch(Pieces[i].Bounds, bounds)) return true;
        return false;
    }

    static void Write(UiPicture picture)
    {
        picture.batches.Clear();
        var quads = 0;
        for (var i = 0; i < Batches.Count; i++)
        {
            var open = Batches[i];
            picture.batches.Add(new(quads, open.Quads, open.Texture, open.Material, open.Clip));
            Batches[i] = open with { next = quads * 4 };
            quads += open.Quads;
        }
        // Grows with half as much to spare: 300 quads need 1200 vertices and get 1800. Nothing is
        // copied over, since all vertices are written anew.
        if (picture.vertices.Length < quads * 4) picture.vertices = new UiVertex[quads * 6];
        picture.vertexCount = quads * 4;

        // The span gives references into the list, so that `next` moves on in place; no batch may
        // be added while it is in use.
        var batches = System.Runtime.InteropServices.CollectionsMarshal.AsSpan(Batches);
        foreach (var piece in Pieces) Write(piece, picture.vertices, ref batches[piece.Batch].next);
        picture.Version++;
    }

    static void Write(in Piece piece, UiVertex[] into, ref int next)
    {
        var mesh = piece.Graphic.mesh;
        var world = piece.Graphic.Transform.Matrix;
        var (right, up, origin) = (new Vector3(world.M11, world.M12, world.M13), new Vector3(world.M21, world.M22, world.M23), world.Translation);
        var tinted = piece.Tint != Color.White;
        var end = mesh.RunEnd(piece.Run);
        for (var i = mesh.runs[piece.Run].FirstVertex; i < end; i++)
        {
            var vertex = mesh.vertices[i];
            vertex.position = origin + right * vertex.position.X + up * vertex.position.Y;
            if (tinted) vertex.color = UiMesh.Tinted(vertex.color, piece.Tint);
            into[next++] = vertex;
        }
    }

    /// <summary>
    /// The upright box around the transformed mesh: half sizes of 50 × 10, turned by 90°, reach 10
    /// × 50.
    /// </summary>
    static Vector4 Bounds(Graphic graphic)
    {
        var world = graphic.Transform.Matrix;
        var (middle, half) = ((graphic.mesh.min + graphic.mesh.max) / 2, (graphic.mesh.max - graphic.mesh.min) / 2);
        var at = new Vector2(world.M41 + middle.X * world.M11 + middle.Y * world.M21, world.M42 + middle.X * world.M12 + middle.Y * world.M22);
        var reach = new Vector2(MathF.Abs(half.X * world.M11) + MathF.Abs(half.Y * world.M21), MathF.Abs(half.X * world.M12) + MathF.Abs(half.Y * world.M22));
        return new(at - reach, at.X + reach.X, at.Y + reach.Y);
    }

    /// <summary>
    /// Shared edges don't count: a box that ends at x = 100 leaves one that begins there free.
    /// </summary>
    static bool Touch(in Vector4 a, in Vector4 b) => a.X < b.Z && b.X < a.Z && a.Y < b.W && b.Y < a.W;

    static Vector4 Around(in Vector4 a, in Vector4 b) =>
        new(Math.Min(a.X, b.X), Math.Min(a.Y, b.Y), Math.Max(a.Z, b.Z), Math.Max(a.W, b.W));
}
