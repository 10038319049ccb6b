namespace Brinefang;

/// <summary>
/// One text over the sea: it lives for a while, and meanwhile may fade, grow, blink, slide to a place, drift through the
/// world or follow something there.
/// </summary>
public class TextPreset : Component
{
    /// <summary>On the canvas; for drifting texts, in the world.</summary>
    [NotAuthored] public Vector3 m_startPosition;

    /// <summary>World units a second.</summary>
    public Vector3 m_velocity;

    /// <summary>Seconds; at 0 it stays until it is stopped.</summary>
    public float m_lifeSpan = 1;

    /// <summary>Seconds after which it begins to fade; 0: it doesn't.</summary>
    public float m_startFadeOut;

    /// <summary>At the end of its life.</summary>
    public Vector3 m_scaleTo = Vector3.One;
    public Vector3 m_moveTo;

    /// <summary>Seconds on, and seconds off.</summary>
    public float m_blinkDuration;

    [NotAuthored] public Transform? m_target;

    Label label = null!;
    UiCanvas? canvas;
    float m_currentLifeTime, m_blinkTime;
    float m_lift;   // units of the canvas above its point of the world

    float Life => m_lifeSpan > 0 ? Math.Clamp(m_currentLifeTime / m_lifeSpan, 0, 1) : 0;

    protected override void OnCreate()
    {
        label = Get<Label>()!;
        canvas = GetInParents<UiCanvas>(inactiveToo: true);
        m_startPosition = Transform.LocalPosition;
        Object.SetActive(false);
    }

    public bool IsActive() => Object.ActiveSelf;

    public void Show(string text, Color color, Material? mat)
    {
        TextLook.Apply(label, mat);
        label.Color = color;
        label.Text = text;
        label.Enabled = true;
        Transform.LocalScale = Vector3.One;
        if (m_target) WorldToLocalPoint(m_target.Position);
        else
        {
            if (m_velocity != Vector3.Zero) WorldToLocalPoint(m_startPosition);
            if (m_moveTo != Vector3.Zero) Transform.LocalPosition = m_startPosition;
        }
        Object.SetActive(true);
        m_currentLifeTime = 0;
    }

    public void StopPreset()
    {
        Object.SetActive(false);
        m_currentLifeTime = 0;
    }

    /// <summary>Puts the text where the player sees a point of the world.</summary>
    public void WorldToLocalPoint(Vector3 position)
    {
        if (!canvas || !GameLogic.ms_gameCamera || GameLogic.ms_gameCamera.Get<Camera>() is not { } camera) return;
        var point = camera.WorldToScreen(position);
        Transform.Position = canvas.FromScreen(new Vector2(point.X, point.Y));
        Transform.LocalPosition += Vector3.UnitY * m_lift;
    }

    /// <summary>Shows it higher than its point of the world.</summary>
    public void Lift(float units)
    {
        Transform.LocalPosition += Vector3.UnitY * (units - m_lift);
        m_lift = units;
    }

    public bool Says(TextPreset other) => label.Text == other.label.Text;

    /// <summary>Whether one of the two would be read through the other.</summary>
    public bool Covers(TextPreset other, float line)
    {
        var apart = Transform.LocalPosition - other.Transform.LocalPosition;
        return MathF.Abs(apart.Y) < line && MathF.Abs(apart.X) < (label.PreferredWidth + other.label.PreferredWidth) / 2;
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        m_currentLifeTime += Clock.Delta;
        if (m_lifeSpan > 0 && m_currentLifeTime >= m_lifeSpan) Object.SetActive(false);
        if (m_target)
        {
            WorldToLocalPoint(m_target.Position);
            return;
        }
        Fade();
        if (m_scaleTo != Vector3.One) Transform.LocalScale = Vector3.Lerp(Vector3.One, m_scaleTo, Life);
        Blink();
        if (m_moveTo != Vector3.Zero) Transform.LocalPosition = Vector3.Lerp(m_startPosition, m_moveTo, Life);
        if (m_velocity != Vector3.Zero) WorldToLocalPoint(m_startPosition + m_velocity * m_currentLifeTime);
    }

    void Fade()
    {
        if (m_startFadeOut <= 0 || m_currentLifeTime < m_startFadeOut) return;
        var gone = (m_currentLifeTime - m_startFadeOut) / (m_lifeSpan - m_startFadeOut);
        label.Color = label.Color with { A = 1 - Math.Clamp(gone, 0, 1) };
    }

    void Blink()
    {
        if (m_blinkDuration <= 0) return;
        m_blinkTime += Clock.Delta;
        if (m_blinkTime < m_blinkDuration) return;
        m_blinkTime = 0;
        label.Enabled = !label.Enabled;
    }
}
