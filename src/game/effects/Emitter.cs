namespace Brinefang;

/// <summary>A running effect of the particle manager.</summary>
[Pending("shows nothing")]
public partial class Emitter : Component
{
    public bool isPaused { get; private set; }

    public void Pause() => isPaused = true;
    public void UnPause() => isPaused = false;

    /// <summary>Returns it to the manager.</summary>
    public void Kill() { }
}
