namespace Brinefang;

/// <summary>Shows a special find in front of the camera for a moment.</summary>
public partial class EdibleVisualiser : Component
{
    public void Capture(SceneObject? go) { }
    public void CaptureItem(SceneObject? go) { }
    public void DestroyKid() { }
}
