namespace Brinefang;

/// <summary>
/// What the shark does to the light around it: its gold rush gilds its rim, its way and the whole water, plankton glows
/// in its wake where it is dark, and plants before it fade.
/// </summary>
public sealed class Radiance : SharkPart
{
    const float FadeSeconds = 0.6f;
    const float Dark = -85;          // below this it is night at all hours
    const float RimOfRush = 5, GoldOfSkin = 0.6f;
    const float FullTrailSpeed = 8;  // units a second; a slower shark leaves a thinner trail, which would crumple else
    const float TrailGrowth = 2.5f;  // shares of the full width a second

    static readonly Color Moon = new(0.62f, 0.76f, 1);

    /// <summary>Of its rush; the light of a wolf's is the moon's.</summary>
    public Color m_gold = new(1, 0.74f, 0.2f);

    public TrailRenderer m_trail = null!;
    public ParticleSystem m_wake = null!;

    readonly List<(MaterialValues Skin, Color Rim, float Strength)> skins = [];
    float share, length, height, trailWidth;
    Vector3 last;

    protected override void OnStart()
    {
        foreach (var model in GetAllInChildren<Model>())
        {
            var skin = model.Material.Values;
            skins.Add((skin, skin.Color("_FresnelColor"), skin.Float("_FresnelIntensity")));
            var size = model.Bounds.Size;
            if (size.X > length) (length, height) = (size.X, size.Y);
        }
        m_trail.Emitting = false;
    }

    protected override void OnDestroy() => Drawing.Globals.Set("rushLight", Vector4.Zero);

    internal void Tick()
    {
        var place = Shark.position;
        Drawing.Globals.Set("heroPlace", new Vector4(place.X, place.Y, length, 0));
        m_wake.Emission = place.Y < Dark || (NightDayEffect.Instance is { } day && day.IsNight() && place.Y < GameLogic.WaterHeight);

        var isRush = Shark.GoldRush.IsGoldRush && !Shark.isDead;
        m_trail.Emitting = isRush;
        FitTrail(place);
        if (!isRush && share == 0) return;
        share = Maths.MoveTowards(share, isRush ? 1 : 0, Clock.Delta / FadeSeconds);
        var light = Shark.IsWolf ? Moon : m_gold;
        Drawing.Globals.Set("rushLight", light.WithAlpha(share).Vector);
        foreach (var (skin, rim, strength) in skins)
        {
            skin.Set("_FresnelColor", Color.Lerp(rim, light, share));
            skin.Set("_FresnelIntensity", Maths.Lerp(strength, RimOfRush, share));
            skin.Set("_TintColor", Color.Lerp(Color.White, light, share * GoldOfSkin));
        }
    }

    void FitTrail(Vector3 place)
    {
        var speed = Clock.Delta > 0 ? Vector3.Distance(place, last) / Clock.Delta : 0;
        last = place;
        trailWidth = Maths.MoveTowards(trailWidth, Math.Clamp(speed / FullTrailSpeed, 0, 1), TrailGrowth * Clock.Delta);
        m_trail.StartWidth = height * 0.9f * trailWidth;
        m_trail.EndWidth = height * 0.5f * trailWidth;
    }
}
