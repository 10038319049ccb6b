using System.Numerics;

namespace Keel;

/// <summary>
/// Changes the whole picture that the camera on its object has drawn into the window, before the UI comes over it.
/// Several follow each other. The shader reads the picture as `_Picture`, and the finished one before it as `_Before`.
/// </summary>
public class ImageEffect : Component
{
    public Material Material { get; } = new();

    /// <summary>In `content/shaders/`; it includes "image.glsl".</summary>
    [Authored] public string Shader { get => Material.Shader; set => Material.Shader = value; }

    /// <summary>Left out where it would halve the pictures per second.</summary>
    protected internal virtual bool IsLuxury => false;

    internal override void OnSwitched(bool on)
    {
        if (on) Drawing.imageEffects.Add(this);
        else Drawing.imageEffects.Remove(this);
    }
}

/// <summary>Leaves a trace of what was seen before.</summary>
public sealed class MotionBlur : ImageEffect
{
    public MotionBlur() => (Shader, Amount) = ("image-motion", 0.8f);

    /// <summary>From 0, nothing, to 1, nothing new.</summary>
    [Authored] public float Amount { get => Material.Values.Float("_Amount"); set => Material.Values.Set("_Amount", value); }
}

/// <summary>Turns the picture about a point, most in the middle.</summary>
public sealed class TwirlEffect : ImageEffect
{
    public TwirlEffect() => (Shader, Centre, Radius) = ("image-twirl", new Vector2(0.5f), new Vector2(0.3f));

    protected internal override bool IsLuxury => true;

    /// <summary>In degrees.</summary>
    [Authored] public float Angle { get => Material.Values.Float("_Angle"); set => Material.Values.Set("_Angle", value); }

    /// <summary>Parts of the picture, from the lower left.</summary>
    [Authored] public Vector2 Centre { get => Get("_Centre"); set => Material.Values.Set("_Centre", new Vector4(value, 0, 0)); }
    [Authored] public Vector2 Radius { get => Get("_Radius"); set => Material.Values.Set("_Radius", new Vector4(value, 0, 0)); }

    Vector2 Get(string name) => Material.Values.Vector(name) is var v ? new Vector2(v.X, v.Y) : default;
}
