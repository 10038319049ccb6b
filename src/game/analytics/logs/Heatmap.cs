using System.Collections;

namespace Brinefang;

/// <summary>Notes where the world is shown too slowly. Nothing makes one in this edition.</summary>
public sealed class Heatmap(Component host, int maxDataPoints, float dataTriggerThreshold, float tickIntervalSeconds, float saveCooldownSeconds,
    Func<float> getFps, Func<Vector2> getPosition)
{
    readonly record struct Point(byte Rate, short X, short Y);

    readonly List<Point> m_data = [];
    Routine? recording;

    public bool IsRunning => recording is not null;

    public void StartHeatmap() => recording ??= host.Run(Record());

    /// <summary>Rate, x and y of each point, or null when there is none.</summary>
    public string? StopAndGetHeatmap()
    {
        if (!IsRunning) return null;
        Component.Stop(recording);
        recording = null;
        var text = string.Join('|', m_data.Select(static point => $"{point.Rate},{point.X},{point.Y}"));
        m_data.Clear();
        return text == "" ? null : text;
    }

    IEnumerator Record()
    {
        while (m_data.Count < maxDataPoints)
        {
            yield return Wait.Seconds(saveCooldownSeconds);
            do yield return Wait.Seconds(tickIntervalSeconds); while (getFps() > dataTriggerThreshold);
            var place = getPosition();
            m_data.Add(new((byte)getFps(), (short)place.X, (short)place.Y));
        }
    }
}
