namespace Brinefang;

/// <summary>Dark outlines of the player's own sharks, which pass by behind the rooms, one after the other.</summary>
public sealed class HomeSharks : Component
{
    /// <summary>Each has its own way and pace.</summary>
    public LatePicture[] m_sharks = [];

    /// <summary>Units a second.</summary>
    public Range m_speed = new(70, 130);

    /// <summary>Units from the middle, up and down.</summary>
    public float m_height = 260;

    readonly List<Swim> swims = [];

    sealed class Swim(UiRect place)
    {
        public readonly UiRect place = place;
        public float speed;
    }

    protected override void OnCreate()
    {
        foreach (var shark in m_sharks) swims.Add(new(shark.Get<UiRect>()!));
        for (var i = 0; i < swims.Count; i++) SendOff(i, Rng.Range(-0.4f, 0.4f));
    }

    float Width => Get<UiRect>()!.Width;

    /// <summary>`from` is a part of the width, from the middle.</summary>
    void SendOff(int index, float from)
    {
        var sharks = King._Instance._SharkStats;
        var own = sharks.AllStats.Where(static stats => !stats.m_progress.playLocked).ToArray();
        m_sharks[index].Show($"Textures/Museum/{own[Rng.Range(0, own.Length)].spriteName}");
        var (swim, goesLeft) = (swims[index], Rng.Chance(0.5f));   // pictures look to the left
        swim.speed = Rng.Range(m_speed.min, m_speed.max) * (goesLeft ? -1 : 1);
        swim.place.Transform.LocalScale = new(goesLeft ? 1 : -1, 1, 1);
        swim.place.AnchoredPosition = new(Width * (goesLeft ? 1 : -1) * from, Rng.Range(-m_height, m_height));
    }

    protected override void OnUpdate()
    {
        for (var i = 0; i < swims.Count; i++)
        {
            var (swim, beyond) = (swims[i], Width / 2 + swims[i].place.Width);
            swim.place.AnchoredPosition += new Vector2(swim.speed * Clock.RealDelta, 0);
            if (swim.place.AnchoredPosition.X * MathF.Sign(swim.speed) > beyond) SendOff(i, beyond / Width);
        }
    }
}
