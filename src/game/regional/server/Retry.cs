namespace Brinefang;

/// <summary>When to ask a server again that didn't answer: in the next frame, then after 5, 10, 20, at most 60 seconds.</summary>
public struct Retry
{
    const float FirstPause = 5, LongestPause = 60;

    float pause;
    double next;

    public readonly bool IsDue => Clock.ExactRealTime >= next;

    public void Failed()
    {
        next = Clock.ExactRealTime + pause;
        pause = Math.Clamp(pause * 2, FirstPause, LongestPause);
    }
}
