/*
 * Feeds two camera effects that move with time. PostProcess_Distortion sends its settings, two
 * drifting offsets and the water's height on screen to its material in each update.
 * TwirlController sets the angle of the TwirlEffects that it collected at the start, and leaves
 * them alone while there is no player.
 */
namespace Brinefang;

/// <summary>Lets the picture waver below the water's surface.</summary>
public sealed class PostProcess_Distortion : ImageEffect
{
    public Texture? m_offsetTex;
    public float m_effectStrength;
    public float m_effectSpeed = 1;
    public float m_multiplier = 1;

    SceneObject? m_water;
    float m_offSetA, m_offSetB;

    public PostProcess_Distortion() => Shader = "image-distortion";

    protected override bool IsLuxury => true;

    protected override void OnStart() => m_offsetTex ??= SeaTextures.Ripples();

    protected override void OnUpdate()
    {
        m_offSetA = Drift(m_offSetA);
        m_offSetB = Drift(m_offSetB);
        var values = Material.Values;
        if (values.Texture("_OffSetTex") != m_offsetTex) values.Set("_OffSetTex", m_offsetTex);
        values.Set("_EffectStrength", m_effectStrength);
        values.Set("_OffSetA", m_offSetA);
        values.Set("_OffSetB", m_offSetB);
        values.Set("_Multiplier", m_multiplier);
        // Searched for again in each update until found, and again should the object be destroyed.
        if (!m_water) m_water = Scenes.Find("Water");
        if (m_water && Camera.Main is var camera && camera) values.Set("_WaterHeight", camera.WorldToViewport(m_water.Transform.Position).Y);
    }

    float Drift(float offset)
    {
        offset += Clock.Delta * m_effectSpeed * Rng.Range(0.1f, 0.5f);
        // With a multiplier of 4 the offset starts over at 0 once it passes 0.25.
        return offset > 1 / m_multiplier ? 0 : offset;
    }
}

/// <summary>Turns the twirls of its camera to and fro, more the deeper the shark is.</summary>
public class TwirlController : Component
{
    const float FullDepth = 25, Most = 0.75f;
    const float Apart = 5;   // seconds between one twirl and the next

    public float m_intensity = 5, m_speed = 0.5f;

    TwirlEffect[] m_effects = [];

    protected override void OnStart() => m_effects = [.. GetAll<TwirlEffect>()];

    protected override void OnUpdate()
    {
        if (!GameLogic.ms_player) return;
        // 10 units down give 0.4; from 18.75 units on it stays at 0.75, and above the surface it
        // is 0.
        var depth = MathF.Min(MathF.Max(-GameLogic.ms_player.position.Y, 0) / FullDepth, Most);
        for (var i = 0; i < m_effects.Length; i++)
            m_effects[i].Angle = depth * MathF.Sin((Clock.Time + i * Apart) * m_speed) * m_intensity;
    }
}
