using System.Numerics;

namespace Keel;

/// <summary>
/// A model as a record of numbers: its parts by name, its size and how it moves. It faces +x with its back up.
/// </summary>
public sealed class ModelRecipe : IRecipe<Mesh>
{
    static readonly float[] Details = [1, 0.58f, 0.34f];

    /// <summary>From end to end in units of the world; 0 leaves the parts' own sizes.</summary>
    public float length;

    /// <summary>In the order in which they are built: a body before what sits on it.</summary>
    public Dictionary<string, ModelPart> parts = [];
    public Dictionary<string, NamedPoint> points = [];
    public Motion motion = new();

    /// <summary>Versions of the mesh, each with a third of the triangles of the one before.</summary>
    public int versions = 3;

    public Mesh Build()
    {
        foreach (var (name, part) in parts)
        {
            part.name = name;
            if (part is Body body) body.Prepare();
        }
        var skin = new SkinPainter();
        var makers = Details.Take(versions).Select(detail => Make(detail, skin)).ToArray();
        var place = Placing(makers[0]);
        var picture = skin.Finish("skin");
        Mesh[] coarser = [];
        for (var i = makers.Length - 1; i > 0; i--) coarser = [Finish(makers[i], place, picture, []), .. coarser];
        return Finish(makers[0], place, picture, coarser);
    }

    MeshMaker Make(float detail, SkinPainter skin)
    {
        var make = new MeshMaker(detail, skin);
        foreach (var part in parts.Values) part.AddTo(make, this);
        return make;
    }
}
