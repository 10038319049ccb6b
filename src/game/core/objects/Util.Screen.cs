using System.Text.Json;

namespace Brinefang;

/// <summary>Places on the screen, its memory, and deep copies.</summary>
public static partial class Util
{
    /// <summary>The point of the play plane under a screen point.</summary>
    public static Vector3 ScreenToWorld(Camera cam, Vector2 screenPoint) => cam.ScreenToPlane(screenPoint);

    /// <summary>Whether the left share of `inner`'s width, or else the right one, lies in `r`. Both belong to the UI.</summary>
    public static bool CheckWidthIsInRectangle(UiRect r, UiRect inner, float percentage)
    {
        return Has(0, percentage) || Has(1 - percentage, 1);

        bool Has(float from, float to) => r.Contains(At(from)) && r.Contains(At(to));
        Vector3 At(float share) => inner.Transform.PointToWorld(new(inner.Corner + inner.Size * new Vector2(share, 0.5f), 0));
    }

    /// <summary>Bytes for colour and depth with so many samples across.</summary>
    public static long EstimateScreenBufferMemoryUsage(int aaLevel)
    {
        var samples = Math.Max(aaLevel, 1);
        return (long)(Device.ScreenSize.X * Device.ScreenSize.Y) * 6 * samples * samples;
    }

    public static string RemoveCloneSuffix(string s) => s.EndsWith("(Clone)") ? s[..^"(Clone)".Length] : s;

    /// <summary>Through JSON, so that nothing is shared.</summary>
    public static T? Clone<T>(T? source)
    {
        var all = new JsonSerializerOptions { IncludeFields = true };
        try { return source is null ? default : JsonSerializer.Deserialize<T>(JsonSerializer.Serialize(source, all), all); }
        catch (NotSupportedException) { throw new ArgumentException("The type must be serializable.", nameof(source)); }
    }
}
