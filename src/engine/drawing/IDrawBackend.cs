namespace Keel;

/// <summary>Draws prepared pictures: in a window, or only in numbers.</summary>
public interface IDrawBackend
{
    void Draw(Picture picture);
}

/// <summary>Draws nothing and tells what it would cost.</summary>
public sealed class CountingBackend : IDrawBackend
{
    public int DrawCalls { get; private set; }
    public int Triangles { get; private set; }

    public void Draw(Picture picture)
    {
        DrawCalls = Triangles = 0;
        for (var i = 0; i < picture.Calls.Count; i++) Add(picture.Calls[i].Triangles);
        for (var i = 0; i < picture.Layers.Count; i++)
            for (var k = 0; k < picture.Layers[i].Batches.Count; k++) Add(picture.Layers[i].Batches[k].Quads * 2);
    }

    void Add(int triangles)
    {
        DrawCalls++;
        Triangles += triangles;
    }
}
