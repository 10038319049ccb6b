namespace Keel;

/// <summary>What moves by itself for the eye only.</summary>
interface IEffect
{
    /// <summary>Already among those that are stepped.</summary>
    bool Joined { get; set; }

    /// <summary>One logic frame. False: nothing is left to do until it joins again.</summary>
    bool Step();
}

/// <summary>All particle systems and trails that have something to do.</summary>
static class Particles
{
    /// <summary>A stream of its own: what is seen must not change what happens.</summary>
    public static RandomStream Random = new(1);
    public static float waterHeight;

    static readonly List<IEffect> effects = [];

    public static void Join(IEffect effect)
    {
        if (effect.Joined) return;
        effect.Joined = true;
        effects.Add(effect);
    }

    /// <summary>Late in the frame, when everything stands where it will be drawn.</summary>
    public static void Step()
    {
        var kept = 0;
        for (var i = 0; i < effects.Count; i++)
        {
            var effect = effects[i];
            if (effect.Step()) effects[kept++] = effect;
            else effect.Joined = false;
        }
        effects.RemoveRange(kept, effects.Count - kept);
    }

    public static void Reset()
    {
        effects.Clear();
        Random = new RandomStream(1);
        waterHeight = 0;
    }
}
