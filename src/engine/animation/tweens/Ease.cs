namespace Keel;

/// <summary>How a movement spreads over its time: slow at its beginning (In), at its end (Out), or at both.</summary>
public enum Ease
{
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,

    /// <summary>Draws back before it sets off; swings beyond its end.</summary>
    InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce,
}

public static class Eases
{
    /// <summary>How far the way is done (0 to 1, some go beyond) when this part of the time has passed.</summary>
    public static float At(this Ease ease, float time)
    {
        if (ease == Ease.Linear || time <= 0 || time >= 1) return Math.Clamp(time, 0, 1);
        var family = ((int)ease - 1) / 3;
        return (((int)ease - 1) % 3) switch
        {
            0 => In(family, time),
            1 => 1 - In(family, 1 - time),
            _ => time < 0.5f ? In(family, time * 2) / 2 : 1 - In(family, 2 - time * 2) / 2,
        };
    }

    /// <summary>The slow beginning of each family, in the order of <see cref="Ease"/>; all else is this one mirrored.</summary>
    static float In(int family, float t) => family switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t,
        4 => t * t * t * t * t,
        5 => t * t * (2.70158f * t - 1.70158f),   // draws back by a tenth
        6 => -MathF.Pow(2, 10 * t - 10) * MathF.Sin((t * 10 - 10.75f) * MathF.Tau / 3),
        _ => 1 - Bounce(1 - t),
    };

    /// <summary>Falls to 1 and hops three times, each hop half as long.</summary>
    static float Bounce(float t)
    {
        const float Fall = 1 / 2.75f;
        const float Steep = 7.5625f;
        if (t < Fall) return Steep * t * t;
        var (middle, top) = t < 2 * Fall ? (1.5f, 0.75f) : t < 2.5f * Fall ? (2.25f, 0.9375f) : (2.625f, 0.984375f);
        t -= middle * Fall;
        return Steep * t * t + top;
    }
}
