using System.Runtime.InteropServices;

namespace Keel;

/// <summary>
/// How a model stands at this moment: twelve numbers that travel with each instance, so that a batch stays whole.
/// `content/shaders/rig.glsl` receives them as three vectors, in this order.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public record struct Pose
{
    /// <summary>The swimming wave: where in its cycle it is, in radians, and its height as a share of the body's length.</summary>
    public float phase, height;

    /// <summary>0 closed to 1 wide open: jaws, beaks, pincers.</summary>
    public float open;

    /// <summary>The body's curve in radians: head and tail up, or towards +z.</summary>
    public float bend, bendSideways;

    /// <summary>0 to 1: lifted arms, claws and fins, folded wings, whatever the model's joints make of it.</summary>
    public float raise;

    /// <summary>0 as built to 1 puffed up.</summary>
    public float swell;

    /// <summary>Longer and thinner by this share; below 0 shorter and thicker.</summary>
    public float stretch;

    /// <summary>Where the eyes look, from -1 to 1: ahead and up.</summary>
    public float lookAhead, lookUp;

    /// <summary>0 to 1: the lids close.</summary>
    public float blink;

    /// <summary>0 to 1: ice grows over the skin.</summary>
    public float frost;
}
