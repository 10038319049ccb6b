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
        DrawCalls = picture.Calls.Count;
        Triangles = 0;
        foreach (var call in picture.Calls) Triangles += call.Triangles;
    }
}
