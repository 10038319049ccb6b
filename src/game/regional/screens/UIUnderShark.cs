/*
 * Collects menu drawings under one canvas and runs its camera only while some are there. It starts
 * switched off by init; add switches it on, and delete switches it off after the last child.
 */
namespace Brinefang;

/// <summary>Holds what menus draw behind their sharks. Its camera works only while there is something.</summary>
public class UIUnderShark : RixMonoSingleton<UIUnderShark>
{
    public Transform canvas = null!;
    public Camera cameraUI = null!;

    public void init(Transform parent)
    {
        Object.SetParent(parent.Object, keepWorldPose: false);
        Switch(false);
    }

    public void add(Transform child)
    {
        child.Object.SetParent(canvas.Object, keepWorldPose: false);
        if (!Object.ActiveSelf) Switch(true);
    }

    public void delete(Transform child)
    {
        // Detached before it is destroyed, so that the count below no longer includes it.
        child.Object.SetParent(null);
        Destroy(child.Object);
        if (Object.ActiveSelf && canvas.Object.Children.Count == 0) Switch(false);
    }

    void Switch(bool on)
    {
        Object.SetActive(on);
        cameraUI.Enabled = on;
    }
}
